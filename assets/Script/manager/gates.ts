import { PanelId } from "../configs/PanelDefine";
import type { System } from "../configs/SystemDefine";
import type { CombatFinishData } from "../net/NetData";
import { Hero } from "../role/Hero";
import { YunyingData } from "../ui/mainpanel/YunyingData";
import { toast } from "../ui/Tips/toast";
import { notOpenYet, RoleSystemDefiine } from "./RoleSystemDefiine";
import { type Gate, Screens } from "./Screens";

/** Functions of the battles. Start-up sets them, so that this file needn't import the battles. */
export const battles = {
	/** Opens the running battle of this combat type again. Returns false if there is none that can be opened. */
	resumeBattle: (_combatType: number) => false,
	/** The combat type of the battle that the player watches; 0 is none. */
	shownType: () => 0,
	/** Continues the relic expedition on its map after a victory. */
	continueRelics(_result: CombatFinishData) {},
};

export const unlocked =
	(system: System): Gate =>
	() =>
		RoleSystemDefiine.isOpen(system);

/** Lets the player through from this level on. For features that only need a level. */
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

/** Lets the player through while the server offers the panel's event. */
export const isOnOffer =
	(panel: number): Gate =>
	() => {
		if (!YunyingData.has(panel)) notOpenYet();
		return YunyingData.has(panel);
	};

/** Returns a function that calls `open` only if all gates let the player through. */
export const gated =
	<Values extends unknown[]>(gates: Gate[], open: (...values: Values) => void) =>
	(...values: Values): void => {
		if (gates.every((gate) => gate())) open(...values);
	};
