// Result panels that don't start the next battle.
import { ItemId } from "../../configs/ItemId";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import type { ItemData } from "../../net/NetData";
import { ChatData, ChatType } from "../chat/ChatData";
import { BattleEndbasePanel } from "./BattleEndbasePanel";
import { BattleEndCom } from "./BattleEndCom";
import { type AfterFight, BattleEndData, type BossDamage } from "./BattleEndData";
import { BattleJJCEndCom } from "./BattleJJCEndCom";
import { BattleJJCzhanshenEndCom } from "./BattleJJCzhanshenEndCom";
import { BattleWinCommonCom } from "./BattleWinCommonCom";
import { BattleWinType7PanelCom } from "./BattleWinType7PanelCom";
import { BattleWinType14Com } from "./BattleWinType14Com";
import { BattleWinType20Com } from "./BattleWinType20Com";
import { JWSYBattleEndCom } from "./JWSYBattleEndCom";
import { isWon } from "./ResultRules";

export class BattleJJCEndPanel extends BattleEndbasePanel {
	override preUrl = "Prefab/Battle/BattleJJCEndPre";
	override view = BattleJJCEndCom;
	afterFight?: AfterFight;

	protected override get rewards() {
		return this.afterFight?.items ?? this.data.items;
	}

	protected override get isDoubled() {
		return !!this.afterFight?.double;
	}

	protected override showData() {
		this.com.show(this.data, this.afterFight);
	}

	toLeague() {
		if (!this.isReady) return;
		PanelManager.preset("guanjunPanel", { direction_enter: true });
		this.leave(() => PanelManager.openJingjiGuanjun());
	}

	/** Closes the panel. If the player has watched the fight, the screen of the champion league opens. */
	sure() {
		if (this.hasScene) this.toLeague();
		else this.confirm();
	}
}

/**
 * The result of a fight in the ladder. If the new ranks arrive after the panel has opened, it opens again with them.
 */
export class BattleTianTiEndPanel extends BattleJJCEndPanel {
	override onShow() {
		this.afterFight = BattleEndData.ladder;
		super.onShow();
		this.watch(BattleEndData.changed, () => {
			if (this.afterFight !== BattleEndData.ladder && BattleEndData.ladder && this.state !== "closing") this.open();
		});
	}
}

export class BattleJJCzhanshenEndPanel extends BattleEndbasePanel {
	override preUrl = "Prefab/Battle/BattleJJCzhanshenEndPre";
	override view = BattleJJCzhanshenEndCom;
	protected override lastTime = 8;

	protected override showData() {
		if (isWon(this.data)) this.com.show(this.data);
	}
}

export class BattleWinType7Panel extends BattleEndbasePanel {
	override preUrl = "Prefab/Battle/BattleWinType7Pre";
	override view = BattleWinType7PanelCom;
	protected override lastTime = 10;

	protected override showData() {
		this.com.show(this.data);
	}
}

export class BattleWinCommonPanel extends BattleEndbasePanel {
	override preUrl = "Prefab/Battle/BattleWinCommonPre";
	override view = BattleWinCommonCom;
	protected override lastTime = 5;
	protected override alwaysWins = true;
	/** Whether the player has got the rewards without a fight (a sweep). */
	isSaodang = false;
	sweptHurt = 0;

	/**
	 * Guild coins and gold have lines of their own. They are only in the row of rewards if there is nothing else, so
	 * that the row isn't empty.
	 */
	protected override get rewards() {
		const others = this.data.items.filter(({ id }) => id !== ItemId.guildCoins && id !== ItemId.gold);
		return others.length > 0 ? others : this.data.items;
	}

	protected override showData() {
		this.com.show(this.data, this.isSaodang ? this.sweptHurt : undefined);
	}
}

export class BattleGuildEndPanel extends BattleEndbasePanel {
	override preUrl = "Prefab/Battle/BattleGuildEndPre";
	override view = BattleEndCom;
	protected override lastTime = 10;
}

export class BattleWinType14Panel extends BattleEndbasePanel {
	override preUrl = "Prefab/Battle/BattleWinType14Pre";
	override view = BattleWinType14Com;

	protected override showData() {
		this.com.show(this.data);
	}

	override replay() {
		if (this.isReady) this.watchReplay(BattleEndData.videoUuid);
	}

	share(_touch: unknown, channel: "UNION" | "WORLD" | "MIDDLE") {
		const { type, target } = this.data;
		ChatData.battleShare(ChatType[channel], type, isWon(this.data), LangManager.getLang("切磋"), target.name);
		this.com.unfold();
	}
}

export class JWSYBattleEndPanel extends BattleEndbasePanel {
	override preUrl = "Prefab/Battle/JWSYBattleEndPre";
	override view = JWSYBattleEndCom;
	protected override lastTime = 5;
	protected override alwaysWins = true;
	/** All rewards that the player has got in this climb of the abyss. */
	items: ItemData[] = [];

	protected override get rewards() {
		return this.items;
	}

	protected override showData() {
		this.com.show(this.data);
	}
}

export class BattleWinType20Panel extends BattleEndbasePanel {
	override preUrl = "Prefab/Battle/BattleWinType20Pre";
	override view = BattleWinType20Com;
	protected override lastTime = 5;
	protected override alwaysWins = true;
	damage: BossDamage = { rank: 0, hurt: 0, dayHurt: 0, nextHurt: 0 };

	/** Hides the usual mark for doubled rewards, because this panel has its own one, which says "three times". */
	protected override get isDoubled() {
		return false;
	}

	protected override showData() {
		this.com.show(this.data, this.damage);
	}
}
