import { Component, Label } from "#engine";
import { List } from "../../comCom/List";
import type { CombatFinishData } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { BattleTongjiItemCom } from "./BattleTongjiItemCom";
import { isAttacker, isDragon, isWon } from "./ResultRules";

/** The names of the nodes in the winner's column, then of those in the loser's. */
const columns = [
	{ name: "myTxt", level: "my_dengji", power: "my_zhanli", list: "wincontent", dragon: "winMoshou" },
	{ name: "targetTxt", level: "target_dengji", power: "target_zhanli", list: "rosecontent", dragon: "roseMoshow" },
];

export class BattleTongjiCom extends Component {
	show(finish: CombatFinishData) {
		const { self, target, result: all } = finish;
		// `isWon` is about the defender if this client's player was the defender, and otherwise about the attacker.
		const attackerWon = isWon(finish) !== (target.uuid === Hero.uuid);
		const { node } = this;
		for (const [at, column] of columns.entries()) {
			const attacks = attackerWon === (at === 0);
			const player = attacks ? self : target;
			const rows = all.filter((unit) => isAttacker(unit) === attacks).map((unit) => ({ unit, all }));
			const dragon = rows.find(({ unit }) => isDragon(unit));
			const heroes = rows.filter((row) => row !== dragon);
			node.get(column.name, Label).string = player.name;
			node.get(column.level, Label).string = player.lv;
			node.get(column.power, Label).string = player.zhandouli;
			node.get(column.list, List).setRows(heroes, BattleTongjiItemCom);
			node.get(column.dragon).active = !!dragon;
			if (dragon) node.get(column.dragon, BattleTongjiItemCom).show(dragon);
		}
	}
}
