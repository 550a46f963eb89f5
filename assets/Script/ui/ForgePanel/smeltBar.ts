import { Label, type ProgressBar } from "#engine";
import { ForgeControl } from "./ForgeControl";

/** Shows the smelt value, which failed merges of runes increase. Returns whether it is enough for the prize. */
export function drawSmelt(bar: ProgressBar) {
	const { smelt, smeltNeed } = ForgeControl;
	bar.progress = smeltNeed > 0 ? Math.min(1, smelt / smeltNeed) : 0;
	bar.node.get("label", Label).string = smeltNeed > 0 ? `${smelt}/${smeltNeed}` : "";
	return smeltNeed > 0 && smelt >= smeltNeed;
}
