import { Label, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { JOIN_LEVELS } from "./GuildRules";

/** Lets the player choose the level that a guild requires of new members. */
export class JoinLevelCom extends View({ lvtxt: Label }) {
	#needLv = 0;

	get needLv() {
		return this.#needLv;
	}
	set needLv(level: number) {
		this.#needLv = level;
		this.lvtxt.string = LangManager.getLangArg("{1}级", [level]);
	}

	raise() {
		this.needLv = JOIN_LEVELS.find((level) => level > this.needLv) ?? this.needLv;
	}

	lower() {
		this.needLv = JOIN_LEVELS.findLast((level) => level < this.needLv) ?? this.needLv;
	}
}
