import { onClick } from "../../comCom/rows";
import { CombatType } from "../../configs/CombatType";
import { ItemId } from "../../configs/ItemId";
import type { PendingRequest } from "../../core/RequestTracker";
import { battles, gated, inGuild } from "../../manager/gates";
import { HelpManeger } from "../../manager/HelpManeger";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import { AttrText } from "../../utils/AttrText";
import { BagData } from "../bag/BagData";
import { ChatData } from "../chat/ChatData";
import { Panel } from "../component/Panel";
import type { Resource } from "../component/PanelLogic";
import type { Fixture } from "../component/ScreenStack";
import { GuildManage } from "../guild/GuildManage";
import { AlertManege } from "../Tips/AlertManege";
import { toast } from "../Tips/toast";
import { BossData, type BossPage, isWelfareDay } from "./BossData";
import { ChapterState, furthest, isAtTop } from "./BossRules";
import { GuildBossCom } from "./GuildBossCom";
import { GuildBossheaditemNode, HEAD_PREFAB } from "./GuildBossheaditemNode";

const lacks = (diamonds: number) => BagData.getAmount(ItemId.diamonds) < diamonds;
const { confirm } = AlertManege;

/**
 * The last request for a sweep. While it is pending, the player can't fight or sweep, because the stored number of
 * attempts may be out of date.
 */
let sweepRequest: PendingRequest | undefined;

/** Whether the player can fight or sweep. If he lacks attempts or diamonds, a message tells him. */
function mayChallenge({ ectypecurCnt, ectypecurBuy, ectypeneedZuanShi }: BossPage) {
	if (sweepRequest?.isPending) return false;
	const hindrance =
		ectypecurCnt <= 0 && (ectypecurBuy <= 0 ? "你的次数已用完" : lacks(ectypeneedZuanShi) && "钻石不足");
	if (hindrance) toast(hindrance);
	return !hindrance;
}

export class GuildBossPanel extends Panel {
	override preUrl = "Prefab/Guild/GuildBoss/GuildBossPre";
	override view = GuildBossCom;
	override uilist: Resource[] = [{ url: HEAD_PREFAB, type: "prefab" }];
	override hides: Fixture[] = ["head", "money", "bar"];
	readonly bossheadObj: GuildBossheaditemNode[] = [];
	/** The index of the chapter that was unlocked last. Undefined until the chapters have been loaded. */
	maxIndex?: number;

	get selectdata() {
		return BossData.ectypeState.find(({ level }) => level === BossData.chapter);
	}

