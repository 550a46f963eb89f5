import { Button, Label, type Node, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { Msg } from "../../net/Msg";
import type { HfWishCupNet, YunYingFuncNet } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import type { Answer } from "../event/PageData";
import { GridType } from "../grid/Grid";
import { AlertManege } from "../Tips/AlertManege";

const MOST = 3;

/** The player chooses three items as his wish, and receives them at midnight. */
export class HefuXuyuanCom extends View({ wishes: List, wish: Button, made: Label }) {
	#picked: number[] = [];

	override onEnable() {
		this.#picked = [];
	}

	show(answer: Answer<"GC_ABS_HF_WISH_CUP_QUERY">, entry: YunYingFuncNet) {
		const [wishes, hasWished] = answer;
		const picked = hasWished ? wishes.filter(({ state }) => state > 0).map(({ id }) => id) : this.#picked;
		const draw = (node: Node, { id, item }: HfWishCupNet) => {
			node.get("items", ItemRowCom).show(item, (cell) => cell.setType(GridType.GRID_TYPE0));
			node.get("checkmark").active = node.get("tick").active = picked.includes(id);
			onClick(node, () => {
				if (hasWished) return;
				// A fourth choice replaces the first one.
				this.#picked = picked.includes(id) ? picked.filter((one) => one !== id) : [...picked, id].slice(-MOST);
				this.show(answer, entry);
			});
		};
		this.wishes.setRows(wishes, draw, ({ id }) => id);
		this.made.node.active = hasWished > 0;
		this.wish.node.active = !hasWished;
		this.wish.enabled = picked.length === MOST;
		onClick(this.wish.node, () => {
			const [first, second, third] = picked;
			const send = () => Msg.CG_ABS_HF_WISH_CUP_SELECT(entry.id, first, second, third);
			AlertManege.confirm("许下心愿后将不能更改，是否确定", [], send);
		});
	}
}
