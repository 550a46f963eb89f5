import { Label, Node, ProgressBar, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { HuangJingTowerThreeRank } from "../../net/NetData";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { CountdownCom } from "../kit/CountdownCom";
import { DemonTowerItemCom, type Storey } from "./DemonTowerItemCom";
import type { TowerPage } from "./TowerData";
import { topOf } from "./TowerRules";

/** The clouds move by this share of the tower's movement. */
const PARALLAX = 0.3;
const CLOUDS_HIGH = 720;
const WAY_BACK = 0.5;

function drawClimber(row: Node, climber?: HuangJingTowerThreeRank) {
	row.get("head").opacity = climber ? 255 : 0;
	if (climber) row.get("head", PlayerHeadCom).show({ ...climber.roleBase, lv: undefined });
	row.get("nick", Label).string = climber?.roleBase.name ?? LangManager.getLang("虚位以待");
	row.get("floor", Label).string = climber ? LangManager.getLangArg("第{1}层", [climber.lv]) : "";
}

export class DemonTowerCom extends View({
	list: List,
	clouds: Node,
	btnCurrent: Node,
	best: Node,
	btnReward: Node,
	reached: Label,
	climbed: ProgressBar,
	stamina: ProgressBar,
	staminaText: Label,
	staminaTime: CountdownCom,
}) {
	/** The index of the row with the next floor. Row 0 is the roof. */
	#current?: number;

	/** Makes the next `show` scroll to the next floor. */
	forgetPlace() {
		this.#current = undefined;
	}

	show(page?: TowerPage, sweepsLeft = 0) {
		if (!page) return;
		const { next, floors, best, stamina, mostStamina } = page;
		const storeys = floors.map((floor): Storey => ({ floor, next, sweepsLeft })).reverse();
		const current = storeys.findIndex(({ floor }) => floor.lv === next) + 1;
		const hasMoved = current !== this.#current;
		this.#current = current;
		this.list.setRows(["roof", ...storeys, "gate"] as const, DemonTowerItemCom, (row) =>
			typeof row === "string" ? row : row.floor.lv,
		);
		if (hasMoved) this.#rest(0);

		for (const [at, row] of this.best.children.entries()) drawClimber(row, best[at]);
		this.btnReward.get("hongdian").active = page.hasReward;
		const top = topOf(floors);
		this.reached.string = `${next - 1}/${top}`;
		this.climbed.progress = (next - 1) / top;
		this.stamina.progress = stamina / mostStamina;
		this.staminaText.string = `${stamina}/${mostStamina}`;
		if (stamina >= mostStamina) return this.staminaTime.stop("体力已满");
		this.staminaTime.show(page.toNextStamina, {
			text: "{1}后恢复1点",
			onEnd: () => Msg.CG_HUANGJINGTOWER_QUERY(),
		});
	}

	toCurrent() {
		this.#rest(WAY_BACK);
	}

	override update() {
		this.clouds.y = ((this.list.scrollView.offset * PARALLAX) % CLOUDS_HIGH) - CLOUDS_HIGH / 2;
		this.btnCurrent.active = this.#current !== undefined && !this.list.rowAt(this.#current);
	}

	#rest(seconds: number) {
		const storey = this.list.content.height / (this.list.numItems ?? 1);
		this.list.scrollTo(this.#current ?? 0, seconds, -1.5 * storey);
	}
}
