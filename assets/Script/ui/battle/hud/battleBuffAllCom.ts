import { Label, Node, View } from "#engine";
import { List } from "../../../comCom/List";
import { PanelManager } from "../../../manager/PanelManager";
import type { BuffStack } from "../../../module/battle/PlaybackData";
import { Role } from "../../../role/Role";
import { BuffRowCom } from "./BuffRowCom";
import { battleBuffItemCom, type Glimpse } from "./battleBuffItemCom";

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

	showOwn(name: string, units: Glimpse[]) {
		this.t1.string = name;
		this.mycontent.setRows(units, battleBuffItemCom);
	}

	/** With `isBoss` the first of them stands there alone. */
	showFoes(name: string, units: Glimpse[], isBoss: boolean) {
		const boss = isBoss ? units.at(0) : undefined;
		this.t2.string = this.txtBossName.string = name;
		this.t2.node.active = this.defcontent.node.active = !boss;
		this.nodeBossView.active = !!boss;
		this.defcontent.setRows(boss ? [] : units, battleBuffItemCom);
		this.bossBufList = boss?.bufferDatas ?? [];
		this.nodeBossBuffs.show(this.bossBufList);
		this.bossStand.destroyAllChildren();
		if (boss) this.bossStand.addChild(Role.of(boss.data.body, { side: 1, scale: 0.9 }));
	}

	openBossTip() {
		if (this.bossBufList.length > 0) PanelManager.show("BattleBuffTipPanel", { buffs: this.bossBufList });
	}

	override onDisable() {
		this.bossStand.destroyAllChildren();
	}
}
