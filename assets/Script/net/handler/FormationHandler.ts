/*
 * Keeps the teams of the combat modes in step with the server and opens the formation editor.
 * CombatControl holds the state of the edited mode, while HeroListControl receives the teams
 * stored for each mode. Answers can arrive after the player has moved on, so the handlers compare
 * the mode and check the flags before they touch the editor.
 */
import { CombatType } from "../../configs/CombatType";
import { PanelManager } from "../../manager/PanelManager";
import { Hero } from "../../role/Hero";
import { BattleData } from "../../ui/battle/BattleData";
import { CombatControl } from "../../ui/formation/CombatControl";
import { CombatJiBanControl } from "../../ui/formation/CombatJiBanControl";
import { HeroUnlock } from "../../ui/grid/HeroUnlock";
import { HeroListControl } from "../../ui/HeroListPanel/HeroListControl";
import { toast } from "../../ui/Tips/toast";
import { withUnlocked } from "../../ui/TreasurePanel/DragonData";
import { UserInfoControl } from "../../ui/UserInfo/UserInfoControl";
import type { Handlers } from "../MsgHandler";

/**
 * Writes the given fields together and then emits one change, so listeners don't see a
 * half-updated state.
 */
function update(fields: Partial<typeof CombatControl>) {
	Object.assign(CombatControl, fields).changed.emit();
}

export const FormationHandler: Handlers = {
	GC_COMBAT_FORMATION_QUERY: (formations) => update({ formations }),
	GC_COMBAT_POS_ATTR_QUERY: (auras) => update({ auras }),
	GC_ROLE_COMBATHERO_QUERY(type, power, battleHerosIndex) {
		// The power of the main line team also serves as the power of the player's role.
		if (type === CombatType.mainLine) {
			Hero.changeRole({ zhandouli: power });
			UserInfoControl.set({ team: { power, indexes: battleHerosIndex } });
		}
		if (type === CombatControl.combatType) update({ battleHerosIndex });
	},
	// The order of the checks matters. The modes are stored for each answer. Without the opens
	// flag, the answer only fills the stored team. After that, an answer for the editor becomes
	// either a preview or the opening of the panel.
	GC_COMBAT_POS_QUERY(modes, formation, positions, helps, type, map, slot, _, opens, storedAs, lock, skill, power) {
		BattleData.addCombatTypeNetlist(modes);
		if (!opens) return HeroListControl.initBattleHero(positions, formation, storedAs);
		// Ignore the answer if the player has switched to another mode, whose answer will follow.
		if (type !== CombatControl.combatType) return;
		CombatControl.isReinforcementOpen = !!slot;
		const lineUp = CombatControl.lineUpOf(formation, positions);
		if (CombatJiBanControl.isEditing) return CombatJiBanControl.preview(lineUp);
		if (!CombatControl.isAwaited) return;
		// Clear the flag before the next check, so that a superseded answer uses it up, too.
		// Otherwise, a later answer could still open the panel.
		CombatControl.isAwaited = false;
		if (PanelManager.isSuperseded("CombatMainPanel")) return;
		update({ lineUp, formation, CombatTypeMenuList: modes, bgMapID: map, moshouLock: lock === 1, totlePower: power });
		// Without a help entry, index 0 is selected.
		CombatControl.onSkillSelect(helps[0]?.id ?? 0, skill);
		// The editor leaves out some heroes, such as dead ones, that are still in the team on the server. The line-up
		// then counts as changed.
		const isWhole = lineUp.toPositions().length === positions.length;
		// If the server sent 6 positions and the line-up keeps 5, saved stays empty and so doesn't
		// match the choice.
		CombatControl.saved = isWhole ? CombatControl.choice : "";
		PanelManager.show("CombatMainPanel");
	},
	// The message only confirms the update, so the team comes from what was sent for this mode. If
	// mode 3 is stored as mode 1, the team of 3 is cleared and the sent one is written to 1.
	GC_COMBAT_POS_UPDATE(type, storedAs) {
		const sent = CombatControl.sent.get(type);
		// Clear the mode's own team if it uses the team of another mode.
		if (storedAs !== type) HeroListControl.initBattleHero([], 0, type);
		if (sent) HeroListControl.initBattleHero(sent.positions, sent.formation, storedAs);
		// Saves that the player didn't confirm stay silent, except in the king mode.
		if (sent?.isConfirmed || type === CombatType.king) toast("保存布阵成功");
	},
	GC_MOSHOU_COMBAT_SKILL_QUERY(list) {
		// The answer is of use only to the open editor, which takes the selected skill.
		if (!PanelManager.isOpened("CombatMainPanel")) return;
		const [skills, selected] = [withUnlocked(list), CombatControl.dragonSkillIndex];
		const onSelect = (index: number, id: number) => CombatControl.onSkillSelect(index, id);
		PanelManager.showRequested("DragonSkillSelectPanel", { skills, onSelect, selected });
	},
	GC_JIBAN_PREVIEW: (bonds) => CombatJiBanControl.GC_JIBAN_PREVIEW(bonds),
	GC_JIBAN_QUERY: (bonds, slots) => CombatJiBanControl.GC_JIBAN_QUERY(bonds, slots),
	GC_JIBAN_QUERY_ALL: (slots, type) => HeroListControl.initJiBanHero(slots, type),
	GC_HERO_UPDATE_ZDL: (powers) => HeroListControl.updatePowerWithUuidList(powers),
	GC_HERO_UPDATE_ALL_POS: () => HeroUnlock.GC_HERO_UPDATE_ALL_POS(),
};
