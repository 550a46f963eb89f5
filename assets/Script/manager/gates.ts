import { PanelId } from "../configs/PanelDefine";
import type { System } from "../configs/SystemDefine";
import type { CombatFinishData } from "../net/NetData";
import { Hero } from "../role/Hero";
import { YunyingData } from "../ui/mainpanel/YunyingData";
import { toast } from "../ui/Tips/toast";
import { notOpenYet, RoleSystemDefiine } from "./RoleSystemDefiine";
import { type Gate, Screens } from "./Screens";

/** What the way to the screens needs of the battles; they hand it down. */
export const battles = {
	/** Takes the player back into a running battle of that mode, and gives whether there was one. */
	resumeBattle: (_combatType: number) => false,
	/** The combat type of the battle that the player watches; 0 is none. */
	shownType: () => 0,
	/** A won fight of the relic expedition goes on on its map. */
	relicWon(_result: CombatFinishData) {},
};

export const unlocked =
	(system: System): Gate =>
	() =>
		RoleSystemDefiine.isOpen(system);

/** For what opens by the level alone. */
export const fromLevel =
	(level: number): Gate =>
	() => {
		if (Hero.roleBase.lv < level) toast("{1}级解锁", [level]);
		return Hero.roleBase.lv >= level;
	};

export const notFighting =
	(combatType: number): Gate =>
	() =>
		!battles.resumeBattle(combatType);

export const inGuild: Gate = () => {
	if (Hero.hasGuild) return true;
	toast("您当前还未加入公会");
	Screens.open(PanelId.guildList);
	return false;
};

/** The server lists an operations icon for the panel. */
export const isOnOffer =
	(panel: number): Gate =>
	() => {
		if (!YunyingData.has(panel)) notOpenYet();
		return YunyingData.has(panel);
	};

/** An opener behind its gates. */
export const gated =
	<Values extends unknown[]>(gates: Gate[], open: (...values: Values) => void) =>
	(...values: Values): void => {
		if (gates.every((gate) => gate())) open(...values);
	};
