import { assign, Camera, Component, DrawLayer, Node, type Point, plain, Sprite } from "#engine";
import type { CombatHeroNet } from "../../net/NetData";
import { Fighter } from "../../role/Fighter";
import { GameUnitManager } from "../../role/GameUnitManager";
import type { GameMap } from "../../ui/map/GameMap";
import { AniEffect } from "./AniEffect";
import { isCell, isPet, MapCenterY, placeOf, sideOf, teamCenterOffset } from "./places";

export const frightRoleScale = 0.68;
const DRAGON_SCALE = 1;
/** Large enough to cover the stage wherever the camera is, even while the units enter. */
const MASK = { width: 9000, height: 3000, color: "#0c0a2a" };

const POOL = { path: "image/pieces/battle/pool", width: 1400, height: 400 };

class DepthSort extends Component {
	override update() {
		GameUnitManager.update();
	}
}

/**
 * The battlefield: a node on the map with the layers of a fight. From back to front: a patch of light, the units, their
 * life bars, the dark mask, the units that are raised in front of it, their life bars, and the numbers.
 */
export class BattleField extends Node {
	static current?: BattleField;

	readonly pool = this.addChild(new Node("pool"));
	readonly rolebox = this.addChild(new Node("rolesLayer"));
	readonly bars = this.addChild(new Node("bars")).addComponent(DrawLayer);
	readonly mask = this.addChild(new Node("screenMask"));
	readonly raised = this.addChild(new Node("raised")).addComponent(DrawLayer);
	readonly raisedBars = this.addChild(new Node("raisedBars")).addComponent(DrawLayer);
	readonly topRoleBox = this.addChild(new Node("topRolesLayer"));
	readonly numbers = this.addChild(new Node("numbers")).addComponent(DrawLayer);
	readonly lens = this.addComponent(AniEffect);
	/** Runs for each unit that is added. */
	onFighter?: (unit: Fighter) => void;

	constructor(
		map: GameMap,
		public centerX: number,
	) {
		super("BattleField");
		this.ownDrawList = true;
		this.pool.addComponent(Sprite, { sizeMode: "stretch", path: POOL.path });
		this.pool.resize(POOL.width, POOL.height);
		this.pool.position = this.middleOf();
		this.mask.addComponent(Sprite, { sizeMode: "stretch", picture: plain, color: MASK.color });
		this.mask.resize(MASK.width, MASK.height);
		assign(this.mask, { opacity: 0, active: false });
		this.lens.camera = map.camera.getComponent(Camera) ?? undefined;
		this.addComponent(DepthSort);
		// Add the battlefield in front of the map's foreground, which would otherwise hide the lowest life bars and not
		// be darkened by the mask.
		map.node.addChild(this);
	}

	/** Returns the middle of the field, or of the team on this side. */
	middleOf(side = 0): Point {
		return { x: this.centerX + side * teamCenterOffset, y: MapCenterY };
	}

	/** Adds a unit at its place and starts loading its figure. Dragons and reinforcements are hidden until they act. */
	addFighter(record: CombatHeroNet) {
		const { pos, body } = record;
		const unit = Fighter.of(body, { side: sideOf(pos), scale: isPet(pos) ? DRAGON_SCALE : frightRoleScale });
		const home = placeOf(pos, this.centerX);
		assign(unit, { id: pos, data: record, home, position: home, isShowhp: !isPet(pos), active: isCell(pos) });
		const old = GameUnitManager.find(pos);
		if (old) GameUnitManager.delUnit(old);
		GameUnitManager.addUnit(unit);
		this.onFighter?.(unit);
		return unit;
	}
}

/** Returns the current battlefield. Throws if no battle is mounted. */
export function field() {
	if (!BattleField.current) throw new Error("no battlefield is mounted");
	return BattleField.current;
}
