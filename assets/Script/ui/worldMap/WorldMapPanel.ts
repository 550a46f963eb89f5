import { Tween } from "#engine";
import { Comopen } from "../../Comopen";
import { PanelId } from "../../configs/PanelDefine";
import { Script } from "../../core/Script";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Action } from "../../role/Action";
import { Hero } from "../../role/Hero";
import { Role } from "../../role/Role";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { tiles, WorldMapCom } from "./WorldMapCom";
import { WorldMapData } from "./WorldMapData";

/**
 * In pixels. While the player's figure walks to the next chapter, the view is shifted by this distance from that
 * chapter towards the previous one.
 */
const VIEW_SHIFT = 200;
const FIGURE = { scale: 0.6, drop: 30, tilt: 10 };
const [PAUSE, WALK] = [1000, 2000];

export class WorldMapPanel extends Panel {
	override preUrl = "Prefab/guajiPanel/worldMapPre";
	override view = WorldMapCom;
	override uilist = tiles.map((url) => ({ url, type: "picture" as const }));
	override hides: Fixture[] = ["head", "bar"];
	override musicScreen = "idle" as const;

	/** Whether to show how the player's figure walks from the previous chapter to the current one. */
	isPlay = false;
	#arrival?: Script;

	override onShow() {
		super.onShow();
		Comopen.clearGuajiMap();
		WorldMapData.requestChapters();
		this.#arrival = Script.run(this, async (script) => {
			await script.until(() => WorldMapData.chapters);
			const { chapters = [], current } = WorldMapData;
			const { buildList } = this.com;
			const here = Math.min(current, buildList.length - 1);
			this.com.show(chapters, here);
			if (this.isPlay && here > 0) await this.#walk(script, here);
			else this.com.setPosition({ x: -buildList[here].x, y: -buildList[here].y });
		});
	}

	override onLeave() {
		this.isPlay = false;
		this.com.setPosition({ x: 0, y: 0 }, 0);
	}

	/** Opens the idle stage. The map stays open until that has loaded, because the town would be visible otherwise. */
	back() {
		PanelManager.open(PanelId.idle);
	}

	skipWalk() {
		this.#arrival?.finish();
	}

	async #walk(script: Script, here: number) {
		const { map, btn, fanhui, buildList, places } = this.com;
		const [from, to] = [buildList[here - 1], buildList[here]];
		const [dx, dy] = [to.x - from.x, to.y - from.y];
		const shift = (way: number) => (way > 0 ? VIEW_SHIFT : -VIEW_SHIFT);
		this.com.setPosition({ x: shift(dx) - to.x, y: shift(dy) - to.y });
		places[here].closeFight();
		btn.active = true;
		const role = map.addChild(Role.of(Hero.roleBase.body, { side: dx > 0 ? -1 : 1, scale: FIGURE.scale }));
		role.setPosition(from.x, from.y - FIGURE.drop);
		script.own(() => {
			role.dispose();
			btn.active = false;
		});

		await script.until(() => !role.loading || script.finishing);
		await script.wait(PAUSE);
		const slope = (Math.atan2(dy, -dx) * 180) / Math.PI;
		role.angle = Math.abs(slope) > FIGURE.tilt ? Math.sign(slope) * FIGURE.tilt : 0;
		await script.tween(role.moveTo({ x: to.x, y: to.y - FIGURE.drop }, WALK));
		role.angle = 0;
		role.play(Action.STAND);
		MySoundManager.playUISound("get");
		script.branch((burst) => places[here].celebrate(burst));
		await script.wait(PAUSE);
		places[here].openFight();
		// The player goes on with the back button, which is easily overlooked. So point to it.
		const { pointer } = this.com;
		pointer.node.active = true;
		pointer.pointAt(0, "WorldMapPanel/img_biaotidi");
		this.own(() => (pointer.node.active = false));
		const beckoning = Tween.yoyo(fanhui, { scale: 1.2 }, 300, 4);
		this.own(() => beckoning.clear(true));
	}
}
