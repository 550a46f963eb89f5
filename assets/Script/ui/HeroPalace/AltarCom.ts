import { Label, Node, Skeleton, Tween, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { HeroSimple } from "../../net/NetData";
import { Action } from "../../role/Action";
import { Role } from "../../role/Role";
import { HeroStarsCom } from "../HeroPanel/HeroStarsCom";

const DROP = 70;

/** A hero on a pedestal, with name and stars. */
export class AltarCom extends View({
	stand: Node,
	plate: Node,
	light: Skeleton,
	heroName: Label,
	stars: HeroStarsCom,
	note: Label,
}) {
	/** The direction in which the hero faces: -1 is right, and 1 is left. */
	side = -1;
	#role?: Role;

	/** `note` is the text below the hero. */
	show(hero?: Pick<HeroSimple, "body" | "name" | "star">, note = "") {
		this.note.string = note;
		this.heroName.string = LangManager.getLang(hero?.name ?? "");
		this.plate.active = !!hero;
		if (hero) this.stars.show(hero.star);
		if (hero && this.#role?.bodyID === String(hero.body)) {
			this.#role.star = hero.star;
			return;
		}
		this.#clear();
		if (!hero) return;
		const role = this.stand.addChild(Role.of(hero.body, { side: this.side, star: hero.star }));
		this.#role = role;
		role.onResLoaderOver = () => {
			role.y = DROP;
			Tween.to(role, { y: 0 }, 420, "bounceOut");
			role.play(Action.VICTORY, false);
			this.light.play("arrive", false, "idle");
		};
	}

	override onDisable() {
		this.#clear();
	}

	#clear() {
		this.#role?.dispose();
		this.#role = undefined;
	}
}
