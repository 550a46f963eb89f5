/*
 * Compares the guards on one slab with the team and starts the fight. A tap on a hero only sends a
 * message; the window is drawn again when `RelicData` changes. Whoever opens the window passes the
 * slab's index as `slab`.
 */
import { Label, View } from "#engine";
import { CombatType } from "../../configs/CombatType";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { YjHeroNet } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { ButtonFace } from "../kit/ButtonFace";
import { toast } from "../Tips/toast";
import { RelicData } from "./RelicData";
import { StandCom } from "./StandCom";
import { showLives, sumOf } from "./teamRow";

/**
 * Opacity of a hero who is left out, about 43% of the full 255.
 */
const BENCHED = 110;

/**
 * A dead hero doesn't count, even if he is still marked for the fight.
 */
const fights = ({ isFight, heroSimple }: YjHeroNet) => !!isFight && heroSimple.hp > 0;
const powerOf = (heroes: YjHeroNet[]) => NumberText.numberFix(sumOf(heroes.filter(fights), "zhandouli"));

/** Opens before the fight against a guard. Shows both teams, and lets the player leave some of his heroes out. */
export class yjstartBattlePanel extends TipsPanel {
	override preUrl = "Prefab/yjTreasure/yjstartBattlePre";
	override view = View({
		leader: StandCom,
		foes: HeroRowCom,
		team: HeroRowCom,
		foePower: Label,
		power: Label,
		fights: Label,
		btnFight: ButtonFace,
	});
	slab = 0;

	override onShow() {
		super.onShow();
		const { com } = this;
		this.watch(RelicData.changed, () => {
			const { team, slabs, fightsLeft } = RelicData;
			const foes = slabs[this.slab]?.monster ?? [];
			// Without guards there is nothing to fight, and `foes[0]` below would fail.
			if (foes.length === 0) return this.close();
			com.leader.show(foes[0].heroSimple.body);
			com.foePower.string = powerOf(foes);
			com.power.string = powerOf(team);
			com.fights.string = LangManager.getLangArg("挑战次数:{1}", [fightsLeft]);
			com.btnFight.isShut = fightsLeft === 0;
			showLives(com.foes, foes);
			showLives(com.team, team, {
				mark(cell, at) {
					cell.isZhan = fights(team[at]);
					cell.opacity = cell.isZhan ? 255 : BENCHED;
				},
				// The message counts places from 1. A dead hero can't be switched, so only a
				// notice appears.
				onTap: (at) => (team[at].heroSimple.hp > 0 ? Msg.CG_YJTREASURE_UPDATE_FIGHT(at + 1) : toast("英雄已阵亡")),
			});
		});
	}

	fight() {
		// Both refusals leave the window open, so the player can still change the team.
		if (RelicData.fightsLeft === 0) return toast("挑战次数已用完");
		if (!RelicData.team.some(fights)) return toast("至少需要1个英雄出战");
		Msg.CG_COMBAT_BEGIN(`${this.slab}`, CombatType.relic);
		this.close();
	}
}
