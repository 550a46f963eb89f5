/*
 * Turns chat lines typed on a developer server into calls. `runCommand` looks up a line's first
 * word among the commands of all features, checks that the other words are whole numbers and
 * passes them on as positional arguments. The table `commands` is this feature's share, and its
 * usage texts serve both as help and as the rule for how many arguments are required. A line that
 * gives false stays ordinary chat.
 */
import { PAOMA_ITEM } from "../../assets/Script/net/NetData";
import { DisconetCode } from "../../assets/Script/net/wire/protocol";
import { growth, items, looks, story, systems } from "../../catalogue";
import { HOUR } from "../calendar";
import { buy } from "../common/offers";
import type { Command } from "../Feature";
import { message, toast } from "../message";
import type { Player } from "../Player";
import { demand, within } from "../Refusal";
import { savedLineUps, team } from "./editor/answers";
import { lineUpBest, MAIN_LINE } from "./editor/formations";
import { startGuide } from "./guide/guide";
import {
	addHero,
	heroCapacity,
	heroesOf,
	heroRoom,
	levelCap,
	MAX_STAR,
	type Material,
	type OwnHero,
	ownableHeroes,
} from "./heroes/heroes";
import { setCount } from "./items/bag";
import { gain, reward, setVipExp } from "./items/goods";
import { Item } from "./items/itemData";
import { awardsOf } from "./player/looks";
import { humanInfo, MAX_LEVEL, setLevel } from "./player/role";
import { vipLevels } from "./player/vip";
import { banners, ICONS, icon, operationsOf, panelDots } from "./town/operations";
import { changeSystems, systemDots, systemsOf } from "./town/systems";

const MOST_HOURS = 365 * 24;
/**
 * The `charge` command counts packs from 1, so pack 1 buys offer 11 and pack 7 offer 17.
 */
const FIRST_DIAMOND_OFFER = 11;
const SCROLLING = 2;

/** Without an id, or with 0, all that can ever be opened. */
function systemsNamed(id = 0) {
	// Rows with `lv` 0 are left out only when no id is given. Naming such a row's id still finds
	// it.
	const rows = systems.all.filter((row) => (id === 0 ? row.lv > 0 : row.id === id));
	demand(rows.length > 0, "系统不存在");
	return rows;
}

/**
 * Locking stores false instead of deleting the entry, so it is an override just as unlocking is.
 */
const force = (isOpen: boolean) => (player: Player, id?: number) =>
	changeSystems(player, () => {
		for (const row of systemsNamed(id)) systemsOf(player.role).forced[row.id] = isOpen;
	});

/**
 * Accepts ids of items and of ownable heroes alike. The result is a list with a single pair, the
 * form that `gain` and `reward` take.
 */
function goods(id: number, count = 1) {
	demand(items.find(id) || ownableHeroes.some((hero) => hero.id === id), "道具不存在");
	return [[id, count]];
}

/** What rebirth and regression will give back, as if it had been raised with copies of itself. */
function copiesAsMaterials({ id, star: natural }: { id: number; star: number }, star: number) {
	// A copy can't have fewer stars than the hero begins with: if a step needs two heroes of 3
	// stars and this one begins with 5, it lists two of 5.
	const copies = (need: { star: number; count: number }) =>
		Array.from({ length: need.count }, (): Material => [id, Math.max(need.star, natural)]);
	const steps = growth.stars.filter(({ from, to }) => from >= natural && to <= star);
	return Object.fromEntries(steps.map(({ to, need }) => [to, need.flatMap(copies)]));
}

function giveHero(player: Player, id: number, level = 1, star = 0, count = 1) {
	const row = ownableHeroes.find((hero) => hero.id === id);
	demand(row, "英雄不存在");
	// Without a star, or with one that is too low, the hero gets the stars that it begins with.
	const stars = within(Math.max(star, row.star), 1, MAX_STAR);
	within(level, 1, Math.min(levelCap(stars), MAX_LEVEL));
	const own = heroesOf(player.role);
	// Only a request for several heroes enlarges the bag. With room for 4, a count of 10 lacks 6
	// and adds 6 places, but never beyond `growth.bag.max`.
	const lacking = within(count, 1, growth.bag.max) - heroRoom(player.role);
	if (count > 1 && lacking > 0) {
		own.places = Math.min(own.places + lacking, growth.bag.max);
		player.send(heroCapacity(player.role));
	}
	for (let left = count; left > 0; left--) {
		const hero: OwnHero = addHero(player, id, level, stars);
		if (row.kind === "hero") hero.materials = copiesAsMaterials(row, stars);
	}
}

function giveAllHeroes(player: Player, level = 1) {
	const { role } = player;
	// Enlarge the bag first, because `giveHero` adds no places when it is called for one hero at a
	// time.
	heroesOf(role).places = growth.bag.max;
	player.send(heroCapacity(role));
	// Lower the level to each hero's own cap, because `giveHero` checks the level against it.
	for (const { id, star } of ownableHeroes) giveHero(player, id, Math.min(level, levelCap(star)));
	lineUpBest(role, MAIN_LINE, story.start.formation);
	player.send(...savedLineUps(player), team(role, MAIN_LINE), humanInfo(player));
}

