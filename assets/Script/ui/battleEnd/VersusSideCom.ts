/*
 * Fills one side of a versus display with a player's name, head, frame, level and winner's crown.
 * The line below them depends on the caller: with a `Score` it shows that text plus an arrow and a
 * coloured change, without one it shows the player's power.
 */
import { assign, Label, Node, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { RoleBase } from "../../net/NetData";
import { NodeLooks } from "../../utils/NodeLooks";
import { heroHead } from "../grid/GridData";

export interface Score {
	text: string;
	change: number;
	arrow: string;
	color: Label["color"];
}

/** Shows one of the two players of a fight. */
export class VersusSideCom extends View({
	user_name: Label,
	user_score_label: Label,
	head_sprite: Sprite,
	user_header: Node,
	dengji_label: Label,
	score_change: Node,
	crown: Node,
}) {
	/** Without a score, the player's power is shown. */
	show(player: RoleBase, level: number, hasWon: boolean, score?: Score) {
		this.user_name.string = player.name;
		this.head_sprite.path = heroHead(player.head);
		NodeLooks.setHeadFrameImgUrl(this.user_header, player.headFrame);
		this.dengji_label.string = level;
		this.crown.active = hasWon;
		this.user_score_label.string = score?.text ?? LangManager.getLangArg("战力:{1}", [player.zhandouli]);
		// Set in both cases, so that a change left from an earlier call disappears when this call
		// has no score.
		this.score_change.active = !!score;
		if (!score) return;
		this.score_change.get("arrow", Sprite).path = score.arrow;
		assign(this.score_change.get("change", Label), { string: `${score.change}`, color: score.color });
	}
}
