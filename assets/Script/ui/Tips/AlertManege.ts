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

/** The first one shows. */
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

	/** Closed without an answer, it was a no. */
	override onClose() {
		if (!this.#isAnswered) questions.shift()?.callback?.(CANCEL);
		if (questions.length === 0) return;
		// The second tap of a double tap must not answer what it has not seen.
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

	/** Asks yes or no; a second question waits for the first. Rich text: pass a player's name through `escapeRich`. */
	showAlert(text: string, callback?: Answered) {
		questions.push({ text, callback: callback && Tap.bind(callback) });
		if (!Panel.of(AlertPanel).isOpened) Panel.of(AlertPanel).open();
	},

	/** Runs `then` on a yes. The question is translated, and its values are shown as they stand. */
	confirm(question: string, values: (string | number)[], then: () => void) {
		const words = values.map((value) => escapeRich(`${value}`));
		AlertManege.showAlert(LangManager.getLangArg(question, words), (answer) => answer === COMFIRM && then());
	},

	/** Before a reconnect: open questions are dropped, and nobody is told. */
	reset() {
		questions.length = 0;
	},
} as const;
