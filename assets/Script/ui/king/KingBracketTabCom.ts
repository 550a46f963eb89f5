import { Label, Node, PageView, Timer, View } from "#engine";
import { Tap } from "../../core/Tap";
import { LangManager } from "../../manager/LangManager";
import { ButtonFace } from "../kit/ButtonFace";
import { colors } from "../kit/styles";
import { toast } from "../Tips/toast";
import { KingBracketCom } from "./KingBracketCom";
import { KingData } from "./KingData";
import { GROUPS, KingStage } from "./KingRules";
import { stageText } from "./kingTexts";

const pageview_title = ["A组", "B组", "C组", "D组"];
const ARROW_LOCK = 1500;
const KNOB = 65;

/** The tab with the knock-out rounds: the four groups on pages, or the last four players. */
export class KingBracketTabCom extends View({
	title_label: Label,
	group_node: Node,
	group_label: Label,
	groups: PageView,
	cm_tab3_on: Node,
	wzzb_btn_jiantou_left: ButtonFace,
	wzzb_btn_jiantou_right: ButtonFace,
	undrawn: Node,
}) {
	#lockedUntil = 0;
	#askedPage = 0;

	/** Called when the player has chosen the tab. */
	begin() {
		KingData.brackets = [];
		this.#switchTo(KingData.cur_state > KingStage.waiting && KingData.cur_state < KingStage.last4);
	}

	flip() {
		this.#switchTo(!KingData.switch_32_4);
	}

	turn(_touch: unknown, way: "left" | "right") {
		if (Timer.currentTime < this.#lockedUntil) return;
		this.#lockedUntil = Timer.currentTime + ARROW_LOCK;
		const page = KingData.pageview_index + (way === "left" ? -1 : 1);
		if (page < 0 || page >= GROUPS) return toast(page < 0 ? "已经是第一组了" : "已经是最后一组了");
		KingData.set({ pageview_index: page });
		this.groups.scrollToPage(page);
		// Send the request detached from the tap, so that the arrows don't wait for the answer.
		Tap.detached(() => this.#requestGroup(page));
	}

	turned(page: number) {
		KingData.set({ pageview_index: page });
		if (page !== this.#askedPage) this.#requestGroup(page);
	}

	draw() {
		const { switch_32_4, pageview_index, shownBracket, brackets, cur_state } = KingData;
		const lastFour = this.node.get("4_node", KingBracketCom);
		this.title_label.string = stageText(cur_state, "本轮王者已结束");
		this.groups.node.active = this.group_node.active = switch_32_4;
		lastFour.node.active = !switch_32_4;
		this.cm_tab3_on.x = switch_32_4 ? -KNOB : KNOB;
		this.node.get("32_label", Label).color = switch_32_4 ? colors.white : colors.faint;
		this.node.get("4_label", Label).color = switch_32_4 ? colors.faint : colors.white;
		this.group_label.string = LangManager.getLang(pageview_title[pageview_index]);
		this.wzzb_btn_jiantou_left.isShut = pageview_index === 0;
		this.wzzb_btn_jiantou_right.isShut = pageview_index === GROUPS - 1;
		this.undrawn.active = brackets[shownBracket]?.length === 0;
		if (!switch_32_4) return lastFour.show(brackets[GROUPS]);
		for (const [at, page] of this.groups.pages.entries()) {
			const draw = () => page.getOrAddComponent(KingBracketCom).show(KingData.brackets[at]);
			// Draw the visible bracket at once and the others later, because four are too many for one frame.
			if (at === pageview_index) draw();
			else this.after(100 * (at + 1), draw);
		}
	}

	#switchTo(switch_32_4: boolean) {
		KingData.set({ switch_32_4, pageview_index: 0 });
		if (!switch_32_4) return KingData.requestBracket();
		// Request the first group here. `turned` doesn't request it again.
		this.groups.scrollToPage(0, 0);
		this.#requestGroup(0);
	}

	#requestGroup(page: number) {
		this.#askedPage = page;
		KingData.requestBracket();
	}
}