function showIcon(player: Player, panel: number, isShown: number) {
	demand(ICONS.includes(panel), "图标不存在");
	const state = operationsOf(player.role);
	// Removing the panel before adding it again keeps it from being listed twice when it is hidden
	// repeatedly.
	state.hiddenIcons = [...state.hiddenIcons.filter((other) => other !== panel), ...(isShown ? [] : [panel])];
	demand(state.hiddenIcons.length < ICONS.length, "至少要留下一个图标");
	const record = icon(player, panel);
	player.send(isShown ? message("GC_YUNYING_UPDATE", record) : message("GC_YUNYING_DEL", record.id));
}

function forceDots(player: Player, id: number, dot = 1) {
	for (const row of systemsNamed(id)) systemDots.force(player, row.id, within(dot, 0, 2));
}

/**
 * Each entry is a usage text and its handler. Optional arguments stand in brackets, and the
 * handlers' default values stand in for them.
 */
export const commands: Record<string, Command> = {
	gm: ["", (player) => player.send(message("GC_HELP_MISC_QUERY", 0, "GM", 2, usages(player).join("<br/>")))],
	level: ["LEVEL", (player, level) => setLevel(player, within(level, 1, MAX_LEVEL), 0)],
	exp: ["AMOUNT", (player, amount) => gain(player, [[Item.exp, amount]])],
	vip: ["LEVEL", (player, level) => setVipExp(player, vipLevels[within(level, 0, vipLevels.length - 1)].exp)],
	gold: ["TOTAL", (player, total) => setCount(player, Item.gold, total)],
	diamonds: ["TOTAL", (player, total) => setCount(player, Item.diamonds, total)],
	hearts: ["TOTAL", (player, total) => setCount(player, Item.hearts, total)],
	item: ["ID [COUNT]", (player, id, count) => gain(player, goods(id, count))],
	reward: ["ID [COUNT]", (player, id, count) => reward(player, goods(id, count))],
	hero: ["ID [LEVEL] [STAR] [COUNT]", giveHero],
	heroes: ["[LEVEL]", giveAllHeroes],
	looks: [
		"",
		({ role }) => {
			const all = [...looks.frames, ...looks.titles, ...looks.backgrounds];
			// Replaces the contents in place, so the role keeps the same array.
			awardsOf(role).splice(0, Infinity, ...all.map(({ id }) => id));
		},
	],
	unlock: ["[SYSTEM]", force(true)],
	lock: ["[SYSTEM]", force(false)],
	dot: ["SYSTEM [0-2]", forceDots],
	red: ["PANEL [0-1]", (player, panel, dot = 1) => panelDots.force(player, panel, within(dot, 0, 1))],
	icon: ["PANEL 0-1", showIcon],
	banners: [
		"[ID] [ID] …",
		(player, ...ids) => {
			operationsOf(player.role).chosenBanners = ids;
			player.send(banners(player));
		},
	],
	popup: [
		"PANEL",
		({ role }, panel) => {
			operationsOf(role).firstPanel = panel;
		},
	],
	marquee: [
		"",
		(player) => player.send(message("GC_CHAT_PAOMA", PAOMA_ITEM.of({ msgType: SCROLLING, msg: "欢迎来到盒中王国！" }))),
	],
	guide: ["", startGuide],
	clock: ["HOURS", ({ world }, hours) => world.moveClock(within(hours, 1, MOST_HOURS) * HOUR)],
	buy: ["OFFER", buy],
	charge: ["1-7", (player, pack) => buy(player, FIRST_DIAMOND_OFFER + within(pack, 1, 7) - 1)],
	kick: ["", (player) => player.world.disconnect(player, DisconetCode.REFUSED, "您已被请下线")],
};

const allCommands = ({ world }: Player) => world.features.flatMap((feature) => Object.entries(feature.commands ?? {}));

const usages = (player: Player) => allCommands(player).map(([name, [usage]]) => `${name} ${usage}`);

/** Runs a chat line that is a developer command: its name and whole numbers. Gives whether it was one. */
export function runCommand(player: Player, line: string) {
	const [name, ...words] = line
		.replace(/^\s*>>:/, "")
		.trim()
		.split(/\s+/);
	// If two features use the same name, the later one in `world.features` wins.
	const command = new Map(allCommands(player)).get(name);
	// At most 15 digits, so that `Number` represents each argument exactly.
	if (!command || !words.every((word) => /^-?\d{1,15}$/.test(word))) return false;
	const [usage, run] = command;
	// Counts the words that don't begin with a bracket: 1 for "SYSTEM [0-2]", 2 for "PANEL 0-1"
	// and 0 for an empty usage.
	const required = usage.split(" ").filter((word) => /^\w/.test(word)).length;
	if (words.length < required) player.send(toast(`${name} ${usage}`));
	else run(player, ...words.map(Number));
	// Also true if only the usage was sent, so a command with too few arguments doesn't appear in
	// the chat.
	return true;
}
