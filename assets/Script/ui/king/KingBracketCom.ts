import { assign, clone, Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import type { GodWarCombatGroup, GodWarCombatGroupRoles, RoleBase } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { NodeLooks } from "../../utils/NodeLooks";
import { heroHead } from "../grid/GridData";
import { openStatistics } from "./kingWays";

/** In pixels: the distance between the middles of the first and the last column, and the height of a column. */
const [SPAN, HEIGHT] = [900, 496];
/**
 * In pixels: the distance from the bend of a connecting line to the next column, and the margin in the line's picture.
 */
const [BEND, RIM] = [30, 4];
const NAMES = {
	going: { color: "#fff9d7", outlineColor: "#755836" },
	beaten: { color: "#b9bdca", outlineColor: "#2b2b3b" },
};

/**
 * Draws a slot of the tree with its player. `match` is the match in which he fights, and `decided` the match whose
 * winner belongs in this slot.
 */
function drawSlot(slot: Node, player?: RoleBase, match?: GodWarCombatGroupRoles, decided?: GodWarCombatGroupRoles) {
	const hasWon = !!player && match?.winUuid === player.uuid;
	const isBeaten = !!match?.winUuid && !hasWon;
	const name = slot.get("user_name", Label);
	const head = slot.get("user_header");
	const statistics = slot.get("wzzb_btn_bofang");
	slot.get("line", Sprite).path = `image/com/Jingji/wzzb_line_zhuan${hasWon ? 2 : 1}`;
	slot.get("own").active = player?.uuid === Hero.uuid;
	name.node.active = head.active = !!player;
	statistics.active = !!decided?.winUuid;
	if (decided) onClick(statistics, () => openStatistics(decided.vestID));
	if (!player) return;
	assign(name, { string: player.name, ...(isBeaten ? NAMES.beaten : NAMES.going) });
	head.get("head_sprite", Sprite).path = heroHead(player.head);
	NodeLooks.setHeadFrameImgUrl(head.get("headFrame"), player.headFrame);
	head.grey = isBeaten;
}

/** A knock-out tree from left to right; the last column holds its winner. */
export class KingBracketCom extends View({ slot: Node }) {
	columns = 4;
	#slots?: Node[][];
	#shown?: readonly GodWarCombatGroup[];

	show(rounds?: readonly GodWarCombatGroup[]) {
		if (this.#slots && rounds === this.#shown) return;
		this.#shown = rounds;
		this.#slots ??= Array.from({ length: this.columns }, (_, column) => this.#build(column));
		for (const [column, slots] of this.#slots.entries()) {
			const [matches, before] = [rounds?.[column]?.roles, rounds?.[column - 1]?.roles];
			for (const [at, slot] of slots.entries()) {
				const [match, decided] = [matches?.[Math.floor(at / 2)], before?.[at]];
				const winner = decided?.roleBase.find(({ uuid }) => uuid === decided.winUuid);
				if (column === this.columns - 1) drawSlot(slot, winner, undefined, decided);
				else drawSlot(slot, match?.roleBase[at % 2], match, matches && decided);
			}
		}
	}

	#build(column: number) {
		const count = 2 ** (this.columns - 1 - column);
		const [across, down] = [SPAN / (this.columns - 1), HEIGHT / count];
		return Array.from({ length: count }, (_, at) => {
			const slot = this.node.addChild(clone(this.slot));
			assign(slot, { active: true, x: column * across - SPAN / 2, y: HEIGHT / 2 - (at + 0.5) * down });
			slot.get("stem").active = column > 0;
			const scaleY = at % 2 ? -1 : 1;
			const size = { width: across - slot.width - BEND + RIM, height: down / 2 + RIM };
			assign(slot.get("line"), { ...size, active: count > 1, x: slot.width / 2, y: RIM * scaleY, scaleY });
			return slot;
		});
	}
}
