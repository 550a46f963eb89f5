// The bot's tasks as a member of a guild.
import { System } from "../../assets/Script/configs/SystemDefine";
import { GuildManage } from "../../assets/Script/ui/guild/GuildManage";
import { CountdownData } from "../../assets/Script/ui/mainpanel/CountdownData";
import { Item } from "../../server/features/items/itemData";
import { agree, tapIf, write } from "./actions";
import type { BotTasks } from "./BotTask";
import { toGuild, toTown, trip, turnTo } from "./navigation";
import { held, isAt } from "./observe";
import { claimAll, fight, followDots } from "./routines";

/**
 * Both boss tasks and the blessing start with this way, and the three war tasks with the next one.
 * A renamed button in the guild's main panel therefore needs a change only here.
 */
const toBoss = trip(toGuild, "GuildMainPanel/boss");
const toHall = trip(toGuild, "GuildMainPanel/war");

async function join() {
	await toTown();
	await turnTo(6);
	// The name is searched only if the list of guilds has opened. Without that panel the loop
	// below does nothing either, and the task ends quietly.
	if (isAt("GuildListPanel")) await trip(write("晴天事务所"), "搜索")();
	// Tries the rows from the top, as a row may have no button to join. The panel is checked
	// before each row, so the loop stops as soon as joining has closed it, and after eight rows at
	// the latest.
	for (let place = 0; place < 8 && isAt("GuildListPanel"); place++) await tapIf(`GuildListPanel/list/#${place}/~加入`);
}

/**
 * Joining is due for as long as the game holds no guild data, so a failed attempt leaves the task
 * due.
 */
export const guildTasks = {
	guild: { system: System.guild, isDue: () => !GuildManage.unionMsg, goal: "CG_UNION_APPLY_JOIN", run: join },
	donation: {
		system: System.guildDonation,
		days: 1,
		goal: "CG_UNION_DONATE_DO",
		run: trip(toGuild, "GuildMainPanel/donation", () => tapIf("捐献").then(followDots)),
	},
	"guild boss": {
		system: System.guildBoss,
		days: 1,
		goal: "CG_COMBAT_BEGIN",
		run: trip(toBoss, "GuildBossPanel/btn2", fight),
	},
	"guild boss again": {
		system: System.guildBoss,
		days: 1,
		goal: "CG_UNION_ONE_ECTYPE_SAODANG",
		run: trip(toBoss, "GuildBossPanel/扫荡?", agree),
	},
	"boss blessing": {
		system: System.guildBoss,
		days: 10,
		goal: "CG_UNION_UP_ECTYPE_BUFF",
		run: trip(toBoss, "GuildBossPanel/激活?", agree),
	},
	"guild war": {
		system: System.guildWar,
		// The countdown's text itself is the condition: a missing or empty one means that there is
		// nothing to do.
		isDue: () => CountdownData.texts.ghz,
		goal: "CG_COMBAT_BEGIN",
		run: trip(toHall, "进攻", "GuildWarzhanjingongyilan/list/#0/挑战?", "挑战?", fight),
	},
	"war chests": {
		system: System.guildWar,
		days: 1,
		goal: "CG_UNION_WAR_BOX_GET",
		run: trip(toHall, "战果宝箱?", claimAll),
	},
	"war shop": {
		system: System.guildWar,
		days: 7,
		goal: "CG_UNION_WAR_SHOP_BUY",
		run: trip(toHall, "公会商城?", "GuildWarShopPanel/list/#0/priceTag?", "GuildWarBuyPanel/btn3?"),
	},
	"guild tasks": {
		system: System.guildTasks,
		days: 1,
		goal: "CG_UNION_LIVENESS_REWARD_GET",
		run: trip(toGuild, "GuildMainPanel/tasks", followDots),
	},
	"guild science": {
		system: System.guild,
		days: 1,
		goal: "CG_UNION_TECHNOLOGY_LV_UP",
		run: trip(toGuild, "GuildMainPanel/science", "skills/#0/升级?"),
	},
	"other science": {
		system: System.guild,
		days: 15,
		// Exactly 1000 diamonds are not enough. The limit keeps this reset from taking a small
		// stock.
		isDue: () => held(Item.diamonds) > 1000,
		goal: "CG_UNION_TECHNOLOGY_RESET",
		run: trip(toGuild, "GuildMainPanel/science", "btnReset?", "GuildScienceResetPanel/btnConfirm?"),
	},
	"red packets": {
		system: System.guild,
		days: 1,
		goal: "CG_UNION_GET_RED_BAG",
		run: trip(toGuild, "GuildMainPanel/packets", "packets/抢?"),
	},
} satisfies BotTasks;
