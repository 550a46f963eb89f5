import { escapeRich, RichText, View } from "#engine";
import { PanelOrder, ZIndexPanel } from "../../configs/PanelDefine";
import { Tap } from "../../core/Tap";
import { TouchHistory } from "../../core/TouchHistory";
import { LangManager } from "../../manager/LangManager";
import { Panel } from "../component/Panel";
import { TipsPanel } from "../component/TipsPanel";

const COMFIRM = 1;
const CANCEL = 2;
type Answered = (result: typeof COMFIRM | typeof CANCEL) => void;

/** The pending questions, in the order in which they are shown. */
const questions: { text: string; callback?: Answered }[] = [];

class AlertPanel extends TipsPanel {
	override preUrl = "Prefab/comPrefab/AlertManegePre";
	override view = View({ question: RichText });
	override zIndexPanel = ZIndexPanel.loadingLayer;
	override isClickanyclose = false;
	override isplaydefultMusic = false;

	#isAnswered = false;

	override onShow() {
		super.onShow();
		this.#isAnswered = false;
		this.zIndex = PanelOrder.dialog;
		this.com.question.string = questions[0].text;
	}

	/** Closing the panel without an answer counts as "no". */
	override onClose() {
		if (!this.#isAnswered) questions.shift()?.callback?.(CANCEL);
		if (questions.length === 0) return;
		// Treat the question as new, so that the second tap of a double tap doesn't answer it unread.
		TouchHistory.contentChanged(this);
		this.open();
	}

	confirm() {
		this.#answer(COMFIRM);
	}

	cancel() {
		this.#answer(CANCEL);
	}

	#answer(result: Parameters<Answered>[0]) {
		this.#isAnswered = true;
		this.close();
		questions.shift()?.callback?.(result);
	}
}

export const AlertManege = {
	COMFIRM,
	CANCEL,

	/**
	 * Asks a yes-or-no question. A second question waits for the first. `text` is rich text: pass a player's name
	 * through `escapeRich`.
	 */
	showAlert(text: string, callback?: Answered) {
		questions.push({ text, callback: callback && Tap.bind(callback) });
		if (!Panel.of(AlertPanel).isOpened) Panel.of(AlertPanel).open();
	},

	/** Calls `then` if the player agrees. The question is translated, and the values are shown as plain text. */
	confirm(question: string, values: (string | number)[], then: () => void) {
		const words = values.map((value) => escapeRich(`${value}`));
		AlertManege.showAlert(LangManager.getLangArg(question, words), (answer) => answer === COMFIRM && then());
	},

	/** Drops all questions without calling their callbacks. For a reconnect. */
	reset() {
		questions.length = 0;
	},
} as const;
