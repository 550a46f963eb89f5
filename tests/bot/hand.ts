// What the bot can do: look, wait and tap. Time passes in long frames.
import { Assets, Input, type Node, type Point } from "#engine";
import { headless } from "#engine/headless";
import { ZIndexPanel } from "../../assets/Script/configs/PanelDefine";
import { Panel } from "../../assets/Script/ui/component/Panel";
import { Sight } from "../../assets/Script/ui/component/Sight";
import { settled } from "../../server/testing/InProcessSocket";
import { isInReach, locate, middleOf, scrollIntoView, shownBelow, textOf } from "../scenes/locate";
import type { Path } from "../scenes/Scene";

const A_MOMENT = 750;
/** In moments. Each beat of a show takes a whole frame, so a ten-draw lasts a while. */
const [PATIENCE, LONGEST_FIGHT] = [80, 600];
const ASIDE = { x: 20, y: 400 };
const RESULTS = /^(Battle.*(End|Win)|JWSYBattleEnd)/;
/** Windows that only tell something. */
const NEWS =
	/^(RewardCommon|RoleLvUp|Guajiup|GuajiSaodangReward|WelfareDay|Hero(Show|Breakthrough|GetNewSkills|UpgradeStar)|Unseal(Reward)|DragonUpgrade|Alertwangzhe|wangzheFinish|BraveManTriedMopUp|yjRewardall|\w+GuidePanel)/;
const WAYS_OUT =
	/^(btnBack|backBtn|img_biaotidi|btnbackNode|back|closeBtn|close|btnClose|fanhuiBtn|fanhuiButton|btn_fanhui|btnCancel)$/;
const CLAIMS = /^(一键领取|领取|点击领取|免费领取|立即签到|提交|点击开启)$/;

export async function wait(milliseconds = A_MOMENT, frames = 3) {
	for (let frame = 0; frame < frames; frame++) {
		await settled();
		await Assets.settled();
		headless.frame(milliseconds / frames);
	}
}

/** The panel that takes the touches. */
export const front = () => Sight.panels.findLast((panel) => panel.isBlockInputEvents && panel.name !== "DaohangPanel");
export const isAt = (name: string) => Sight.panels.some((panel) => panel.name === name);
export const shows = (path: Path) => locate(path).length > 0;
export const offers = (path: Path) => locate(path).some(isInReach);

export async function touch(place: Node | Point) {
	const point = "middle" in place ? middleOf(place) : place;
	Input.down(point);
	Input.up(point);
	await wait();
}

const DOT = /hongdian|^(dot|mark)$|red(dot|point)/i;
const dotsOf = (root: Node) => shownBelow(root).filter(({ name }) => DOT.test(name));
export const hasDot = (path: Path) => locate(path).some((node) => dotsOf(node).length > 0);

/** A dot may hang over the edge of what it belongs to. */
function ownerOf(node: Node): Node {
	return node.listensTo("touchend") || !node.parent || node.parent instanceof Panel ? node : ownerOf(node.parent);
}

async function bringInReach(node: Node) {
	if (isInReach(node)) return true;
	scrollIntoView(node);
	await wait(250, 1);
	return node.activeInHierarchy && isInReach(node);
}

/** Taps the first thing there that has a dot. */
export async function tapDot(path: Path) {
	await putNewsAway();
	const owner = locate(path).flatMap(dotsOf).map(ownerOf).at(0);
	if (!owner || !(await bringInReach(owner))) return false;
	await touch(owner);
	return true;
}

export async function hold(path: Path, milliseconds: number) {
	const point = middleOf(await reach(path));
	Input.down(point);
	await wait(milliseconds, milliseconds / 250);
	Input.up(point);
	await wait();
}

function stepBack(panel = front()) {
	const ways = panel ? shownBelow(panel).filter((node) => WAYS_OUT.test(node.name) && node.listensTo("touchend")) : [];
	return touch(ways.findLast(isInReach) ?? ASIDE);
}

const hasNews = () => [NEWS, RESULTS].some((names) => names.test(front()?.name ?? ""));

/** Does the same until it is so; if it never is, the player is stuck. */
export async function until(what: string, isSo: () => unknown, act: () => Promise<void> = wait, most = PATIENCE) {
	for (let tries = 0; !isSo(); tries++) {
		if (tries === most) throw new Error(`a dead end: waited in vain for ${what}`);
		await act();
	}
}

