import { assign, Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import type { PendingRequest } from "../../core/RequestTracker";
import { Script } from "../../core/Script";
import { MySoundManager } from "../../manager/MySoundManager";
import { Msg } from "../../net/Msg";
import type { YjQuestionNet } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { ButtonFace } from "../kit/ButtonFace";
import { toast } from "../Tips/toast";
import { RelicData } from "./RelicData";
import { SlabWindow } from "./SlabWindow";

/** In milliseconds: how long the right answer is visible. */
const ANSWER_TIME = 1000;

/** Whether it is known if the player's answer is right. The tap sets `answer`, and the server's reply `rightSelect`. */
const isSolved = ({ answer, rightSelect }: YjQuestionNet) => answer > 0 && rightSelect !== 0;
const isRight = ({ answer, rightSelect }: YjQuestionNet) => answer === rightSelect;

/** Three riddles, one after the other. A gem shows the result of each. */
export class yjTreasureDatithreePanel extends SlabWindow {
	override preUrl = "Prefab/yjTreasure/yjTreasureDatithreePre";
	override view = View({ gems: Node, words: Label, answers: Node, prize: ItemRowCom });
	#current?: YjQuestionNet;
	#request?: PendingRequest;

	override onShow() {
		this.#current = undefined;
		super.onShow();
		Script.run(this, async (script) => {
			await script.until(() => RelicData.riddles?.slab === this.slab);
			const { questions = [] } = RelicData.riddles ?? {};
			const unsolved = questions.filter((one) => !isSolved(one));
			// Once all riddles are solved, the slab is empty. So if all of them look solved, the server only uses other
			// numbers: ask all of them.
			for (const riddle of unsolved.length > 0 ? unsolved : questions) {
				assign(riddle, { answer: 0, rightSelect: 0 });
				this.#current = riddle;
				this.draw();
				await script.until(() => isSolved(riddle) || (riddle.answer && !this.#request?.isPending));
				// Some servers don't say which answer is right.
				if (!isSolved(riddle)) continue;
				MySoundManager.playUISound(isRight(riddle) ? "ding" : "lock");
				await script.wait(ANSWER_TIME);
			}
			if (questions.some((riddle) => isSolved(riddle) && !isRight(riddle))) toast("没有全部答对，石像又睡着了");
			this.close();
		});
	}

	protected draw() {
		const { com } = this;
		const { questions = [], prize = [] } = RelicData.riddles ?? {};
		const riddle = this.#current;
		com.prize.show(prize);
		com.words.string = riddle?.question ?? "……";
		for (const [at, gem] of com.gems.getComponentsInChildren(Sprite).entries()) {
			const asked = questions.at(at);
			gem.path = `image/relic/gem_${!asked || !isSolved(asked) ? "open" : isRight(asked) ? "right" : "wrong"}`;
		}
		const texts = riddle ? [riddle.select1, riddle.select2, riddle.select3, riddle.select4] : [];
		for (const [at, button] of com.answers.children.entries()) {
			button.active = !!texts[at];
			if (riddle) this.#drawAnswer(button, riddle, at + 1, texts[at]);
		}
	}

	#drawAnswer(button: Node, riddle: YjQuestionNet, choice: number, text: string) {
		const { rightSelect, answer } = riddle;
		const verdict = choice === rightSelect ? "green" : choice === answer ? "red" : "grey";
		button.get("label", Label).string = text;
		button.getOrAddComponent(ButtonFace).color = isSolved(riddle) ? verdict : "blue";
		onClick(button, () => {
			if (riddle.answer) return;
			riddle.answer = choice;
			this.draw();
			this.#request = Msg.CG_YJTREASURE_QUESTION_SELECT(this.slab, riddle.questionID, choice);
		});
	}
}
