import { Button, Input, type Kit, RichText, Sprite, Toggle } from "#engine";
import { Tap } from "../../core/Tap";
import { MySoundManager } from "../../manager/MySoundManager";
import { Panel } from "../component/Panel";
import { legible } from "./legible";
import { parts, shorthands } from "./parts";
import { fetchers, sources } from "./prefabFiles";
import { colors, styles } from "./styles";
import { tonedPicture } from "./tones";

/** A prefab names a component by its class; the class stands in a file of that name with one of these endings. */
const modules = import.meta.glob([
	"/assets/Script/**/*{Com,Comp,Item,PreConfig,Effect}.ts",
	"/assets/Script/core/{comps/RoundMoveComp2,ui/MyButton,ui/MyPanelConfig}.ts",
	"/assets/Script/comCom/{List,My*}.ts",
	"/assets/Script/ui/chat/RichTextEvent.ts",
	"/assets/Script/ui/danmu/danmucom.ts",
	"/assets/Script/ui/map/{GameMap,MapLayer}.ts",
	"!**/*.test.ts",
]);

function renamed<Value>(files: Record<string, Value>, name: RegExp) {
	return Object.fromEntries(Object.entries(files).map(([file, value]) => [file.replace(name, "$1"), value]));
}

Tap.finger = () => Input.finger;
Button.around = (button, click) => {
	const act = () => {
		MySoundManager.playUISound("click");
		click();
	};
	Tap.run(button.node, act, { isQuick: button.quick || button instanceof Toggle, shownAt: button.shownAt });
};
RichText.adaptColor = legible;
Sprite.adaptPath = (path, node) => tonedPicture(path, Panel.getParentPanel(node)?.preUrl ?? "");

export const kit: Kit = {
	parts,
	shorthands,
	styles,
	colors,
	folders: { skin: "image/kit", icon: "image/icon" },
	adaptPath: tonedPicture,
	sources,
	fetchers,
	components: renamed(modules, /^.*\/(\w+)\.ts$/),
};
