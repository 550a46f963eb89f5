import { assign, Node } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { DebugUtils } from "../../core/debug/DebugUtils";
import { Script } from "../../core/Script";
import { GameWorld } from "../../GameWorld";
import { PanelManager } from "../../manager/PanelManager";
import { UIManager } from "../../manager/UIManager";
import { battleSpeed } from "../../module/battle/battleSpeed";
import { fetchFigure } from "../../role/GameUnit";
import { Magic } from "../../role/Magic";
import { BattleData } from "../battle/BattleData";
import { Panel } from "../component/Panel";
import { ScreenStack } from "../component/ScreenStack";
import { GameMap } from "../map/GameMap";
import { mapPrefab } from "../map/mapPrefab";
import { flyIncome } from "./claimShow";
import { FieldCom } from "./field/FieldCom";
import { GuajiContro } from "./GuajiContro";

/** The y coordinate of the camera in pixels, the same as in battles. */
const CAMERA_Y = 318;
const BATTLE_AHEAD = 2000;
/** In milliseconds. After that, the fight starts although some figures are still loading. */
const MAX_LOADING = 3000;

/** The map of the idle stage, with an endless fight that only the client computes. */
export class guajiMapPanel extends Panel {
	override view = GameMap;
	override zIndexPanel = ZIndexPanel.mapLayer;
	override musicScreen = "idle" as const;

	override uilist = [{ url: "Prefab/guajiPanel/guajiPrefab", type: "prefab" as const }];

	field?: FieldCom;

	/** Also loads the figures of the fight. */
	override async fetch() {
		this.preUrl = mapPrefab(GuajiContro.sceneID);
		const bodies = [...GuajiContro.ownBody, ...GuajiContro.enemyBody].map(({ body }) => body);
		await Promise.all([super.fetch(), ...["cat", ...bodies].map((body) => fetchFigure("HeroPrefab", body))]);
	}

	override open() {
		this.preUrl = mapPrefab(GuajiContro.sceneID);
		super.open();
	}

	override onfrist() {
		DebugUtils.addToWindow(this.pickAllToBag, "pickAllToBag", this);
	}

	override onShow() {
		// Call `super.onShow` first, so that the screens in front of the map are closed before the camera is reset.
		super.onShow();
		const { com } = this;
		com.onEnable();
		com.camera.y = CAMERA_Y;
		BattleData.BattleCenterPosX = 0;
		battleSpeed.choose(1);

		const node = com.rolesLayer.addChild(assign(new Node("field"), { ownDrawList: true }));
		const field = node.addComponent(FieldCom);
		this.field = field;
		field.setUp(com);
		this.own(() => this.#removeAllRoles());
		Script.run(this, (script) => this.#sceneBlackComplete(script, field));
	}

	/** Removes the fight to make room for the formation editor. Only a new `open` shows the fight again. */
	setToTeamSet() {
		this.#removeAllRoles();
		BattleData.BattleCenterPosX = Math.round(this.com.camera.x) + BATTLE_AHEAD;
	}

	/** Part of the animation for claimed items: pictures of the idle income fly out of the box above the cat. */
	pickAllToBag() {
		if (this.field && !this.field.isPaused) flyIncome(this.field, this.field.aboveCat);
	}

	async #sceneBlackComplete(script: Script, field: FieldCom) {
		await script.first(
			(art) => art.until(() => !field.isLoading && PanelManager.isOpened("guajiPanel")),
			(timeout) => timeout.wait(MAX_LOADING),
		);
		GameWorld.instance.sendFps("guaji");
		UIManager.endChangeSenceBlackEffect();
		this.watch(ScreenStack.changed, () => {
			// Pause the fight and its sounds while another screen covers it.
			field.isPaused = ScreenStack.isCovered(this);
			if (field === this.field) PanelManager.peek("guajiPanel")?.moveTimeBox(field.aboveCat);
		});
	}

	#removeAllRoles() {
		if (!this.field) return;
		PanelManager.peek("guajiPanel")?.moveTimeBox();
		this.field.node.destroy();
		this.field = undefined;
		Magic.dispose();
	}
}
