import { Button, Label, Node, type PointerInput, Sprite, View } from "#engine";
import { List, type ListRow } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { HeadList } from "../../net/NetData";
import { NodeLooks } from "../../utils/NodeLooks";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { TownData, TownLook } from "./TownData";

const KINDS = [TownLook.portrait, TownLook.background];

const choicesOf = (kind: number) => TownData.looks.find(({ type }) => type === kind)?.headList ?? [];
const inUse = (kind: number) => (kind === TownLook.portrait ? Number(TownData.roleLhbody) : TownData.bgbody);
const shownId = (kind: number) => TownData.tried[kind] ?? inUse(kind);
const shownChoice = (kind: number) => choicesOf(kind).find(({ headID }) => headID === shownId(kind));

/** The portrait page. What is picked shows at once on trial; only the server's answer makes it stay. */
export class lihuiCom extends View({
	...{ lhlist: List, bglist: List, btn_change: Button, hint: Label },
	...{ see: Node, heroName: Label, zhenying: Node },
}) {
	#kind: number = TownLook.portrait;

	override onEnable() {
		Msg.CG_ROLE_BG_LH_QUERY();
		this.watch(TownData.changed, () => this.#draw());
	}

	fanhuiMain() {
		TownData.showMainPage();
	}

	turnTo(tab: number) {
		this.#kind = KINDS[tab];
		this.#draw();
	}

	choose({ currentTarget }: PointerInput) {
		const { headID } = choicesOf(this.#kind)[(currentTarget as ListRow)._listId];
		TownData.set({ tried: { ...TownData.tried, [this.#kind]: headID } });
	}

	change() {
		Msg.CG_ROLE_HEAD_SET(shownId(this.#kind), this.#kind);
	}

	drawHero(row: Node, index: number) {
		const choice = choicesOf(TownLook.portrait)[index];
		row.get("picture/icon", Sprite).path = `image/head/${choice.headID}`;
		this.#drawChoice(row, choice);
	}

	drawPlace(row: Node, index: number) {
		const choice = choicesOf(TownLook.background)[index];
		row.get("picture", Sprite).path = `image/com/mainpanel/place${choice.headID}`;
		this.#drawChoice(row, choice);
	}

	#drawChoice(row: Node, { headID, name, isActive }: HeadList) {
		row.get("label", Label).string = name;
		row.get("picture").grey = row.get("lock").active = !isActive;
		row.get("checkmark").active = headID === shownId(this.#kind);
		row.get("inUse").active = headID === inUse(this.#kind);
	}

	#draw() {
		const kind = this.#kind;
		const [list, other] = kind === TownLook.portrait ? [this.lhlist, this.bglist] : [this.bglist, this.lhlist];
		[list.node.active, other.node.active] = [true, false];
		list.numItems = choicesOf(kind).length;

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
