import { Button, Input, type Kit, RichText, Sprite, Stage, Toggle, timer } from "#engine";
import { Tap } from "../../core/Tap";
import { TouchHistory } from "../../core/TouchHistory";
import { MySoundManager } from "../../manager/MySoundManager";
import { PriceCom } from "../bag/PriceCom";
import { Panel } from "../component/Panel";
import { ButtonFace } from "./ButtonFace";
import { legible } from "./legible";
import { parts, shorthands } from "./parts";
import { fetchers, sources } from "./prefabFiles";
import { colors, styles } from "./styles";
import { tonedPicture } from "./tones";

/**
 * The components that prefabs can use. A prefab contains the name of the class, and the file must have the same name.
 */
const modules = import.meta.glob([
	"/assets/Script/**/*{Com,Comp,Item,PreConfig,Effect}.ts",
	"/assets/Script/core/{comps/RoundMoveComp2,ui/MyButton,ui/MyPanelConfig}.ts",
	"/assets/Script/comCom/{List,My*}.ts",
	"/assets/Script/ui/chat/RichTextEvent.ts",
	"/assets/Script/ui/danmu/danmucom.ts",
	"/assets/Script/ui/map/{GameMap,MapLayer}.ts",
	"!**/*.test.ts",
]);

/** In milliseconds: how often to check what has appeared where the player has tapped. */
const GLANCE = 50;

function renamed<Value>(files: Record<string, Value>, name: RegExp) {
	return Object.fromEntries(Object.entries(files).map(([file, value]) => [file.replace(name, "$1"), value]));
}

Tap.onUnread = (node, readableAt) => (node.getComponent(ButtonFace) ?? node.getComponent(Button))?.dimUntil(readableAt);
TouchHistory.targetAt = Input.targetAt;
Stage.scene.on("touchstart", TouchHistory.touchStarted, null, true);
Stage.scene.on("touchmove", TouchHistory.touchMoved, null, true);
Stage.scene.on("wheel", TouchHistory.wheelTurned, null, true);
timer.timerLoop(GLANCE, TouchHistory, () => Input.isHeld || TouchHistory.update());
Button.wrapClick = (button, click) => {
	const act = () => {
		// A tap on a grey button (`isShut`) costs nothing.
		const costsSomething = !button.getComponent(ButtonFace)?.isShut && (button.careful ?? PriceCom.isOn(button));
		if (costsSomething && !Tap.mayPay()) return;
		MySoundManager.playUISound("click");
		click();
	};
	Tap.run(button.node, act, { isQuick: button.quick || button instanceof Toggle });
};
RichText.adaptColor = legible;
Sprite.resolvePath = (path, node) => tonedPicture(path, Panel.getParentPanel(node)?.preUrl ?? "");

export const kit: Kit = {
	parts,
	shorthands,
	styles,
	colors,
	folders: { skin: "image/kit", icon: "image/icon" },
	resolvePath: tonedPicture,
	sources,
	fetchers,
	components: renamed(modules, /^.*\/(\w+)\.ts$/),
};
