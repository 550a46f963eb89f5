/*
 * Fills a prepared table of twenty attribute rows and the line about the guild skill of the hero's
 * job. Each key of LINES is the name of a row's node, and its value is the name of the attribute
 * in RoleAttr, so renaming a node means changing its key here.
 */
import { Label, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { HeroDynamic, HeroStatic } from "../../net/NetData";
import { RoleAttr } from "../../role/RoleAttr";
import { AttrText } from "../../utils/AttrText";
import { HeroText } from "../../utils/HeroText";
import { colors } from "../kit/styles";
import { attrOf } from "./ChangeListCom";

// biome-ignore format: a table
const LINES = {
	gongji: "ATK", fangyu: "DEF", shengmi: "HP", sudu: "SPEED",
	baoji: "BAOJI", baoshang: "BAOJI_HURT_RATE", kongzhi: "KONG_RATE", mingzhong: "JINGZHUN",
	zengshang: "HURT_RATE", zhiliao: "ZAOCHENG_HP_ADD_RATE", wushang: "PHY_HURT_ADD_RATE", fashang: "MAGIC_HURT_ADD_RATE",
	kangbao: "ANTI_BAOJI", renxing: "RENXING_RATE", kangkong: "MIANKONG_RATE", shanbi: "SHANBI",
	jianshang: "JIANSHANG_RATE", shouliao: "HP_ADD_RATE", wumian: "JIANSHANG_PHY_RATE", famian: "JIANSHANG_MAGIC_RATE",
} as const;

export class HeroAttrTipsCom extends View({ techJob: Label, techLv: Label }) {
	show({ attrs, techLv }: HeroDynamic, { job }: HeroStatic) {
		for (const [line, name] of Object.entries(LINES)) {
			// An attribute that the hero lacks gets the value 0, so its row stays in the table and
			// is merely drawn faint.
			const attr = { key: RoleAttr[name], value: attrOf(attrs, RoleAttr[name]) };
			const row = this.node.get(line);
			row.get("caption", Label).string = AttrText.name(attr);
			row.get("value", Label).string = AttrText.value(attr);
			row.get("value", Label).color = attr.value ? colors.hi : colors.faint;
		}
		// The job comes from the static data of the hero kind, the skill level from the hero's
		// dynamic data.
		this.techJob.string = `${LangManager.getLang("公会技能等级")}-${HeroText.getJobStr(job)}`;
		this.techLv.string = LangManager.getLangArg("Lv.{1}", [techLv]);
	}
}
