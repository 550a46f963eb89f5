import { Node, View } from "#engine";
import type { HuangJingTowerRecord } from "../../net/NetData";
import { TimeText } from "../../utils/TimeText";
import { GuajizhanbaoItemCom } from "../idleWindows/GuajizhanbaoItemCom";

export class DemonTowerWarReportCom extends View({ btnLast: Node, btnFast: Node, btnLowest: Node }) {
	show(records: readonly HuangJingTowerRecord[], replay: (kind: number) => void) {
		for (const [at, row] of [this.btnLast, this.btnFast, this.btnLowest].entries()) {
			const record = records.find(({ index }) => index === at + 1);
			row.active = !!record;
			if (!record) continue;
			const { index: kind, roleBase: winner, zhanli: power, time, useTime: seconds } = record;
			const measures = row === this.btnLowest ? { power } : { date: TimeText.toDate(time, "."), seconds };
			row.get("GuajizhanbaoItem", GuajizhanbaoItemCom).show({ kind, winner, replay: () => replay(kind), ...measures });
		}
	}
}
