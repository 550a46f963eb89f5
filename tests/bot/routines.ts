// What the bot does on many screens.
import type { Node } from "#engine";
import { ZIndexPanel } from "../../assets/Script/configs/PanelDefine";
import { BattleData } from "../../assets/Script/ui/battle/BattleData";
import { ScreenStack } from "../../assets/Script/ui/component/ScreenStack";
import { CombatControl } from "../../assets/Script/ui/formation/CombatControl";
import { isInReach, shownBelow, textOf } from "../scenes/locate";
import { bringInReach, closePopups, stepBack, tap, tapIf, touch, until, wait } from "./actions";
import { dotsOf, front, hasPopup, isAt, isResult, offers, ownerOf } from "./observe";

const MAX_FIGHT = 1500;
const SKIP = "BattleRtPanel/right/跳过";
const watched = new Set<number>();
const CLAIMS = /^(一键领取|领取|点击领取|免费领取|立即签到|提交|点击开启)$/;

/**
 * Plays a fight from the formation editor or the start of the battle to its result. Only the first battle of each mode
 * is watched to the end; the others are skipped. Returns false if no hero is alive to fight.
 */
export async function fight(isOver: () => boolean = isResult) {
	await until("a fight", () => isAt("CombatMainPanel") || isAt("BattleRtPanel") || isOver());
	if (isAt("CombatMainPanel")) {
		await tapIf("btnYJBZ");
		if (CombatControl.lineUp.fighters.length === 0) return false;
		await tap("CombatMainPanel/btnBattle");
	}
	await until("a fight", () => isAt("BattleRtPanel") || isOver());
	const isNew = !watched.has(BattleData.type);
	watched.add(BattleData.type);
	const watch = () => (!isNew && offers(SKIP) ? tap(SKIP) : wait(1500, 1));
	// After some victories, there is no result screen.
	await until("the fight's end", () => isOver() || !isAt("BattleRtPanel"), watch, MAX_FIGHT);
	return true;
}

/** Whether the node is a tab. Tapping it would leave the page, so other nodes come first. */
const isTab = ({ name, parent }: Node) => /^tab/.test(name) || parent?.name === "strip";

const inFront = () =>
	ScreenStack.visiblePanels.filter(({ name }) => !/^(Daohang|MainUI)Panel$/.test(name)).flatMap(shownBelow);
const reading = () => inFront().map(textOf).join();

/** Taps all visible buttons that claim something, until none of them has an effect. */
export async function claimAll() {
	const dead = new Set<Node>();
	for (let claims = 0; claims < 40; claims++) {
		await closePopups();
		const buttons = inFront().filter((node) => CLAIMS.test(textOf(node)) && !dead.has(node) && isInReach(node));
		const button = buttons.find((node) => textOf(node).startsWith("一键")) ?? buttons.at(0);
		if (!button) return;
		const before = reading();
		await touch(button);
		if (!hasPopup() && reading() === before) dead.add(button);
	}
}

/** Claims the rewards on the screen, then taps each of its red dots once and claims the rewards behind it. */
export async function followDots() {
	await claimAll();
	const [screen, tried] = [front(), new Set<Node>()];
	for (let dots = 0; dots < 25 && screen?.isOpened; dots++) {
		const owners = dotsOf(screen)
			.map(ownerOf)
			.filter((node) => !tried.has(node));
		const owner = owners.find((node) => !isTab(node)) ?? owners.at(0);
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