export const putNewsAway = () => until("the news to close", () => !hasNews(), stepBack);

async function reach(path: Path) {
	const find = () => {
		const nodes = locate(path);
		if (nodes.length > 0 && !nodes.some(isInReach)) scrollIntoView(nodes[0]);
		return nodes.find(isInReach);
	};
	let node: Node | undefined;
	await until(
		`"${path}"`,
		() => (node = find()),
		() => (hasNews() ? stepBack() : wait()),
	);
	return node as Node;
}

export async function tap(...paths: Path[]) {
	for (const path of paths) await touch(await reach(path));
}

/** Taps the first, and then the others, if it is there. */
export async function tapIf(path: Path, ...then: Path[]) {
	await putNewsAway();
	if (!offers(path)) return false;
	await tap(path, ...then);
	return true;
}

/** Says yes, if it is asked. */
export const agree = () => tapIf("AlertPanel/btnConfirm");

export async function backTo(path: Path) {
	await until(`the way back to "${path}"`, () => offers(path), stepBack);
}

/** Back to where the bar shows, and by one of its tabs. */
export async function turnTo(tab: number) {
	await backTo(`DaohangPanel/btn${tab}`);
	await tap(`DaohangPanel/btn${tab}`);
	await putNewsAway();
}

export async function toTown() {
	await until(
		"the town",
		() => front()?.name === "MainUIPanel",
		() => (offers("DaohangPanel/btn1") ? tap("DaohangPanel/btn1") : stepBack()),
	);
}

/** From the editor or the first frame of a fight to its result, skipping where the game allows it. */
export async function fight(isOver = () => RESULTS.test(front()?.name ?? "")) {
	await until("a fight", () => isAt("CombatMainPanel") || isAt("BattleRtPanel") || isOver());
	if (isAt("CombatMainPanel")) {
		await tapIf("btnYJBZ");
		await tap("CombatMainPanel/btnBattle");
	}
	await until("a fight", () => isAt("BattleRtPanel") || isOver());
	const watch = () => (offers("BattleRtPanel/tiaoguo") ? tap("BattleRtPanel/tiaoguo") : wait(1500, 1));
	// Some wins lead straight back.
	await until("the fight's end", () => isOver() || !isAt("BattleRtPanel"), watch, LONGEST_FIGHT);
}

const inFront = () => Sight.panels.filter(({ name }) => !/^(Daohang|MainUI)Panel$/.test(name)).flatMap(shownBelow);
const reading = () => inFront().map(textOf).join();

/** Presses whatever says "claim" in sight, as long as that changes anything. */
export async function claimAll() {
	const dead = new Set<Node>();
	for (let claims = 0; claims < 40; claims++) {
		await putNewsAway();
		const buttons = inFront().filter((node) => CLAIMS.test(textOf(node)) && !dead.has(node) && isInReach(node));
		const button = buttons.find((node) => textOf(node).startsWith("一键")) ?? buttons.at(0);
		if (!button) return;
		const before = reading();
		await touch(button);
		if (!hasNews() && reading() === before) dead.add(button);
	}
}

/** Claims, then taps each red dot of the screen once, and claims what it leads to. */
export async function followDots() {
	await claimAll();
	const [screen, tried] = [front(), new Set<Node>()];
	for (let dots = 0; dots < 25 && screen?.isOpened; dots++) {
		const owners = dotsOf(screen)
			.map(ownerOf)
			.filter((node) => !tried.has(node));
		// What lies on a page comes before the tab that leads away from it.
		const owner = owners.find(({ name }) => !/^tab/.test(name)) ?? owners.at(0);
		if (!owner) return;
		tried.add(owner);
		if (!(await bringInReach(owner))) continue;
		await touch(owner);
		await claimAll();
		const isOverIt = () => front() !== screen && (front()?.zIndexPanel ?? 0) > ZIndexPanel.topuiLayer;
		await until("the window to close", () => !screen.isOpened || !isOverIt(), stepBack);
		if (front() !== screen) return;
	}
}

/** For a report: what a finger could tap. */
export function tappable() {
	const nodes = Sight.panels.flatMap(shownBelow).filter((node) => node.listensTo("touchend") && isInReach(node));
	return [...new Set(nodes.map(({ name }) => name))].join(" ");
}
