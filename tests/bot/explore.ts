// Taps buttons just to see what they do, as players sometimes do.
import { type Node, ScrollView } from "#engine";
import { PriceCom } from "../../assets/Script/ui/bag/PriceCom";
import { Panel } from "../../assets/Script/ui/component/Panel";
import { ScreenStack } from "../../assets/Script/ui/component/ScreenStack";
import { Item } from "../../server/features/items/itemData";
import { isInReach, shownBelow, textOf } from "../scenes/locate";
import { closePopups, stepBack, touch, WAYS_OUT } from "./actions";
import { front, isAt } from "./observe";
import { fight } from "./routines";

/** In days: after this time, a button is tried again. */
const FORGOTTEN = 10;
/**
 * The bot doesn't try buttons with these words in their path, for example because they sell something or leave the
 * game.
 */
const PERILS = /confirm|determine|logout|switch|decompose|sell|reset|quit|exit|UserID|languages|copyBtn/i;
const PERILOUS_PANELS = /^(Alert|AccountSwitch|GoBackConfirmation|DisconnectPanel|Daohang)/;

/** For each button, the day on which it was last tapped. */
export type Tried = Record<string, number>;

const labelOf = (node: Node) => node.name || shownBelow(node).map(textOf).join("");
const keyOf = (node: Node) => `${Panel.getParentPanel(node)?.name}/${node.parent?.name}/${labelOf(node)}`;

const costsDiamonds = (node: Node) =>
	node.getComponentsInChildren(PriceCom).some(({ price }) => [price].flat().some((one) => one?.id === Item.diamonds));

export async function explore(day: number, tried: Tried, most: number, log: (button: string) => void) {
	const isNew = (node: Node) =>
		node.listensTo("touchend") &&
		!node.getComponent(ScrollView) &&
		!WAYS_OUT.test(node.name) &&
		!PERILS.test(keyOf(node)) &&
		day >= (tried[keyOf(node)] ?? -FORGOTTEN) + FORGOTTEN &&
		isInReach(node) &&
		!costsDiamonds(node);
	for (let taps = 0; taps < most; taps++) {
		await closePopups();
		const node = ScreenStack.visiblePanels
			.filter(({ name }) => !PERILOUS_PANELS.test(name))
			.flatMap(shownBelow)
			.findLast(isNew);
		if (!node) {
			if (front()?.name === "MainUIPanel") return;
			await stepBack();
			continue;
		}
		const key = keyOf(node);
		tried[key] = day;
		log(key);
		await touch(node);
		if (isAt("BattleRtPanel")) await fight();
	}
}
