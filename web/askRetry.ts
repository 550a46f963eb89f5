interface Words {
	/** The text of the retry button. */
	button?: string;
	/** The text of the cancel button. Without it, the player can only retry. */
	cancel?: string;
}

/**
 * The dialogs that the player hasn't answered yet, by their `retry` functions. Only the newest is visible. When it
 * closes, the one before it returns.
 */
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

/**
 * Asks the player whether to retry. Uses only HTML, so that it also works when nothing of the game has loaded. The
 * dialog closes when `signal` aborts.
 */
export function askRetry(text: string, retry: () => void, { signal, ...words }: Words & { signal?: AbortSignal } = {}) {
	questions.delete(retry);
	questions.set(retry, { text, ...words });
	signal?.addEventListener("abort", () => withdraw(retry));
	showNewest();
}

/** Loads the font in advance, because the connection may be down when the dialog is needed. */
function loadRetryFont() {
	const font = new FontFace("retry", "url(retry.woff2)");
	document.fonts.add(font);
	font.load().catch(console.info);
}

// Close the dialog that index.html opens if the game's code takes too long to load.
showNewest();
loadRetryFont();
