import { assign, Button, Label, Node, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { ButtonFace } from "./ButtonFace";
import type { Goal } from "./GoalRules";

export interface GoalActions {
	claim(): void;
	/**
	 * Opens the screen where the player can reach the goal. Without `go` and `preview`, the button says "not yet" until
	 * the goal is reached.
	 */
	go?(): void;
	/** Shows the reward of a goal that isn't reached yet. Only used without `go`. */
	preview?(): void;
}

const words = {
	go: "前往",
	preview: "预览",
	claim: "领取",
	claimed: "已领取",
	notYet: "未达成",
};

/** The button of a goal. It says "go", "preview", "claim", "claimed" or "not yet". */
export class RewardButtonCom extends View({ Background: Node, label: Label, claimed: Node, hongdian: Node }) {
	#act?: () => void;

	/** `texts` replaces the words of a state: `{ go: "去充值" }`. */
	show(goal: Goal, { claim, go, preview }: GoalActions, texts: Partial<Record<keyof typeof words, string>> = {}) {
		const openState = go ? "go" : preview ? "preview" : "notYet";
		const state = goal.isClaimed ? "claimed" : goal.isReached ? "claim" : openState;
		this.#act = { claim, go, preview, claimed: undefined, notYet: undefined }[state];
		this.Background.active = state !== "claimed";
		this.claimed.active = state === "claimed";
		this.hongdian.active = state === "claim";
		const label = state === "claimed" ? this.claimed.get("words", Label) : this.label;
		label.string = LangManager.getLang(texts[state] ?? words[state]);
		this.node.getOrAddComponent(ButtonFace).color = state === "go" || state === "preview" ? "blue" : "green";
		// A player who claims rewards with fast taps must not open another screen by accident, so the "go" button is
		// `careful`.
		assign(this.node.getOrAddComponent(Button), { enabled: !!this.#act, careful: state === "go" });
	}

	override onEnable() {
		this.listen(this.node, "click", () => this.#act?.());
	}
}
