import { Label, Node, ProgressBar, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { ItemId } from "../../configs/ItemId";
import { LOWEST_RUNE } from "../../configs/sharedNumbers";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { AttrText } from "../../utils/AttrText";
import { FuwenData } from "../bag/FuwenData";
import { PriceCom } from "../bag/PriceCom";
import { partWith } from "../bag/partWith";
import { spend } from "../bag/spend";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { fly } from "../component/fly";
import { GridCom } from "../grid/GridCom";
import { itemIcon } from "../grid/GridData";
import { GridLogic } from "../grid/GridLogic";
import { CenterBroadcast } from "../Tips/CenterBroadcast";
import { toast } from "../Tips/toast";
import { addressOf, ForgeControl, forgeAttempted, type PlacedRune } from "./ForgeControl";
import { NamePlateCom } from "./NamePlateCom";
import { drawSmelt } from "./smeltBar";

const indexOf = (rune: PlacedRune) => addressOf(rune)[1];

/** The forge's page "符文合成", which merges up to five runes of a kind. */
export class ForgeRuneSynthesisPanelCom extends View({
	places: [Node],
	plate: NamePlateCom,
	product: ItemRowCom,
	unknown: Node,
	outlook: Node,
	invitation: Node,
	productName: Label,
	promise: Label,
	ranges: [Node],
	smeltBar: ProgressBar,
	prize: ItemRowCom,
	btnExchange: Node,
	btnMerge: PriceCom,
}) {
	#picked: PlacedRune[] = [];
	readonly openRefining = () => PanelManager.show("ForgeRuneRefinePanel");
	readonly openSkills = () => PanelManager.show("ForgeWarspiritPanel");
	readonly openExchange = () => PanelManager.show("LingliRewardPanel");

	/** The chance, price and product of the merge. Undefined until runes are picked and the server has answered. */
	get #terms() {
		return this.#picked.length > 0 ? ForgeControl.merge : undefined;
	}

	override onEnable() {
		for (const place of this.places) onClick(place, () => this.#openPicker());
		this.selectRuneOver([]);
		Msg.CG_FUWEN_EXCHANGE_QUERY();
		this.watch(ForgeControl.changed, this.#draw);
		this.own(forgeAttempted.watch(() => this.#clearAnvil()));
		this.own(FuwenData.changed.watch(() => this.#dropLostRunes()));
	}

	selectRuneOver(runes: PlacedRune[]) {
		this.#picked = runes;
		ForgeControl.set({ merge: undefined });
		// Send the request without runes, too, because its answer also has the smelt value and how much the prize needs.
		Msg.CG_FUWEN_HECHENG_QUERY(runes.at(0)?.fuwen.id ?? LOWEST_RUNE, runes.length);
	}

	merge() {
		const terms = this.#terms;
		if (!terms?.chance) return CenterBroadcast.show(terms?.hint ?? LangManager.getLang("请选择符文"));
		const runes = this.#picked;
		const forge = () => {
			if (runes !== this.#picked) return;
			Msg.CG_FUWEN_HECHENG(runes.map(indexOf));
			for (const [i, { fuwen }] of runes.entries())
				fly(this, { picture: itemIcon(fuwen.icon), from: this.places[i], to: this.product.node, size: 80, time: 300 });
		};
		const things = runes.map(({ fuwen }) => fuwen);
		spend({ id: ItemId.gold, cnt: terms.gold }, () =>
			partWith(things, "其中有{1}个紫色或更高品质的符文，确定合成吗？", forge),
		);
	}

	#openPicker() {
		PanelManager.show("ForgeRuneSelectPanel", {
			isRuneRefine: false,
			selectRuneArray: this.#picked,
			selectRuneOver: (runes) => this.selectRuneOver(runes),
		});
	}

	#clearAnvil() {
		if (ForgeControl.lastResult === "fizzle") toast("合成失败，熔炼值+{1}", [ForgeControl.smeltGained]);
		// `#dropLostRunes` may have removed the used runes already.
		if (this.#picked.length > 0) this.selectRuneOver([]);
	}

	#dropLostRunes() {
		const left = this.#picked.filter((rune) => FuwenData.pieces.get(indexOf(rune))?.id === rune.fuwen.id);
		if (left.length < this.#picked.length) this.selectRuneOver(left);
	}

	readonly #draw = () => {
		const terms = this.#terms;
		for (const [i, place] of this.places.entries()) {
			const rune = this.#picked.at(i);
			place.get("cell", GridCom).gridData = rune && GridLogic.create(rune.fuwen);
			place.get("add").active = !rune;
		}
		this.product.show(terms ? [terms.product] : []);
		this.unknown.active = this.invitation.active = !terms;
		this.outlook.active = this.btnMerge.num.node.active = this.btnMerge.icon.node.active = !!terms;
		this.btnMerge.price = terms && { id: ItemId.gold, cnt: terms.gold };
		this.prize.show(ForgeControl.smeltPrize ? [ForgeControl.smeltPrize] : []);
		this.btnExchange.get("hongdian").active = drawSmelt(this.smeltBar);
		if (!terms)
			return this.plate.show(LangManager.getLang("符文合成"), LangManager.getLang("多放几个符文，看看成功率"));

		this.plate.show(LangManager.getLangArg("成功率 {1}%", [terms.chance]), terms.hint);
		this.productName.string = terms.product.name;
		this.promise.string = terms.promise;
		for (const [i, row] of this.ranges.entries()) {
			const [lowest, highest] = [terms.lowest.at(i), terms.highest.at(i)];
			row.active = !!lowest;
			if (!lowest || !highest) continue;
			row.get("caption", Label).string = AttrText.name(lowest);
			row.get("value", Label).string = `${AttrText.value(lowest)}~${AttrText.value(highest)}`;
		}
	};
}
