import { Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import type { RoleSystemNet } from "../../net/NetData";
import { linkButton } from "../comPrefab/linkButton";
import { TipsPanel } from "../component/TipsPanel";
import { doubleDays, eventPicture, weekdayName, weekdayNow } from "./week";

/** Shows which game mode pays double on each weekday. Today's mode is selected at first. */
export class WelfareDayPanel extends TipsPanel {
	override preUrl = "Prefab/tasks/WelfareDayPre";
	override view = View({ days: Node, showpiece: Sprite, headline: Label, about: Label, go: Node });
	#tapped?: number;

	override onShow() {
		super.onShow();
		this.#tapped = undefined;
		this.watch(RoleSystemDefiine.changed, () => this.#draw());
	}

	#choose(day: number) {
		this.#tapped = day;
		this.#draw();
	}

	#draw() {
		const [systems, chosen] = [doubleDays(), this.#tapped ?? weekdayNow()];
		for (const [i, card] of this.com.days.children.entries()) {
			card.active = i < systems.length;
			if (!card.active) continue;
			const { doubleDay, dobule, name } = systems[i];
			card.get("weekday", Label).string = weekdayName(doubleDay);
			card.get("picture", Sprite).path = eventPicture(doubleDay);
			card.get("systemName", Label).string = LangManager.getLang(name);
			card.get("today").active = dobule > 0;
			card.get("checkmark").active = doubleDay === chosen;
			onClick(card, () => this.#choose(doubleDay));
			if (doubleDay === chosen) this.#feature(systems[i]);
		}
	}

	#feature({ id, name, doubleDay, doubleDesc, dobule, panelID }: RoleSystemNet) {
		const { showpiece, headline, about, go } = this.com;
		const day = dobule > 0 ? LangManager.getLang("今天") : weekdayName(doubleDay);
		showpiece.path = eventPicture(doubleDay);
		headline.string = LangManager.getLangArg("{1}：{2}双倍", [day, LangManager.getLang(name)]);
		about.string = doubleDesc;
		linkButton(go, panelID);
		onClick(go, () => {
			if (!RoleSystemDefiine.isOpen(id) || !PanelManager.mayOpen(panelID)) return;
			this.close();
			PanelManager.open(panelID);
		});
	}
}
