import { Button, Label, Node, Sprite, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { HeadList } from "../../net/NetData";
import { NodeLooks } from "../../utils/NodeLooks";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { TownData, TownLook } from "./TownData";

/** Indexed by camp: the number of the avatar background that has the camp's colour. */
const CAMP_GROUNDS = [1, 6, 3, 2, 5, 4];

function drawHead(row: Node, { headID, camp, isActive }: HeadList) {
	const [face, standIn] = [row.get("picture/icon", Sprite), row.get("standIn")];
	standIn.active = true;
	face.onComplete = () => (standIn.active = false);
	face.path = `image/head/${headID}`;
	face.node.grey = row.get("headFrame").grey = !isActive;
	row.get("picture/bg", Sprite).path = `image/kit/head_${CAMP_GROUNDS[camp] ?? 1}`;
}

function drawPlace(row: Node, { headID, isActive }: HeadList) {
	row.get("picture", Sprite).path = `image/com/mainpanel/place${headID}`;
	row.get("picture").grey = !isActive;
}

const choicesOf = (kind: number) => TownData.looks.find(({ type }) => type === kind)?.headList ?? [];
const inUse = (kind: number) => (kind === TownLook.portrait ? Number(TownData.roleLhbody) : TownData.bgbody);
const shownId = (kind: number) => TownData.tried[kind] ?? inUse(kind);
const shownChoice = (kind: number) => choicesOf(kind).find(({ headID }) => headID === shownId(kind));

/**
 * The page where the player chooses the town's portrait and background. A tap on a choice only shows a preview.
 * `change` saves it.
 */
export class lihuiCom extends View({
	kinds: TabStripCom,
	lhlist: List,
	bglist: List,
	btn_change: Button,
	hint: Label,
	see: Node,
	heroName: Label,
	zhenying: Node,
}) {
	#kind: number = TownLook.portrait;

	override onEnable() {
		Msg.CG_ROLE_BG_LH_QUERY();
		this.kinds.open(this, {
			tabs: () => [
				{ id: TownLook.portrait as number, page: this.lhlist.node },
				{ id: TownLook.background, page: this.bglist.node },
			],
			changed: [TownData.changed],
			first: this.#kind,
			draw: ({ id }) => this.#draw(id),
		});
	}

	fanhuiMain() {
		TownData.showMainPage();
	}

	change() {
		Msg.CG_ROLE_HEAD_SET(shownId(this.#kind), this.#kind);
	}

	#drawChoice(row: Node, choice: HeadList) {
		const { headID, name, isActive } = choice;
		(this.#kind === TownLook.portrait ? drawHead : drawPlace)(row, choice);
		onClick(row, () => TownData.set({ tried: { ...TownData.tried, [this.#kind]: headID } }));
		row.get("label", Label).string = name;
		row.get("lock").active = !isActive;
		row.get("checkmark").active = headID === shownId(this.#kind);
		row.get("inUse").active = headID === inUse(this.#kind);
	}

	#draw(kind: number) {
		this.#kind = kind;
		const list = kind === TownLook.portrait ? this.lhlist : this.bglist;
		list.setRows(choicesOf(kind), (row, choice) => this.#drawChoice(row, choice));

		const hero = shownChoice(TownLook.portrait);
		this.see.active = !!hero;
		this.heroName.string = hero?.name ?? "";
		NodeLooks.setatlasImgUrl(this.zhenying, HeroConstant.heroCampSmallArr[hero?.camp ?? 0] ?? "");

		const choice = shownChoice(kind);
		const isInUse = shownId(kind) === inUse(kind);
		const isLocked = choice?.isActive === 0;
		this.btn_change.enabled = !isInUse && !isLocked;
		this.btn_change.node.get("label", Label).string = isInUse
			? LangManager.getLang("使用中")
			: LangManager.getLang("更换");
		const usualHint = kind === TownLook.portrait ? LangManager.getLang("已获得的英雄可替换主 界面立绘") : "";
		this.hint.string = isLocked ? choice.desc : usualHint;
	}
}
