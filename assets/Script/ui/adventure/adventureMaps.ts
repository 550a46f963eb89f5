import { Node, optional, ScrollView, Skeleton, View } from "#engine";
import { onClick } from "../../comCom/rows";
import type { MusicName } from "../../configs/SoundDefine";
import { System } from "../../configs/SystemDefine";
import { Script } from "../../core/Script";
import { battles } from "../../manager/gates";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine as systems } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import { BattleData } from "../battle/BattleData";
import { Panel } from "../component/Panel";
import { EffectType } from "../component/PanelEffect";
import type { Fixture } from "../component/ScreenStack";
import { type Island, islandsOn, type MapName } from "./islands";

const LOCKED_TINT = 0x9aa0c0;
const MAX_BIRD_PAUSE = 900;

function visit({ system, panel, combatType = 0, resumes }: Island) {
	if (!panel || !systems.isOpen(system)) return;
	if (resumes && battles.resumeBattle(combatType)) return;
	if (systems.getRolesystem(system)?.touch) Msg.CG_ROLESYSTEM_TOUCH(system);
	PanelManager.open(panel);
}

function drawIsland(node: Node, { system, combatType = 0, mark, fresh }: Island) {
	const isOpen = systems.drawEntry(system, node, node.get("suo"));
	const record = systems.getRolesystem(system);
	node.get("land").container.tint = isOpen ? 0xffffff : LOCKED_TINT;
	node.get("hongdian").active = systems.isRed(system);
	node.get("double").active = isOpen && !!record?.dobule;
	node.get(mark).active = BattleData.isRunning(combatType);
	if (fresh) node.get(fresh).active = isOpen && !!record?.touch;
}

/** One of the two maps of the adventure. Each island stands for a game mode, and a button leads to the other map. */
abstract class AdventureMap extends Panel {
	override view = View({ sea: ScrollView, tab1: Node, birdAnim: optional(Skeleton) });
	override effectType = EffectType.none;
	override musicScreen: MusicName = "park";
	override hides: Fixture[] = [];
	protected abstract readonly map: MapName;
	protected abstract readonly other: MapName;
	/** If one of these systems has a red dot, the button to the other map has one, too. */
	protected abstract readonly systemsBeyond: number[];

	override onfrist() {
		for (const island of islandsOn(this.map)) onClick(this.ui.get(island.node), () => visit(island));
	}

	override onShow() {
		super.onShow();
		PanelManager.peek(this.other)?.dismiss();
		for (const { changed } of [systems, BattleData]) this.watch(changed, () => this.#draw());
		const { sea, birdAnim } = this.com;
		this.updateLayout();
		sea.offset = sea.maxOffset / 2;
		if (birdAnim) Script.run(this, (script) => flyBirds(script, birdAnim));
	}

	flip() {
		PanelManager.show(this.other);
	}

	#draw() {
		for (const island of islandsOn(this.map)) drawIsland(this.ui.get(island.node), island);
		this.com.tab1.get("tip").active = systems.hasDot(...this.systemsBeyond);
	}
}

async function flyBirds(script: Script, birds: Skeleton) {
	for (;;) {
		birds.play(Math.random() < 0.5 ? "bird1" : "bird2");
		await script.played(birds);
		await script.wait(100 + Math.random() * MAX_BIRD_PAUSE);
	}
}

export class MaoxianMapBottonPanel extends AdventureMap {
	override preUrl = "Prefab/MaoxianPanel/MaoxianMapBottonPre";
	protected readonly map = "MaoxianMapBottonPanel";
	protected readonly other = "MaoxianMapTopPanel";
	protected readonly systemsBeyond = islandsOn(this.other).map(({ system }) => system);
}

export class MaoxianMapTopPanel extends AdventureMap {
	override preUrl = "Prefab/MaoxianPanel/MaoxianMapPreTop";
	protected readonly map = "MaoxianMapTopPanel";
	protected readonly other = "MaoxianMapBottonPanel";
	protected readonly systemsBeyond = [System.adventure];
}
