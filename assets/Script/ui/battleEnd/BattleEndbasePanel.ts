import { Assets } from "#engine";
import { Comopen } from "../../Comopen";
import { Script } from "../../core/Script";
import { PanelManager } from "../../manager/PanelManager";
import { UIManager } from "../../manager/UIManager";
import { Msg } from "../../net/Msg";
import { CombatFinishData } from "../../net/NetData";
import { Countdown } from "../../utils/Countdown";
import { BattleData } from "../battle/BattleData";
import { exitBattle, exitBattleIn } from "../battle/battleEnd";
import { goBack } from "../battle/modes";
import { EffectType } from "../component/PanelEffect";
import { type Fixture, ScreenStack } from "../component/ScreenStack";
import { TipsPanel } from "../component/TipsPanel";
import { guideManage } from "../guide/guideManage";
import { CountdownCom } from "../kit/CountdownCom";
import { ResultCom } from "./ResultCom";
import { isWon } from "./ResultRules";

const UNTIL_BEGIN = 3000;

/**
 * The base class of all result panels: the views for a win and for a loss, the countdown, and the ways to leave the
 * finished battle.
 */
export class BattleEndbasePanel extends TipsPanel {
	override effectType = EffectType.fade;
	override blackMask = false;
	override isplaydefultMusic = false;
	override hides: Fixture[] = ["bar"];
	override delaysPopups = true;

	data = CombatFinishData.of({});
	/**
	 * The result whose battle the panel leaves when it closes, if that battle is still open. Null if the panel must not
	 * leave any.
	 */
	finishdata: CombatFinishData | null = null;
	/** Whether the entrance animation is over. Until then, most of the panel's buttons do nothing. */
	onOpenComplete = false;
	/**
	 * In seconds: the length of the countdown after a win, at whose end the panel closes. With 0, there is no
	 * countdown.
	 */
	protected lastTime = 0;
	/** Whether the panel shows every result as a win, such as after a fight against a guild boss. */
	protected alwaysWins = false;

	/** Override it to draw what only this mode's panel has. Called before the rewards are drawn. */
	protected showData(_script: Script) {}

	/** The items in the row of rewards. */
	protected get rewards() {
		return this.data.items;
	}

	protected get isDoubled() {
		return !!this.data.double;
	}

	protected get isReady() {
		return this.onOpenComplete && this.state === "open";
	}

	/** Whether the battle of this result is still open behind the panel. */
	protected get hasScene() {
		const { shown } = BattleData;
		return !!shown && shown.type === this.finishdata?.type && shown.stage === "over";
	}

	setdata(finish: CombatFinishData) {
		this.data = finish;
	}

	/** Also loads the prefab's skeletons, for which an opening panel doesn't wait. */
	override async fetch() {
		await super.fetch();
		await Assets.get(this.preUrl, "prefab")?.loadSkeletons();
	}

	override onShow() {
		super.onShow();
		this.finishdata = this.data;
		this.onOpenComplete = false;
		const frame = this.ui.get("frame", ResultCom);
		const [countdown] = this.ui.getComponentsInChildren(CountdownCom);
		const wins = this.alwaysWins || isWon(this.data);
		countdown?.stop();
		// Stop the countdown when the panel closes. Otherwise, it could end while the panel opens for the next result,
		// and close it.
		this.own(() => countdown?.stop());
		frame.show(this.data, wins, this);
		Script.run(this, async (script) => {
			this.showData(script);
			frame.showRewards(this.rewards, this.isDoubled);
			await frame.enter(script);
			this.onOpenComplete = true;
			if (wins && this.lastTime > 0 && !guideManage.getBattleGuide) this.#countDown(countdown);
		});
	}

	/** Closes the panel, unless its entrance is still running. Called by the prefabs and by the countdown. */
	confirm() {
		if (this.isReady) this.close();
	}

	protected onTimeUp() {
		this.confirm();
	}

	/** Closes the panel and opens the screen with this `PanelId`. If that screen is locked, the result stays open. */
	goTo(_touch: unknown, id: string) {
		if (this.isReady && PanelManager.mayOpen(Number(id))) this.leave(() => PanelManager.open(Number(id)));
	}

	/** Opens a screen with advice, in front of the one to which the player returns after the battle. */
	advise(_touch: unknown, id: string) {
		const { data, hasScene } = this;
		if (!this.isReady || !PanelManager.mayOpen(Number(id))) return;
		const read = () => PanelManager.open(Number(id));
		const goBackAndRead = () => {
			goBack(data);
			UIManager.whenLifted(read);
		};
		this.leave(hasScene ? goBackAndRead : read);
	}

	openTongji() {
		if (this.isReady && !guideManage.getBattleGuide) PanelManager.openTongji(this.data, () => this.replay());
	}

	replay() {
		this.watchReplay("");
	}

	protected watchReplay(uuid: string) {
		this.giveWayToBattle();
		Msg.CG_COMBAT_LOOK_VIDEO(uuid, this.data.type);
	}

	override close() {
		const { data, hasScene } = this;
		this.leave(hasScene ? () => goBack(data) : undefined);
	}

	/** Closes the panel and leaves its battle. `then` can open the next screen. */
	protected leave(then?: () => void) {
		if (this.state === "open") this.closeBattleType(then);
		super.close();
	}

	closeBattleType(then?: () => void) {
		if (this.hasScene) exitBattle(then);
		else then?.();
		this.finishdata = null;
	}

	/**
	 * Call it before you request the next battle. It closes the panel, but the old battle stays on the map until the
	 * next one replaces it, or until `UNTIL_BEGIN` milliseconds have passed.
	 */
	protected giveWayToBattle(isWatched = true) {
		if (isWatched) UIManager.showChangeSenceBlackEffect(null, null, UNTIL_BEGIN);
		if (this.hasScene) exitBattleIn(UNTIL_BEGIN);
		this.finishdata = null;
		super.close();
	}

	/**
	 * Leaves the finished battle if another screen has closed this panel, so that the battle doesn't become visible
	 * again.
	 */
	override onLeave() {
		if (this.hasScene) Comopen.clearbattleMap();
		this.finishdata = null;
	}

	#countDown(label: CountdownCom) {
		const time = Countdown.in(this.lastTime);
		const onEnd = () => guideManage.getBattleGuide || this.onTimeUp();
		this.watch(ScreenStack.changed, () => {
			time.runIf(!ScreenStack.isBehind(this));
			label.show(time, { text: "{1}秒后关闭", format: String, onEnd });
		});
	}
}
