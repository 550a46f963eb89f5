/*
 * Lets the player pick one kind of hero fragment and a number of them to decompose. Only the id is
 * stored; the fragment itself is looked up in the bag each time, so its count is current. `#draw`
 * rebuilds the list, sets the range of the stepper and ends in `preview`, which asks the server
 * for the returns and sets the fire.
 */
import { type Node, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { Tap } from "../../core/Tap";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import { BagData } from "../bag/BagData";
import { ItemDefine } from "../bag/ItemDefine";
import { Grid, GridType } from "../grid/Grid";
import type { GridData } from "../grid/GridData";
import { Stepper } from "../kit/Stepper";
import { AlertManege } from "../Tips/AlertManege";
import { toast } from "../Tips/toast";
import { Decompose } from "./HeroPalaceControl";
import { SoulFireCom } from "./SoulFireCom";

export class ShardDecomposeCom extends View({ fire: SoulFireCom, list: List, count: Stepper }) {
	#id = 0;

	begin() {
		this.#id = 0;
		this.list.tmpClass = Grid;
		this.watch(BagData.changed, this.#draw);
	}

	chooseAll() {
		this.count.value = this.count.max;
		this.preview();
	}

	preview() {
		const [fragment, { value }] = [this.#fragment, this.count];
		if (!fragment) return this.fire.show(LangManager.getLang("请选择碎片"), 0);
		Tap.detached(() => Msg.CG_HERO_CHIP_FENJIE(Decompose.preview, [fragment.id], [value]));
		// The fire's level is the chosen share of the stock: 30 of 120 fragments give 0.25.
		this.fire.show(LangManager.getLang(fragment.name), value / fragment.cnt);
	}

	decompose() {
		// The fragment and number are read before the question is asked, so the request matches
		// what the player confirmed.
		const [fragment, { value }] = [this.#fragment, this.count];
		if (!fragment) return toast("请选择碎片");
		AlertManege.confirm("确定分解{1}个{2}吗？", [value, LangManager.getLang(fragment.name)], () =>
			Msg.CG_HERO_CHIP_FENJIE(Decompose.do, [fragment.id], [value]),
		);
	}

	/**
	 * Undefined while nothing is selected, or once the bag has no entry for the chosen id.
	 */
	get #fragment() {
		return BagData.getGridDataByID(this.#id);
	}

	readonly #draw = () => {
		const fragments = BagData.getDatasByType(ItemDefine.MAINTYPE_ITEM, ItemDefine.ITEM_SUBTYPE_SUIPIAN);
		this.list.setRows(fragments, this.#drawCell, ({ id }) => id);
		// With 120 fragments the range is 1 to 120; without a selection it is 0 to 0. It has to be
		// set before `preview` reads the value.
		this.count.min = this.#fragment ? 1 : 0;
		this.count.max = this.#fragment?.cnt ?? 0;
		this.preview();
	};

	readonly #drawCell = (row: Node, fragment: GridData) => {
		const cell = (row as Grid).setType(GridType.GRID_TYPE0).setData(fragment);
		cell.gridCom.selectedKuang(fragment.id === this.#id);
		onClick(cell, () => {
			// Another tap on the selected kind keeps the number already set.
			if (fragment.id === this.#id) return;
			this.#id = fragment.id;
			// Drops the number chosen for the previous kind before `#draw` sets the new range.
			this.count.value = 0;
			this.#draw();
			this.fire.feed(fragment.getIconUrl(), cell);
		});
	};
}
