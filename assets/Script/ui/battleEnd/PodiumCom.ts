import { assign, Node, Tween, View } from "#engine";
import { VoiceKind } from "../../configs/SoundDefine";
import { Script, type ScriptOwner } from "../../core/Script";
import { Action } from "../../role/Action";
import { Role } from "../../role/Role";

const DROP = 160;
const STEP = 180;
const LANDING = 420;
const SCALES = [1.22, 0.86, 0.86];

/**
 * Up to three heroes, who drop onto their places one after another, the last one first. After a win, they stand on
 * steps.
 */
export class PodiumCom extends View({ medal: Node }) {
	/** In milliseconds: how long it takes until all have landed. */
	landsIn = 0;

	show(heroes: { body: string | number; star?: number }[], wins: boolean, owner: ScriptOwner) {
		const places = SCALES.map((_, at) => this.node.get(`place${at + 1}`));
		const count = Math.min(heroes.length, places.length);
		this.landsIn = count * STEP + LANDING;
		this.medal.active = wins;
		for (const [at, place] of places.entries()) {
			place.active = at < count;
			place.get("step").active = wins;
			if (!place.active) continue;
			const { body, star } = heroes[at];
			const role = place.get("stand").addChild(Role.of(body, { side: -1, scale: SCALES[at], star }));
			owner.own(() => role.destroy());
			assign(role, { y: DROP, opacity: 0 });
			if (!wins) role.play(Action.SULK);
			Script.run(owner, async (script) => {
				await script.wait((count - at) * STEP);
				role.opacity = 255;
				await script.tween(Tween.to(role, { y: 0 }, LANDING, "bounceOut"));
				if (!wins) return;
				role.play(Action.VICTORY, false);
				if (at === 0) role.speak(VoiceKind.Sound_Victory);
			});
		}
	}
}
