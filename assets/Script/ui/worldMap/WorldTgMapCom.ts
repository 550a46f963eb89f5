import { assign, Label, Node, RichText, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { BattleWorldMap } from "../../net/NetData";
import { colors } from "../kit/styles";
import { isCleared } from "./WorldMapData";

const looks = {
	cleared: { words: "已通关", color: colors.good, line: "image/common/map_Text_YiTongGuan" },
	open: { words: "未通关", color: colors.bad, line: "image/common/map_Text_weiiTongGuan" },
};

export class WorldTgMapCom extends View({
	t1: Label,
	t2: RichText,
	t3: Label,
	minMap: Sprite,
	xiantiao: Sprite,
	go: Node,
}) {
	show(chapter: BattleWorldMap) {
		const { words, color, line } = looks[isCleared(chapter) ? "cleared" : "open"];
		this.t1.string = chapter.mapName;
		this.t2.string = chapter.story;
		this.minMap.path = `image/com/map/${chapter.mapBg}`;
		assign(this.t3, { string: LangManager.getLang(words), color });
		this.xiantiao.path = line;
	}
}
