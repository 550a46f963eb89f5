// What the bot sees on the screen.
import type { Node } from "#engine";
import { BagData } from "../../assets/Script/ui/bag/BagData";
import { Panel } from "../../assets/Script/ui/component/Panel";
import { ScreenStack } from "../../assets/Script/ui/component/ScreenStack";
import { isInReach, locate, shownBelow } from "../scenes/locate";
import type { Path } from "../scenes/Scene";

const RESULTS = /^(Battle.*(End|Win)|JWSYBattleEnd)/;
/** Windows that only inform the player, so the bot closes them. */
const NEWS =
	/^(RewardCommon|RoleLvUp|Guajiup|GuajiSaodangReward|WelfareDay|Hero(Show|Breakthrough|GetNewSkills|UpgradeStar)|Unseal(Reward)|DragonUpgrade|Alertwangzhe|wangzheFinish|BraveManTriedMopUp|yjRewardall|guideSpeakPrompt|\w+GuidePanel)/;
const DOT = /hongdian|^(dot|mark)$|red(dot|point)/i;

/** Returns the front panel that blocks touches, without the navigation bar. */
export const front = () =>
	ScreenStack.visiblePanels.findLast((panel) => panel.isBlockInputEvents && panel.name !== "DaohangPanel");
export const isAt = (name: string) => ScreenStack.visiblePanels.some((panel) => panel.name === name);
export const shows = (path: Path) => locate(path).length > 0;
export const offers = (path: Path) => locate(path).some(isInReach);

/** How many of an item the player has. */
export const held = (id: number) => BagData.getAmount(id);

export const isResult = () => RESULTS.test(front()?.name ?? "");
export const hasPopup = () => NEWS.test(front()?.name ?? "") || isResult();

export const dotsOf = (root: Node) => shownBelow(root).filter(({ name }) => DOT.test(name));
export const hasDot = (path: Path) => locate(path).some((node) => dotsOf(node).length > 0);

/** Returns the node to tap for a red dot, which is usually a parent of the dot. */
export function ownerOf(node: Node): Node {
	return node.listensTo("touchend") || !node.parent || node.parent instanceof Panel ? node : ownerOf(node.parent);
}

/** Returns the names of everything that can be tapped, for a report. */
export function tappable() {
	const nodes = ScreenStack.visiblePanels
		.flatMap(shownBelow)
		.filter((node) => node.listensTo("touchend") && isInReach(node));
	return [...new Set(nodes.map(({ name }) => name))].join(" ");
}
