import { Label, Node, Toggle, ToggleGroup, View } from "#engine";
import { CombatType } from "../../configs/CombatType";
import { PanelId } from "../../configs/PanelDefine";
import { MySoundManager, type Volumes } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Setting, SystemSettingManager } from "../../manager/SystemSettingManager";
import { Msg } from "../../net/Msg";
import { Action } from "../../role/Action";
import { Hero } from "../../role/Hero";
import { Slider } from "../kit/Slider";
import { toast } from "../Tips/toast";

/**
 * Played when a slider is released, so that the player hears the new volume. Music needs no sample: it plays anyway.
 */
const samples = [
	undefined,
	() => MySoundManager.playUISound("click"),
	() => MySoundManager.playHeroSound(Hero.roleBase.body, Action.Sound_Victory),
];

export class UserInfoSystemSettingPanelCom extends View({
	volumes: [Node],
	hidesVip: Toggle,
	blocksPrivateChat: Toggle,
	languages: ToggleGroup,
}) {
	override onEnable() {
		for (const [channel, row] of this.volumes.entries()) {
			const slider = row.get("slider", Slider);
			this.listen(slider.node, "slide", () =>
				SystemSettingManager.setVolumes(SystemSettingManager.volumes.with(channel, slider.value) as Volumes),
			);
			this.listen(slider.node, "change", () => {
				SystemSettingManager.saveVolumes();
				samples[channel]?.();
			});
		}
		for (const [box, setting] of this.#boxes)
			this.listen(box.node, "toggle", () => SystemSettingManager.turn(setting, box.isChecked));
		this.watch(SystemSettingManager.changed, () => this.#draw());
	}

	get #boxes() {
		return (["hidesVip", "blocksPrivateChat"] as const).map((name) => [this[name], Setting[name]] as const);
	}

	#draw() {
		for (const [channel, row] of this.volumes.entries()) {
			const volume = SystemSettingManager.volumes[channel];
			row.get("slider", Slider).value = volume;
			row.get("share", Label).string = Math.round(volume * 100);
			row.get("sign").grey = volume === 0;
		}
		for (const [box, setting] of this.#boxes) box.isChecked = SystemSettingManager.has(setting);
	}

	/** Selects Chinese again, because there is no Japanese translation. */
	chooseLanguage() {
		this.languages.index = 0;
		toast("暂无日文语言包");
	}

	openReferral() {
		PanelManager.open(PanelId.referral);
	}

	openGiftCode() {
		PanelManager.show("GiftPackExchangePanel");
	}

	replayPrologue() {
		Msg.CG_COMBAT_BEGIN("", CombatType.prologue);
	}
}
