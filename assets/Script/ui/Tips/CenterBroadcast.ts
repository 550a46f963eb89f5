import { Assets, assign, Component, Ease, Faults, Node, type Prefab, RichText, Timer } from "#engine";
import { PanelOrder } from "../../configs/PanelDefine";
import { Global } from "../../Global";

const LINE = "Prefab/comPrefab/BroadcastItem";
const MAX_TOASTS = 6;
const WIDEST = 900;
const NEWEST_Y = -40;
const LOW_Y = -262;
// The times of a toast, in milliseconds.
const STAGGER = 110;
const ENTER = 200;
const FADE = 260;
const STAY = 1900;
/** In milliseconds: how long a toast stays if others wait for its place. */
const SHORT_STAY = 1000;

interface Toast {
	text: string;
	node: Node;
	since: number;
	repeatedAt: number;
	until: number;
}

interface QueuedToast {
	text: string;
	ordinal: number;
	frame: number;
}

const waiting: QueuedToast[] = [];

class ToastStack extends Component {
	line?: Prefab;
	/** The visible toasts, the newest first. */
	readonly #toasts: Toast[] = [];

	override update(seconds: number) {
		const [toasts, now] = [this.#toasts, Timer.currentTime];
		const oldest = toasts.at(MAX_TOASTS - 1);
		if (oldest && waiting.length > 0) oldest.until = Math.min(oldest.until, Math.max(now, oldest.since + SHORT_STAY));
		while (now >= (toasts.at(-1)?.until ?? Infinity) + FADE) toasts.pop()?.node.destroy();
		const hasRoom = (!oldest || now >= oldest.until) && now - (toasts.at(0)?.since ?? 0) >= STAGGER;
		if (this.line && hasRoom && waiting.length > 0) this.#show(this.line, waiting.splice(0, 1)[0]);

		let y = CenterBroadcast.isLow ? LOW_Y : NEWEST_Y;
		for (const { node, since, repeatedAt, until } of toasts) {
			const entered = Math.min(1, (now - since) / ENTER);
			node.y += (y + node.height / 2 - node.y) * Math.min(1, seconds * 20);
			node.scale = 0.9 + 0.1 * Ease.backOut(Math.min(1, (now - repeatedAt) / ENTER));
			node.opacity = 255 * Math.min(Ease.quadOut(entered), 1 - (now - until) / FADE);
			y += node.height + 2;
		}
		if (toasts.length + waiting.length === 0) this.node.removeFromParent();
	}

	/** Drops all toasts, because they would be out of date after a reconnect. */
	override onDisable() {
		for (const { node } of this.#toasts.splice(0)) node.destroy();
		waiting.length = 0;
	}

	/**
	 * Shows the message in the newest place. If a toast with the same text is still visible and the message has no
	 * ordinal, that toast moves there instead.
	 */
	#show(line: Prefab, { text, ordinal }: QueuedToast) {
		const [toasts, now] = [this.#toasts, Timer.currentTime];
		const known = ordinal === 0 ? toasts.findIndex((one) => one.text === text && one.until > now) : -1;
		const toast = known < 0 ? this.#make(line, text) : toasts.splice(known, 1)[0];
		toasts.unshift(Object.assign(toast, { repeatedAt: now, until: now + STAY }));
	}

	#make(line: Prefab, text: string) {
		const node = this.node.addChild(line.instantiate());
		assign(node.get("text", RichText), { maxWidth: WIDEST, string: text });
		node.updateLayout();
		node.y = (CenterBroadcast.isLow ? LOW_Y : NEWEST_Y) - node.height / 2;
		return { text, node, since: Timer.currentTime };
	}
}

const stack = assign(new Node("toasts"), { zIndex: PanelOrder.toast, ownDrawList: true }).addComponent(ToastStack);

export const CenterBroadcast = {
	/** Whether toasts are shown lower, because something more important is in the middle. */
	isLow: false,

	/**
	 * Shows a short message in the middle of the screen, as rich text. `ordinal` is its place among the messages of one
	 * event, from 1. Equal messages without an ordinal share a toast.
	 */
	show(message: string | [text: string, ordinal: number]) {
		const [text, ordinal] = typeof message === "string" ? [message, 0] : message;
		if (!text) return;
		const known = ordinal === 0 ? waiting.findIndex((one) => one.text === text) : -1;
		if (known >= 0) waiting.splice(known, 1);
		waiting.push({ text, ordinal, frame: Timer.currentFrame });
		waiting.sort((a, b) => a.frame - b.frame || a.ordinal - b.ordinal);
		stack.node.parent = Global.loadingLayer;
		if (!stack.line) Assets.load(LINE, "prefab").then((line) => (stack.line = line), Faults.report);
	},
};
