import { Label, Node, View } from "#engine";
import { Msg } from "../../net/Msg";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { RewardButtonCom } from "../kit/RewardButtonCom";
import { HeroDetailPanel } from "./HeroDetailPanel";
import { HeroSheetCom } from "./HeroSheetCom";
import { HeroSheetData } from "./HeroSheetData";

/** A hero's page in the book: its data, its biography, and a reward for players who have owned the hero. */
export class HeroBookDetailPanel extends HeroDetailPanel {
	override preUrl = "Prefab/HeroListPanel/HeroBookDetailPre";
	override view = View({ sheet: HeroSheetCom, story: Label, gift: Node, prize: ItemRowCom, btnGet: RewardButtonCom });

	override onShow() {
		super.onShow();
		const { id } = this.dataHero;
		Msg.CG_HERO_BOOK_LIEZHUAN_QUERY(id);
		this.watch(HeroSheetData.changed, () => {
			const { story, gift, prize, btnGet } = this.com;
			const biography = HeroSheetData.biographies.get(id);
			story.string = biography?.text ?? "";
			gift.active = !!biography?.reward.cnt;
			if (!biography || !gift.active) return;
			prize.show([biography.reward], (cell) => (cell.grey = biography.isClaimed));
			btnGet.show(biography, { claim: () => Msg.CG_HERO_BOOK_LIEZHUAN_GET(id) }, { notYet: "未获得" });
		});
	}
}
