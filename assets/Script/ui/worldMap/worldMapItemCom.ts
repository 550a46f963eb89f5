import { assign, Label, Node, Skeleton, Sprite, Tween, View } from "#engine";
import { STILL_BUILDINGS } from "../../configs/sharedNumbers";
import type { Script } from "../../core/Script";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { BattleWorldMap } from "../../net/NetData";
import { Action } from "../../role/Action";
import { heroHead } from "../grid/GridData";
import { isCleared, isReached } from "./WorldMapData";

const PLATE = "image/com/guajiPanel/sjdt_frame_name";

/** A chapter on the world map, with its building, its name and some of the players there. */
export class worldMapItemCom extends View({
	building: Node,
	mapIcon: Sprite,
	mapIconSp: Node,
	light: Skeleton,
	heads: [Node],
	nameBg: Sprite,
	mapName: Label,
	lock: Node,
	tick: Node,
	fight: Node,
	fightCnt: Label,
}) {
	data = BattleWorldMap.of({});

	setdata(chapter: BattleWorldMap, isCurrent: boolean) {
		this.data = chapter;
		this.mapName.string = chapter.mapName;
		this.#build(chapter.mapBuild);
		this.building.grey = this.lock.active = !isReached(chapter) && chapter.curLevel === 0;
		this.tick.active = isCleared(chapter);
		this.#mark(isCurrent);
		for (const [at, head] of this.heads.entries()) {
			const player = chapter.roleList.at(at);
			head.active = !!player;
			if (!player) continue;
			head.get("cm_TX_TouXiangDi2", Sprite).path = heroHead(player.head);
			head.get("lv", Label).string = player.lv;
		}
	}

	openFight() {
		this.#mark(true);
	}

	/** Shows the chapter as locked while the player's figure is still on its way there. */
	closeFight() {
		this.#mark(false);
		this.building.grey = this.lock.active = true;
	}

	async celebrate(script: Script) {
		const { building } = this;
		building.grey = this.lock.active = false;
		this.light.node.active = true;
		this.light.play(Action.DEFAULT, false, "idle");
		script.own(() => (building.scale = 1));
		await script.tween(Tween.yoyo(building, { scale: 1.2 }, 220, 1, "quadOut"));
	}

	openSeeMap() {
		PanelManager.show("WorldTgMapPanel", { chapter: this.data });
	}

	askPlayers() {
		PanelManager.showOnAnswer("GuajiZhangjiePanel", () => Msg.CG_BATTLE_WORLD_MAP_ROLELIST_QUERY(this.data.mapID));
	}

	#build(kind: number) {
		const isStill = STILL_BUILDINGS.includes(kind);
		this.mapIcon.node.active = isStill;
		this.mapIconSp.active = !isStill;
		if (isStill) this.mapIcon.path = `map/worldMap/${kind}`;
		else
			assign(this.mapIconSp.getOrAddComponent(Skeleton), {
				path: `map/worldMap/JuDian${kind}/JuDian${kind}`,
				animation: Action.DEFAULT,
			});
	}

	#mark(isCurrent: boolean) {
		const { curLevel, maxLevel } = this.data;
		this.fight.active = this.light.node.active = isCurrent;
		this.fightCnt.string = isCleared(this.data) ? LangManager.getLang("已通关") : `(${curLevel}/${maxLevel})`;
		this.nameBg.path = isCurrent ? `${PLATE}_a` : PLATE;
	}
}
