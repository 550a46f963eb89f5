/*
 * Sets up a new role and lets its player choose a name. `startRole` either names the role at once
 * or leaves the name alone for the player to choose, and an empty name is what later lets the
 * creation request through. That request makes all its checks before it writes the name, then
 * answers with the role's new data.
 */
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { story } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { isValidName } from "../../text";
import { beginPrologue } from "../battle/prologue";
import { lineUpBest } from "../editor/formations";
import { startGuide } from "../guide/guide";
import { addHero } from "../heroes/heroes";
import { gain } from "../items/goods";
import { enterInvitation } from "../social/invitations";
import { sendWelcome } from "../social/letters";
import { HEAD_OF_SEX, Look, looksOf } from "./looks";
import { isNameTaken, madeUpName } from "./names";
import { humanInfo } from "./role";

/**
 * Appends the role's identity to a taken name instead of drawing again, so this can't loop however
 * many names are in use.
 */
function randomName({ world, role }: Player) {
	const name = madeUpName(world.random);
	return isNameTaken(world, name) ? name + role.identity : name;
}

/**
 * Gives a new role its first heroes and items. With `asksForName`, the player also gets the tutorial fight and the
 * guide, and chooses a name. Otherwise, the role is named after its account, or at random if that name is invalid or
 * taken.
 */
export function startRole(player: Player, { asksForName }: { asksForName: boolean }) {
	const { role } = player;
	if (!asksForName) {
		role.name =
			isValidName(role.account) && !isNameTaken(player.world, role.account) ? role.account : randomName(player);
	}
	for (const id of story.start.heroes) addHero(player, id);
	gain(player, story.start.items);
	// Comes after the heroes are added, so that they can be lined up.
	lineUpBest(role, CombatType.mainLine, story.start.formation);
	sendWelcome(player);
	if (!asksForName) return;
	beginPrologue(player);
	startGuide(player);
}

export const newcomerFeature: Feature = {
	rules: {
		CG_ROLE_RANDOM_NAME: (player) => player.send(message("GC_ROLE_RANDOM_NAME", 0, randomName(player))),
		CG_ROLE_CREATE_ROLE_CHANGE_MSG(player, name, sex, invitation) {
			// Once a name is set, this refuses the request, so it can't serve to rename a role.
			demand(player.role.name === "", "角色已经创建");
			demand(sex === 1 || sex === 2);
			demand(isValidName(name), "名字最多七个字，不能含有空格和特殊符号");
			demand(!isNameTaken(player.world, name), "这个名字已经有人用了");
			// The name is still empty here, so if this throws, the player can send the request
			// again.
			enterInvitation(player, invitation);
			Object.assign(player.role, { name, sex });
			Object.assign(looksOf(player.role), { [Look.head]: HEAD_OF_SEX[sex], [Look.figure]: HEAD_OF_SEX[sex] });
			player.send(humanInfo(player), message("GC_ROLE_CREATE_ROLE_CHANGE_MSG", 0));
		},
	},
};