	override onfrist() {
		const { srcv } = this.com;
		srcv.onPick = (place) => this.gotoBoss(place);
		srcv.node.on("scrolling", () => this.#mark(srcv.passing));
	}

	override onShow() {
		super.onShow();
		// Clear the stored data, because it may be that of the player's former guild.
		this.maxIndex = undefined;
		BossData.pages.clear();
		BossData.setChapters([]);
		Msg.CG_UNION_ECTYPE_QUERY();
		// Load the guild's data if it is missing. It says whether the player is an officer, and only officers can use
		// the rally button.
		if (!GuildManage.unionMsg) Msg.CG_UNION_QUERY();
		this.watch(RoleSystemDefiine.changed, () => (this.com.welfare.active = isWelfareDay()));
		this.watch(BossData.changed, () => {
			this.showBossList();
			this.showBossdata();
		});
	}

	/**
	 * Draws the list of chapters. When it arrives for the first time, or a chapter has been unlocked, selects the
	 * latest unlocked chapter.
	 */
	showBossList() {
		const { headContent, srcv } = this.com;
		const chapters = BossData.ectypeState;
		for (const [place, chapter] of chapters.entries()) {
			this.bossheadObj[place] ??= headContent.addChild(new GuildBossheaditemNode(`head${place + 1}`));
			this.bossheadObj[place].setData(chapter);
			onClick(this.bossheadObj[place], () => this.gotoBoss(place));
		}
		if (chapters.length === 0 || furthest(chapters) === this.maxIndex) return;
		this.maxIndex = srcv.limit = furthest(chapters);
		this.gotoBoss(this.maxIndex);
	}

	showBossdata() {
		const { page } = BossData;
		this.com.stage.active = !!page;
		if (page) this.com.show(page, () => this.#request());
	}

	gotoBoss(place: number) {
		const chapter = BossData.ectypeState.at(place);
		if (!chapter) return;
		if (chapter.statu === ChapterState.locked) return toast("通过上一个章节后解锁");
		BossData.chapter = chapter.level;
		this.#mark(place);
		this.com.srcv.glideTo(place);
		this.#request();
	}

	jihuo() {
		if (!BossData.page) return;
		const { chapter, page } = BossData;
		const { upNeed, nextAttr } = page.ectypebuffMsg;
		if (lacks(upNeed)) return toast("钻石不足");
		if (isAtTop(page.ectypebuffMsg)) return toast("已满级不需要激活");
		confirm(
			"是否花费<color=#3f827b>{1}</c>钻石激活全公会攻击提升BUFF<br/>(激活后，全公会成员{2}提升+<color=#3f827b>{3}</c>)",
			[upNeed, AttrText.name(nextAttr[0]), AttrText.value(nextAttr[0])],
			() => Msg.CG_UNION_UP_ECTYPE_BUFF(chapter),
		);
	}

	jijie() {
		const { chapter, page } = BossData;
		if (!page || page.jijieTime.left > 0) return;
		if (!GuildManage.isOfficer) return toast("只有会长和副会长才能集结");
		confirm("发出集结后，1小时内不可再发出集结，是否确定发送", [], () => ChatData.guildJijieShare(chapter));
	}

	tiaozhan() {
		const { chapter, page } = BossData;
		if (battles.resumeBattle(CombatType.guildBoss) || !page || !mayChallenge(page)) return;
		// Check that the player is still in the guild: he may have been expelled while the confirmation dialog was
		// open.
		const lineUp = gated([inGuild], () => PanelManager.openBuzhen(this, CombatType.guildBoss, `${chapter}`));
		if (page.ectypecurCnt > 0) lineUp();
		else confirm("是否花费<color=#3f827b>{1}</c>钻石购买1次挑战次数并挑战", [page.ectypeneedZuanShi], lineUp);
	}

	saodang() {
		const { chapter, page } = BossData;
		if (!page || page.ectypelastHurt <= 0 || !mayChallenge(page)) return;
		const { ectypecurCnt, ectypelastHurt, ectypeneedZuanShi } = page;
		function sweep() {
			sweepRequest = Msg.CG_UNION_ONE_ECTYPE_SAODANG(chapter);
		}
		if (ectypecurCnt > 0) return confirm("扫荡根据上次伤害量<color=#3f827b>{1}</c>进行结算", [ectypelastHurt], sweep);
		confirm(
			"是否花费<color=#3f827b>{1}</c>钻石购买1次挑战次数并扫荡？ <br/>(扫荡根据上次伤害量<color=#3f827b>{2}</c>进行结算)",
			[ectypeneedZuanShi, ectypelastHurt],
			sweep,
		);
	}

	showRanks() {
		PanelManager.show("GuildBossRankPanel");
	}

	showRewards() {
		PanelManager.show("GuildBossRankRewardPanel");
	}

	help() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_25, this.com.wenBtn.toStage(this.com.wenBtn.middle));
	}

	/** Closes this screen and leads to the guild's main screen, even if the player hasn't come from there. */
	back() {
		this.close();
		if (!this.lastPanel && !PanelManager.isOpened("GuildMainPanel")) PanelManager.openGuild();
	}

	#request() {
		this.loadData(() => Msg.CG_UNION_ONE_ECTYPE_QUERY(BossData.chapter));
	}

	#mark(place: number) {
		for (const [at, head] of this.bossheadObj.entries()) head.changeSelectd(at === place);
		const chapter = BossData.ectypeState.at(place);
		if (chapter) this.com.showTitle(chapter.level, chapter.name);
	}
}
