import { assign, Component } from "#engine";
import { Script } from "../../assets/Script/core/Script";
import { Action } from "../../assets/Script/role/Action";
import { Role } from "../../assets/Script/role/Role";
import type { Gallery } from "../galleries";

/**
 * Two figures, of which one attacks the other again and again. Below them: a small figure, a grey one, and one whose
 * art is missing.
 */
export const roles: Gallery = (stage) => {
	const put = (role: Role, x: number, y: number) => assign(stage.addChild(role), { x, y });
	const [foe, hero] = [put(Role.of(105005), 300, 20), put(Role.of(105004, { side: -1 }), -300, 20)];
	put(Role.of(105006, { scale: 0.6 }), -300, -300);
	assign(put(Role.of(105007), 0, -300), { gray: true, paused: true });
	put(Role.of("nobody"), 300, -300);

	Script.run(stage.addComponent(Component), async (script) => {
		for (;;) {
			await script.wait(600);
			await script.tween(hero.moveToAttack({ x: foe.x - foe.roleWidth, y: foe.y }));
			hero.play(Action.ATTACT, false);
			await script.gameWait(300);
			foe.play(Action.HIT, false);
			await script.played(hero);
			await script.tween(hero.moveTo({ x: -300, y: 20 }));
			hero.play(Action.STAND);
		}
	});
};
