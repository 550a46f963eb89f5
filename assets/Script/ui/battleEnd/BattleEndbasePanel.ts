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
import { modeOf, openNext } from "../battle/modes";
import { Panel } from "../component/Panel";
import { EffectType } from "../component/PanelEffect";
import { type Fixture, ScreenStack } from "../component/ScreenStack";
import { TipsPanel } from "../component/TipsPanel";
import { guideManage } from "../guide/guideManage";
import { CountdownCom } from "../kit/CountdownCom";
import { ResultCom } from "./ResultCom";
import { isWon } from "./ResultRules";

const UNTIL_BEGIN = 3000;

function goBack({ type, panelIDs }: CombatFinishData) {
	const { back } = modeOf(type);
	if (back) back();
	else openNext(type, panelIDs);
}

/** What all results share: the two faces, the countdown, and the ways off the finished battle's scene. */
export class BattleEndbasePanel extends TipsPanel {
	override effectType = EffectType.fade;
	override blackMask = false;
	override isplaydefultMusic = false;
	override hides: Fixture[] = ["bar"];
	override delaysPopups = true;

	data = CombatFinishData.of({});
	/** The record whose scene this panel takes away; null leaves the scene alone. */
	finishdata: CombatFinishData | null = null;
	/** Until the entrance is over, no touch counts. */
	onOpenComplete = false;
	/** The win face's seconds; 0 stays. */
	protected lastTime = 0;
	/** Against a boss, and at a climb's end, nobody loses. */
	protected alwaysWins = false;

	/** Draws what is the mode's own. */
	protected showData(_script: Script) {}

	/** What the reward row lists. */
	protected get rewards() {
		return this.data.items;
	}

	protected get isDoubled() {
		return !!this.data.double;
	}

	protected get isReady() {
		return this.onOpenComplete && this.isOpened && !this.isClosing;
	}

	/** The battle of this result still stands on the scene. */
	protected get hasScene() {
		const { shown } = BattleData;
		return !!shown && shown.type === this.finishdata?.type && shown.stage === "over";
	}

	setdata(finish: CombatFinishData) {
		this.data = finish;
	}

	/** With the banner, for which no opening waits. */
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
		// Else it would run out as the next result comes on the stage, and act on that.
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

	/** A touch on the face, or its plain button. */
	confirm() {
		if (this.isReady) this.close();
	}

	protected onTimeUp() {
		this.confirm();
	}

	/** A way to grow stronger, or another screen that a button names by its id. A locked one leaves the choice open. */
	goTo(_touch: unknown, id: string) {
		if (this.isReady && PanelManager.mayOpen(Number(id))) this.leave(() => PanelManager.open(Number(id)));
	}

	/** Advice is read over the screen from which the fight was sent. */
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

	/** Closes and takes the scene away; `then` says what shows in place of the town. */
	protected leave(then?: () => void) {
		if (this.isOpened && !this.isClosing) this.closeBattleType(then);
		super.close();
	}

	closeBattleType(then?: () => void) {
		if (this.hasScene) exitBattle(then);
		else then?.();
		this.finishdata = null;
	}

	/** Closes for a battle that is about to be asked for. Its begin takes the scene; if none comes, the town does. */
	protected giveWayToBattle(isWatched = true) {
		if (isWatched) UIManager.showChangeSenceBlackEffect(null, null, UNTIL_BEGIN);
		if (this.hasScene) exitBattleIn(UNTIL_BEGIN);
		this.finishdata = null;
		super.close();
	}

	/** A screen that has pushed it aside must not uncover a finished battle later. */
	override onLeave() {
		if (this.hasScene) Comopen.clearbattleMap();
		this.finishdata = null;
	}

	#countDown(label: CountdownCom) {
		const time = Countdown.in(this.lastTime);
		const onEnd = () => guideManage.getBattleGuide || this.onTimeUp();
		this.watch(Panel.changed, () => {
			time.runIf(!ScreenStack.isBehind(this));
			label.show(time, { text: "{1}秒后关闭", format: String, onEnd });
		});
	}
}
