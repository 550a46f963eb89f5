import { Label, Node, View } from "#engine";
import { List } from "../../../comCom/List";
import type { Script } from "../../../core/Script";
import { PanelManager } from "../../../manager/PanelManager";
import type { BuffStack } from "../../../module/battle/PlaybackData";
import { Role } from "../../../role/Role";
import { BuffRowCom } from "./BuffRowCom";
import { battleBuffItemCom, type Glimpse } from "./battleBuffItemCom";

const ROWS_APART = 50;
const NAMES_AFTER = 25;

export class battleBuffAllCom extends View({
	t1: Label,
	t2: Label,
	mycontent: List,
	defcontent: List,
	nodeBossView: Node,
	bossStand: Node,
	txtBossName: Label,
	nodeBossBuffs: BuffRowCom,
}) {
	bossBufList: readonly BuffStack[] = [];

	/** Adds the rows one by one, because adding all in one frame would make the fight behind them stutter. */
	async showTeams(script: Script, own: Glimpse[], foes: Glimpse[]) {
		for (let count = 0; count <= Math.max(own.length, foes.length); count++) {
			this.mycontent.setRows(own.slice(0, count), battleBuffItemCom);
			this.defcontent.setRows(foes.slice(0, count), battleBuffItemCom);
			await script.wait(ROWS_APART);
		}
	}

	/** Shows the names of both sides. A boss is shown in place of the foes' list. */
	showSides(ownName: string, name: string, boss?: Glimpse) {
		this.t1.string = this.t2.string = this.txtBossName.string = "";
		this.t2.node.active = this.defcontent.node.active = !boss;
		this.nodeBossView.active = !!boss;
		this.bossBufList = boss?.bufferDatas ?? [];
		this.nodeBossBuffs.show(this.bossBufList);
		this.bossStand.destroyAllChildren();
		// Wait, because the window's first frame already has enough to draw.
		this.after(NAMES_AFTER, () => {
			this.t1.string = ownName;
			(boss ? this.txtBossName : this.t2).string = name;
			if (boss) this.bossStand.addChild(Role.of(boss.data.body, { side: 1, scale: 0.9 }));
		});
	}

	openBossTip() {
		if (this.bossBufList.length > 0) PanelManager.show("BattleBuffTipPanel", { buffs: this.bossBufList });
	}

	override onDisable() {
		this.bossStand.destroyAllChildren();
	}
}
