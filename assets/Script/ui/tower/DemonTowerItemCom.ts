import { Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import type { HuanJingTowerData } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { Role } from "../../role/Role";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TowerData } from "./TowerData";
import { hasBoss } from "./TowerRules";

export interface Storey {
	floor: HuanJingTowerData;
	/** The floor to fight next. */
	next: number;
	sweepsLeft: number;
}

const SHOWN_REWARDS = 2;
const [FIGURE_SCALE, APART] = [0.62, 78];

/** A floor of the tower, its roof or its gate. Only the floor to fight next has animated figures. */
export class DemonTowerItemCom extends View({
	wall: Sprite,
	room: Node,
	horns: Node,
	number: Label,
	foe: Sprite,
	duel: Node,
	won: Node,
	sweeps: Node,
	prompt: Node,
	first: Node,
	rewards: ItemRowCom,
	lock: Node,
}) {
	#duellists = "";

	show(storey: Storey | "roof" | "gate") {
		this.room.active = typeof storey !== "string";
		if (typeof storey === "string") {
			this.wall.path = `image/tower/${storey}`;
			return;
		}
		const { lv, body, reward } = storey.floor;
		const state = lv < storey.next ? "won" : lv === storey.next ? "next" : "ahead";
		this.wall.path = `image/tower/${state}`;
		this.horns.active = hasBoss(lv);
		this.number.string = `${lv}`;
		this.won.active = state === "won";
		this.sweeps.active = lv === storey.next - 1 && storey.sweepsLeft > 0;
		if (this.sweeps.active)
			this.sweeps.get("label", Label).string = LangManager.getLangArg("扫荡{1}次", [storey.sweepsLeft]);
		this.prompt.active = state === "next";
		this.foe.node.active = state === "ahead";
		if (state === "ahead") this.foe.path = `spineLihuiR18/${body}`;
		this.first.active = reward.length > 0;
		this.lock.active = state === "ahead" && reward.length === 0;
		this.rewards.show(reward.slice(0, SHOWN_REWARDS));
		this.#stand(state === "next" ? [Hero.roleBase.body, body] : []);
		onClick(this.room.get("door"), () => PanelManager.showOnAnswer("DemonTowerLvInfoPanel", () => TowerData.look(lv)));
	}

	#stand(bodies: number[]) {
		if (bodies.join() === this.#duellists) return;
		this.#duellists = bodies.join();
		this.duel.destroyAllChildren();
		for (const [at, body] of bodies.entries()) {
			const side = at === 0 ? -1 : 1;
			this.duel.addChild(Role.of(body, { side, scale: FIGURE_SCALE })).x = side * APART;
		}
	}
}
