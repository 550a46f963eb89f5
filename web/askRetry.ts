interface Words {
	/** What the retry button says. */
	button?: string;
	/** Without it the player can only retry. */
	cancel?: string;
}

/** By their retries, the newest last. It shows; those before it come again. */
const questions = new Map<() => void, Words & { text: string }>();

const element = (id: string) => document.getElementById(id) as HTMLElement;

function showNewest() {
	const [retry, question] = [...questions].at(-1) ?? [];
	element("retry").hidden = !retry;
	if (!retry || !question) return;
	const { text, button = "重试", cancel = "" } = question;
	const close = () => withdraw(retry);
	element("retryText").textContent = text;
	Object.assign(element("retryCancel"), { textContent: cancel, hidden: !cancel, onclick: close });
	Object.assign(element("retryButton"), { textContent: button, onclick: () => [close(), retry()] }).focus();
}

function withdraw(retry: () => void) {
	questions.delete(retry);
	showNewest();
}

/** Made of the page alone, so that it also shows when nothing of the game has loaded. It closes when `signal` aborts. */
export function askRetry(text: string, retry: () => void, { signal, ...words }: Words & { signal?: AbortSignal } = {}) {
	questions.delete(retry);
	questions.set(retry, { text, ...words });
	signal?.addEventListener("abort", () => withdraw(retry));
	showNewest();
}

/** Fetched ahead: when the dialog is needed, the line may be down. */
function loadRetryFont() {
	const font = new FontFace("retry", "url(retry.woff2)");
	document.fonts.add(font);
	font.load().catch(console.info);
}

// The page may have asked already, tired of waiting for this file.
showNewest();
loadRetryFont();
