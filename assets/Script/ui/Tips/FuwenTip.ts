/*
 * Shows a rune in a tip whose content and buttons depend on whether a hero wears it. `show` makes
 * sure that the data is a `DataFuwen`, `onShow` fills the view from it, and the button methods act
 * on the same data. Two buttons have a double role: the getter `#worn` decides both their captions
 * and what they do, so these must change together.
 */
import { PanelId } from "../../configs/PanelDefine";
import { CHAOS_RUNE } from "../../configs/sharedNumbers";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { AttrText } from "../../utils/AttrText";
import { ItemDefine } from "../bag/ItemDefine";
import { DataFuwen, type GridData, type RuneArguments } from "../grid/GridData";
import { colors } from "../kit/styles";
import { AlertManege } from "./AlertManege";
import { FuwenTipsCom } from "./FuwenTipsCom";
import { GoodsTip } from "./Tip";
import { coloured, factText } from "./TipHeadCom";

export class FuwenTip extends GoodsTip {
	override preUrl = "Prefab/BagPanel/fuwenTipsPre";
	override view = FuwenTipsCom;
	override data = new DataFuwen();
	args?: RuneArguments;

	show(data: GridData, args?: RuneArguments) {
		// `onShow` needs the attributes, skills and refinement of a `DataFuwen`, so plain grid
		// data is converted first.
		Object.assign(this, { data: data instanceof DataFuwen ? data : new DataFuwen().setData(data), args }).open();
	}

	override onShow() {
		super.onShow();
		const { data, com } = this;
		const { attrs, skills, refine } = data;
		// An `opflag` of 0 doesn't make a rune useless. Flags that are set but lack this operation
		// do.
		const isUseless = data.opflag !== 0 && !ItemDefine.allows(data.opflag, ItemDefine.ITEM_OP_CZHU);
		// If `args` is given, even empty, it outweighs `isShowBtn`: the actions are then offered
		// just for a worn rune.
		const offersActions = this.args ? !!this.#worn : data.isShowBtn;

		this.head.showItem(data, data.score > 0 ? factText(LangManager.getLang("评分"), data.score) : "");
		// This must follow `showItem`. A refinement of 3 appends "+3" to the name, and 0 appends
		// nothing.
		if (data.id === CHAOS_RUNE && refine > 0) com.fwName.string = `${data.name}+${refine}`;
		// A rune in a list of possible rewards has no attributes or skills yet, only a description.
		com.nouseBox.active = isUseless || attrs.length + skills.length === 0;
		com.richtext.string = data.desc1 + data.desc2;
		com.baseBox.active = !isUseless && attrs.length > 0;
		com.atri1.string = attrs
			.map((attr) => `${AttrText.name(attr)}:${coloured(AttrText.value(attr), colors.good)}`)
			.join("   ");
		com.showSkills(isUseless ? [] : skills);
		// A rune whose `opflag` is 0 shows its attributes but no actions.
		com.downBox.active = com.skillBtn.active = offersActions && data.opflag !== 0 && !isUseless;
		com.btn3.string = this.#worn ? LangManager.getLang("替换") : LangManager.getLang("分解");
		com.btn4.string = this.#worn ? LangManager.getLang("卸下") : LangManager.getLang("穿戴");
	}

	hecheng() {
		this.leaveFor(PanelManager.openFuwenHecheng);
	}

	chongzhu() {
		// For a rune that isn't worn, slot -1 and hero 0 are passed on.
		const { slot = -1, heroId = 0, heroIndex = 0 } = this.#worn ?? {};
		this.leaveFor(() => PanelManager.call("FuwenRefreshPanel", "setData", this.data, slot, heroId, heroIndex));
	}

	fenjie() {
		const worn = this.#worn;
		// A worn rune is replaced here, matching the caption "替换". Otherwise the button breaks the
		// rune down, after a question.
		if (worn) return this.leaveFor(() => PanelManager.call("SelectFuwenPanel", "show", worn.slot));
		// These are read before the question, so the request names this rune even if `data`
		// changes before the player agrees.
		const { id, index } = this.data;
		AlertManege.confirm("分解此符文可获得一定数量的符文精华，请问是否分解？", [], () =>
			this.leaveFor(() => Msg.CG_FUWEN_FENJIE(id, index)),
		);
	}

	chuandai() {
		const worn = this.#worn;
		this.close();
		if (worn) Msg.CG_FUWEN_PUTOFF(worn.heroId, worn.heroIndex, worn.slot);
		else PanelManager.open(PanelId.heroes);
	}

	yulan() {
		this.leaveFor(() => PanelManager.show("ForgeWarspiritPanel"));
	}

	laiyuan() {
		this.showSources();
	}

	/**
	 * Gives the slot and the hero, skipping the first element of `args`, or undefined if `args` is
	 * missing or empty.
	 */
	get #worn() {
		if (!this.args?.length) return undefined;
		const [, slot, heroId, heroIndex] = this.args;
		return { slot, heroId, heroIndex };
	}
}
