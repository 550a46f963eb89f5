import { Button, Label, View } from "#engine";
import { List } from "../../comCom/List";
import { ItemId } from "../../configs/ItemId";
import { REVIVED_AT_ONCE } from "../../configs/sharedNumbers";
import { MySoundManager } from "../../manager/MySoundManager";
import { Msg } from "../../net/Msg";
import type { HeroSimple } from "../../net/NetData";
import { PriceCom } from "../bag/PriceCom";
import { spend } from "../bag/spend";
import { TipsPanel } from "../component/TipsPanel";
import { HeroGrid } from "../grid/HeroGrid";
import { heroCells } from "../HeroListPanel/HeroListCom";
import { toast } from "../Tips/toast";
import { BraveManTriedControl as trial } from "./BraveManTriedControl";

const REVIVE = 1;

const fallen = () => trial.fallen.sort((a, b) => b.zhandouli - a.zhandouli);
const price = () => ({ id: ItemId.diamonds, cnt: trial.revival.needNumber });

export class HeroResurrectionPanel extends TipsPanel {
	override preUrl = "Prefab/MaoxianPanel/HeroResurrectionPre";
	override view = View({ list: List, times: Label, chosen: Label, cost: PriceCom, btnRevive: Button });
	#chosen = new Set<string>();
	/** The `uuid`s of the heroes whose revival was requested last. */
	#rising: string[] = [];

	override onShow() {
		super.onShow();
		this.com.list.tmpClass = HeroGrid;
		this.#rising = [];
		// Select as many heroes as possible, because a revival costs the same for one as for several.
		const strongest = fallen().slice(0, REVIVED_AT_ONCE);
		this.#chosen = new Set(strongest.map(({ uuid }) => uuid));
		this.watch(trial.changed, () => this.#draw());
	}

	revive() {
		const uuids = [...this.#chosen];
		spend(price(), () => {
			this.#rising = uuids;
			this.#chosen.clear();
			this.#draw();
			Msg.CG_DRILL_OPER_HP(REVIVE, uuids.join(","));
		});
	}

	#toggle({ uuid }: HeroSimple) {
		if (!this.#chosen.delete(uuid)) {
			if (this.#chosen.size === REVIVED_AT_ONCE) return toast("选择英雄复活，每次最多可选择6个");
			this.#chosen.add(uuid);
		}
		this.#draw();
	}

	#draw() {
		const { list, times, chosen, cost, btnRevive } = this.com;
		const { resurrectionNumber: left, maxResurrectionNumber: most } = trial.revival;
		const heroes = fallen();
		if (this.#rising.length > 0 && !heroes.some(({ uuid }) => this.#rising.includes(uuid))) {
			MySoundManager.playUISound("heroIn");
			toast("复活成功");
			return this.close();
		}
		const mark = (cell: HeroGrid, { uuid }: HeroSimple) => {
			const isChosen = this.#chosen.has(uuid);
			cell.selectKuang = true;
			cell.selected(isChosen);
			// Call `lock` before `setGray`, because `lock` also changes the grey look.
			cell.gridCom.lock(false);
			cell.setGray(!isChosen);
		};
		list.setRows(heroes, heroCells({ mark, onTap: (hero) => this.#toggle(hero) }), ({ uuid }) => uuid);
		times.string = `${left}/${most}`;
		chosen.string = `${this.#chosen.size}/${REVIVED_AT_ONCE}`;
		cost.price = price();
		cost.node.active = left > 0;
		btnRevive.enabled = left > 0 && this.#chosen.size > 0;
	}
}
