import { Label, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { JOIN_LEVELS } from "./GuildRules";

/** Steps through the levels that a guild may ask of who joins. */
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
