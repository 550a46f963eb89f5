// Leads the bot from screen to screen.
import type { HeroSimple } from "../../assets/Script/net/NetData";
import { HeroListControl } from "../../assets/Script/ui/HeroListPanel/HeroListControl";
import { HeroControl } from "../../assets/Script/ui/HeroPanel/HeroControl";
import type { Path } from "../scenes/Scene";
import { backTo, closePopups, stepBack, tap, tapIf, until, wait } from "./actions";
import { front, isAt, offers, shows } from "./observe";

/**
 * A path to tap, or a function. The trip ends if a path that ends in "?" is missing, or if a function returns false.
 */
export type Step = Path | (() => Promise<unknown>);

async function take(step: Step) {
	if (typeof step === "function") return step();
	if (!step.endsWith("?")) return tap(step);
	const path = step.slice(0, -1);
	await closePopups();
	// Wait a moment if the node isn't there yet.
	if (!offers(path)) await wait();
	return tapIf(path);
}

export const trip =
	(...steps: Step[]) =>
	async () => {
		for (const step of steps) if ((await take(step)) === false) return false;
		return true;
	};

/** Goes back until the navigation bar is visible, then taps one of its tabs. */
export async function turnTo(tab: number) {
	await backTo(`DaohangPanel/btn${tab}`);
	await tap(`DaohangPanel/btn${tab}`);
	await closePopups();
}

export const toTown = () =>
	until(
		"the town",
		() => front()?.name === "MainUIPanel" && !shows("btn_fanhui"),
		() => (offers("DaohangPanel/btn1") && !offers("btn_fanhui") ? tap("DaohangPanel/btn1") : stepBack()),
	);

export const toCard = trip(toTown, "heroHead/userInfo");

export async function toBag() {
	await toTown();
	await turnTo(3);
}

/** Opens the idle screen. A new chapter shows the world map before it. */
export async function toField() {
	await closePopups();
	if (!offers("zhandoubtn") && !isAt("WorldMapPanel")) await turnTo(4);
	await until(
		"the idle stage",
		() => offers("zhandoubtn"),
		async () => {
			await closePopups();
			if (isAt("WorldMapPanel") && front()?.name !== "WorldMapPanel") return stepBack();
			if (shows("WorldMapPanel/Role") || !(await tapIf("WorldMapPanel/img_biaotidi"))) await wait();
		},
	);
}

const toIslands = (isUpper: boolean) => async () => {
	await toTown();
	await turnTo(5);
	if (isUpper !== isAt("MaoxianMapTopPanel")) await tap("tab1");
};
export const [toLowerIslands, toUpperIslands] = [toIslands(false), toIslands(true)];

export async function toGuild() {
	if (!isAt("GuildMainPanel")) await toTown();
	if (isAt("GuildMainPanel")) await backTo("GuildMainPanel/donation");
	else await turnTo(6);
}

export async function toCabinet() {
	if (isAt("HeroMainPanel")) await backTo("cabinet/list");
	if (front()?.name !== "HeroListPanel" || !offers("cabinet/list")) {
		await toTown();
		await turnTo(2);
	}
}

export async function toHero({ uuid }: HeroSimple, tab: number) {
	await closePopups();
	if (front()?.name !== "HeroMainPanel" || HeroControl.dataHero?.uuid !== uuid) {
		await toCabinet();
		// Select all camps, because `explore` may have left a single one selected in the list.
		await tapIf("HeroListPanel/camps/camp0");
		await tap(`cabinet/list/#${HeroListControl.onHeroSortByHeroDataArr().findIndex((hero) => hero.uuid === uuid)}`);
	}
	if (!offers(["btnUpLv", "btnChuanDai", "btnUpStar"][tab - 1])) await tap(`HeroMainPanel/tab${tab}`);
}

export const toPalace = (tab: string) => trip(toTown, "yingHunDian", `tabs/${tab}`);
