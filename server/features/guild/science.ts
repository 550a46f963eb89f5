// Guild skills. Each improves the player's heroes of one job, even after he has left the guild.
import { UnionTechnology } from "../../../assets/Script/net/NetData";
import { bannerOf } from "../../../assets/Script/ui/guildScience/ScienceRules";
import { guild as catalogue, heroes } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { summed } from "../../summed";
import { sendPowers } from "../heroes/changes";
import { reward, spend } from "../items/goods";
import { attrList, rewardList } from "../items/itemData";
import { levelIn, scienceOf, skillsOfJob } from "./scienceLevels";
import { demandGuild } from "./state";

type Skill = (typeof catalogue.tech)[number];

/**
 * The bonus grows evenly with the level: a value of 50 gives 150 at level 3. The single pair is
 * wrapped in a list, the form that `attrList` and the feature's `bonus` use.
 */
const bonusAt = ({ attr: [key, value] }: Skill, level: number) => [[key, value * level]];

/**
 * Refuses a player without a guild and a job that has no skills, so callers get at least one
 * skill.
 */
function namedSkills(player: Player, job: number) {
	demandGuild(player);
	demand(skillsOfJob(job).length > 0);
	return skillsOfJob(job);
}

function page(player: Player, job: number) {
	const skills = namedSkills(player, job).map((skill) => {
		const { tier, name, max, price, drawing, guild } = skill;
		const lv = levelIn(player.role, skill);
		// At the highest level `next` is `false`, and spreading it below adds no fields, so the
		// row has neither a next bonus nor a price.
		const next = lv < max && { techMsgNext: attrList(bonusAt(skill, lv + 1)), lvUpNeed: rewardList(price) };
		// Covers only the skill's maximum and the guild's level, not whether the player can pay
		// the price.
		const canLvUp = Number(lv < max && demandGuild(player).level >= guild);
		const banner = bannerOf({ drawing, guildLevel: guild });
		return UnionTechnology.of({
			tier,
			name,
			lv,
			maxLV: max,
			canLvUp,
			banner,
			techMsg: attrList(bonusAt(skill, lv)),
			...next,
		});
	});
	return message("GC_UNION_TECHNOLOGY_QUERY", job, skills);
}

/** Returns everything that the player has paid for his guild skills of this job. Refuses if he has learnt none. */
function refund(player: Player, job: number) {
	// Each level costs the same, so the price times the level is all that was paid: at level 3, a
	// price of 20 gives back 60.
	const paid = namedSkills(player, job).flatMap((skill) =>
		skill.price.map(([item, count]) => [item, count * levelIn(player.role, skill)]),
	);
	// Skills at level 0 contribute counts of 0, which are dropped here. If nothing is left, the
	// player has learnt no skill of this job.
	const goods = summed(paid).filter(([, count]) => count > 0);
	demand(goods.length > 0, "还没有学习该职业的科技");
	return goods;
}

export const guildScienceFeature: Feature = {
	bonus: (role, { id }) =>
		skillsOfJob(heroes.get(id).job).flatMap((skill) =>
			levelIn(role, skill) ? bonusAt(skill, levelIn(role, skill)) : [],
		),
	rules: {
		CG_UNION_TECHNOLOGY_QUERY: (player, job) => player.send(page(player, job)),
		CG_UNION_TECHNOLOGY_LV_UP(player, job, tier) {
			const skill = namedSkills(player, job).find((row) => row.tier === tier);
			demand(skill);
			demand(demandGuild(player).level >= skill.guild, `公会{1}级解锁||${skill.guild}`);
			const level = levelIn(player.role, skill);
			demand(level < skill.max, "已满级");
			// The demands above come first, so a request that they refuse costs nothing.
			spend(player, skill.price);
			scienceOf(player.role)[skill.id] = level + 1;
			sendPowers(player);
			player.send(page(player, job));
		},
		CG_UNION_TECHNOLOGY_RESET_QUERY(player, job) {
			// `refund` only computes the goods, so this preview changes nothing.
			player.send(
				message("GC_UNION_TECHNOLOGY_RESET_QUERY", catalogue.rule.techReset[1], rewardList(refund(player, job))),
			);
		},
		CG_UNION_TECHNOLOGY_RESET(player, job) {
			// Compute the goods before the levels are deleted. Afterwards each level would read as
			// 0 and `refund` would refuse.
			const goods = refund(player, job);
			spend(player, [catalogue.rule.techReset]);
			for (const { id } of skillsOfJob(job)) delete scienceOf(player.role)[id];
			player.send(message("GC_UNION_TECHNOLOGY_RESET", job));
			reward(player, goods);
			sendPowers(player);
			player.send(page(player, job));
		},
	},
};
