/*
 * Runs the guild war's main screen, from which the other windows of the war are opened. Showing it
 * requests the war's data, and each change in `GuildWarData` redraws everything. `#draw` chooses
 * between the battlefield and the view without a war, and calls `#drawFront` for the parts that
 * need an enemy. Which guild's strongholds are visible is kept in the panel itself, not in the
 * store.
 */
import { Label, Node, ProgressBar, Sprite, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { HelpManeger } from "../../manager/HelpManeger";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { UnionWarTeamNet } from "../../net/NetData";
import { TimeText } from "../../utils/TimeText";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";
import { flagPicture } from "../guild/GuildHeadCom";
import { CountdownCom } from "../kit/CountdownCom";
import { GuildWarData } from "./GuildWarData";
import { WAR_DOTS, WarState } from "./GuildWarRules";
import { GuildWarSiteCom } from "./GuildWarSiteCom";

/**
 * The keys are names of nodes in the prefab, to which `onfrist` binds the clicks. Each name in
 * `WAR_DOTS` is also one of these buttons and needs a child called `hongdian`.
 */
const entries = {
	attack: () => PanelManager.show("GuildWarzhanjingongyilan"),
	log: () => PanelManager.show("GuildWarRizhi"),
	tiers: () => PanelManager.show("GuildWarzhanjijiangli"),
	pairings: () => PanelManager.show("GuildWarduizhen"),
	goals: () => PanelManager.show("GuildWarAchieve"),
	chests: () => PanelManager.show("GuildWarBoxPre"),
	shop: () => PanelManager.openGuildWarShopPanel(),
	best: () => PanelManager.show("GuildWarrankPre"),
	buff: () => PanelManager.show("GuildWarBuffTip"),
};

function drawSide(node: Node, { bannerID, name, svrName, star }: UnionWarTeamNet) {
	node.get("flag", Sprite).path = flagPicture(bannerID);
	node.get("guild", Label).string = name;
	node.get("server", Label).string = `[${svrName}]`;
	node.get("stars", Label).string = String(star);
}

/** The main screen of the guild war. It shows the strongholds of one guild at a time. */
export class GuildWarHallPre extends Panel {
	override preUrl = "Prefab/Guild/GuildWar/GuildWarHallPre";
	override view = View({
		// battlefield
		backdrop: Sprite,
		front: Node,
		field: List,

		// the two guilds
		ours: Node,
		foe: Node,
		balance: ProgressBar,

		// the war's countdown and result, the attacks left, the guild's bonus, and two buttons
		time: CountdownCom,
		result: Label,
		attacksLeft: Label,
		buffLv: Label,
		turn: Node,
		help: Node,

		// the best players, and what is shown while the guild has no war
		podium: [Node],
		peace: Node,
		champions: [Node],
		notStarted: Node,
		bye: Node,
		next: CountdownCom,
	});
	override hides: Fixture[] = ["head", "money", "bar"];
	choice_enemy_guild = true;

	override onfrist() {
		for (const [name, open] of Object.entries(entries)) onClick(this.ui.get(name), open);
	}

	override onShow() {
		super.onShow();
		// Each showing starts with the enemy's strongholds, even if the player last looked at his
		// own.
		this.choice_enemy_guild = true;
		Msg.CG_UNION_WAR_QUERY();
		this.watch(GuildWarData.changed, () => this.#draw());
	}

	turn() {
		this.choice_enemy_guild = !this.choice_enemy_guild;
		MySoundManager.playUISound("page");
		// The flag is not part of the store, so no change is emitted and the redraw has to be
		// called here.
		this.#draw();
		this.com.field.scrollTo(0);
	}

	help() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_32, this.com.help.toStage(this.com.help.middle));
	}

	#draw() {
		const { com } = this;
		const { hasWar, isRunning, answers } = GuildWarData;
		const { hall, state, dots } = answers;
		const hasBye = state?.actState === WarState.bye;
		com.backdrop.path = hasWar && this.choice_enemy_guild ? "image/scene/guildWar" : "image/scene/guildWarHome";
		com.front.active = hasWar;
		// `hasWar` is also false before the first answer. Without the check of `hall`, the view
		// for peace would appear while the data is still loading.
		com.peace.active = !!hall && !hasWar;
		com.notStarted.active = !hasBye;
		com.bye.active = hasBye;
		for (const [at, name] of WAR_DOTS.entries()) this.ui.get(`${name}/hongdian`).active = !!dots?.[at];
		if (!hall) return;
		// The time runs to the end of a battle or a bye, and otherwise to the start of the next
		// war. A war that is over keeps its enemy, so it uses `com.time` with the second text.
		const text = isRunning || hasBye ? "{1}后结束" : "{1}后开战";
		// When the countdown runs out, the war enters its next state, so the data is requested
		// again.
		const onEnd = () => Msg.CG_UNION_WAR_QUERY();
		(hasWar ? com.time : com.next).show(hall.time, { text, format: TimeText.toDateTwo, onEnd });
		if (hasWar) this.#drawFront();
		// `hall.best` is sorted by rank, but the best player stands in the middle.
		for (const [at, place] of [1, 0, 2].entries()) {
			// With only two players in `best`, the first gets node 1, the second gets node 0, and
			// node 2 is hidden.
			const champion = hall.best.at(place);
			com.champions[at].active = !!champion;
			com.champions[at].get("nick", Label).string = champion?.name ?? "";
		}
	}

	#drawFront() {
		const { com, choice_enemy_guild: showsFoe } = this;
		const { answers, attacksLeft, isOver } = GuildWarData;
		if (!answers.hall) return;
		const { attacker, defender, best, maxCnt } = answers.hall;
		drawSide(com.ours, attacker);
		drawSide(com.foe, defender);
		// One is added to each side, so that 0 against 0 gives 1/2 instead of a division by zero.
		// With 30 against 10 stars the bar stands at 31/42, about 0.74.
		com.balance.progress = (attacker.star + 1) / (attacker.star + defender.star + 2);
		com.result.string = LangManager.getLang(!isOver ? "VS" : answers.state?.isWon ? "胜利" : "惜败");
		// The end is checked first, so that someone who could only watch also reads that the round
		// is over.
		if (isOver) com.attacksLeft.string = LangManager.getLang("本轮已结束");
		else if (maxCnt === 0) com.attacksLeft.string = LangManager.getLang("观战中");
		else com.attacksLeft.string = LangManager.getLangArg("挑战次数 {1}/{2}", [attacksLeft, maxCnt]);
		com.buffLv.string = `Lv.${answers.buff?.buffLv ?? 0}`;
		com.turn.get("label", Label).string = LangManager.getLang(showsFoe ? "我方阵地" : "敌方阵地");
		// Unlike the champions, these places follow the order of `best`, and a vacant one stays
		// visible with a placeholder text.
		for (const [at, row] of com.podium.entries())
			row.get("nick", Label).string = best[at]?.name ?? LangManager.getLang("虚位以待");
		const { list, unionUuid } = showsFoe ? defender : attacker;
		// The members do not carry their guild's uuid, but a click on a stronghold has to send it,
		// so it is added to each one.
		const sites = list.map((site) => ({ ...site, unionUuid }));
		com.field.setRows(sites, GuildWarSiteCom, ({ uuid }) => uuid);
	}
}
