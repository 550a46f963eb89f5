/*
 * Shows the guild's members and the buttons for running, leaving or dissolving the guild.
 * `GuildManage` holds the data and each change of it redraws the screen, while `GuildRules`
 * decides what the player's post allows. A tap on a row's button stores the member in `selectData`
 * and opens one shared menu, whose buttons call `act`. Actions only send requests or open other
 * windows; the list itself changes when the store does.
 */
import { clamp, Label, type Node } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { UnionMember } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { ChatData } from "../chat/ChatData";
import type { Fixture } from "../component/ScreenStack";
import { AlertManege } from "../Tips/AlertManege";
import { toast } from "../Tips/toast";
import { GuildScreen } from "./GuildMainPanel";
import { GuildManage } from "./GuildManage";
import { GuildPeopleitemCom } from "./GuildPeopleitemCom";
import { ADVERT_PRICE, IMPEACH_AFTER, MemberAction, may, Post } from "./GuildRules";
import { GuildXiangqingCom } from "./GuildXiangqingCom";

/** In the order of the menu's buttons. */
const ACTIONS = ["transfer", "appoint", "expel", "impeach"] as const;

/**
 * Two questions for each action: the first for players who have never left or dissolved a guild themselves, the second
 * for all others.
 */
const partings = {
	leave: [
		"是否退出公会<color=#3e57a7> [{1}] </c>？首次退出公会后可直接加入其它公会",
		"是否退出公会<color=#3e57a7> [{1}] </c>？退出公会后8小时内无法加入其它公会",
	],
	dismiss: [
		"是否确定解散公会<color=#3e57a7>[{1}]</c>？解散后，首次退出公会后可直接加入其它公会",
		"是否确定解散公会<color=#3e57a7>[{1}]</c>？解散后，8小时内无法加入其它公会",
	],
};

/**
 * The keys are the values that `edit` accepts. With `setType: 1`, the flag window changes the flag
 * of the existing guild instead of choosing one for a new guild.
 */
const editors = {
	name: () => PanelManager.show("GuildNoticePanel"),
	notice: () => PanelManager.show("GuildgonggaoPanel"),
	flag: () => PanelManager.show("GuildFlagListPanel", { setType: 1 }),
};

const { confirm } = AlertManege;
/**
 * The post is checked at the moment of the tap, so a player who has lost his post while the screen
 * was open gets the refusal.
 */
const asOfficer = (refusal: string, act: () => void) => (GuildManage.isOfficer ? act() : toast(refusal));

/**
 * A president gets transfer, appoint and expel on a vice president, a vice president gets expel on
 * a member, and either lower post gets impeach on the president. Nobody gets an action on himself.
 */
const actionsOn = ({ roleBase, post }: UnionMember) =>
	ACTIONS.filter((action) => roleBase.uuid !== Hero.uuid && may(action, GuildManage.post, post));

export class GuildXiangqingPanel extends GuildScreen {
	override preUrl = "Prefab/Guild/GuildXiangqingPre";
	override view = GuildXiangqingCom;
	override hides: Fixture[] = ["head", "bar"];
	/** The member whose menu was opened last. */
	selectData?: UnionMember;
	/** The player's own post when he opened that menu. */
	#menuPost?: number;

	override onfrist() {
		onClick(this.com.btnfanhui, () => this.close());
		let wasMenuShown = false;
		// What counts is the state when the touch begins. A touch that opens the menu finds it
		// closed here, so its end doesn't close the menu again.
		this.ui.on("touchstart", () => (wasMenuShown = this.com.zrBox.active), null, true);
		// Close the open menu after a touch, but let the touched button work first.
		this.ui.on("touchend", () => wasMenuShown && this.after(0, () => this.#closeMenu()), null, true);
		// The menu is placed beside a button once and doesn't move with the list, so it would end
		// up next to another member.
		this.com.scr.node.on("scrolling", () => this.#closeMenu());
	}

	override onShow() {
		super.onShow();
		this.#closeMenu();
		// This puts online members first, then those who left most recently. `setMembers` keeps
		// that order afterwards. `sortMembers` emits no signal, so it has to run before the list
		// is drawn.
		GuildManage.sortMembers();
		Msg.CG_UNION_QUERY();
		this.watch(GuildManage.changed, () => this.#draw());
		this.com.scr.scrollTo(0);
	}

	#draw() {
		const { bt1, bt2, bt3, bt4, scr } = this.com;
		const { post, isOfficer, hasApply, logDot, unionMember } = GuildManage;
		// `jiesan` makes the same test with "dismiss", so the label and the action agree.
		bt1.get("label", Label).string = LangManager.getLang(may("dismiss", post) ? "解散公会" : "退出公会");
		bt2.active = bt3.active = isOfficer;
		bt3.get("hongdian").active = hasApply > 0;
		bt4.get("hongdian").active = logDot > 0;
		scr.setRows(
			unionMember,
			(row, member) => {
				const openMenu = (button: Node) => this.#openMenu(member, button);
				row.getOrAddComponent(GuildPeopleitemCom).show(member, actionsOn(member).length > 0 ? openMenu : undefined);
			},
			({ roleBase }) => roleBase.uuid,
		);
		// Close the menu if the member's post or the player's own has changed. The same request appoints and removes an
		// officer, so an outdated menu would do the opposite of what it says.
		const { selectData } = this;
		// This is also false if the member has left the list or no menu has been opened yet.
		// Members are compared by uuid and post because an update can bring new objects for the
		// same players.
		const isMemberSame = unionMember.some(
			({ roleBase, post }) => roleBase.uuid === selectData?.roleBase.uuid && post === selectData.post,
		);
		if (isMemberSame && post === this.#menuPost) return;
		this.#closeMenu();
		// The impeachment window was opened for the same member, who may no longer be president.
		PanelManager.close("GuildPeopleSetPanel");
	}

	#closeMenu() {
		this.com.zrBox.active = false;
	}

	#openMenu(member: UnionMember, button: Node) {
		const { zrBox, xiangqingBox, setBtn1, setBtn2, setBtn3, setBtn4 } = this.com;
		// While the menu is open, a tap on another row's button only closes it. Without this line,
		// the menu would switch to the other member just before closing.
		if (zrBox.active) return;
		this.selectData = member;
		this.#menuPost = GuildManage.post;
		for (const [place, node] of [setBtn1, setBtn2, setBtn3, setBtn4].entries())
			node.active = actionsOn(member).includes(ACTIONS[place]);
		// One button serves both directions: it removes a vice president and appoints an ordinary
		// member.
		setBtn2.get("label", Label).string = LangManager.getLang(member.post === Post.vice ? "罢免" : "任命副会长");
		zrBox.active = true;
		xiangqingBox.updateLayout();
		const { x, y } = xiangqingBox.toLocal(button.toWorld());
		// With centred anchors, the menu's right edge touches the button's left edge, and the menu
		// stays inside the box vertically. In a box 800 high, a menu 200 high has a reach of 300,
		// so a button at y = 350 puts it at 300.
		const reach = (xiangqingBox.height - zrBox.height) / 2;
		zrBox.position = { x: x - (zrBox.width + button.width) / 2, y: clamp(y, -reach, reach) };
	}

	act(_touch: unknown, action: (typeof ACTIONS)[number]) {
		this.#closeMenu();
		// Closing the menu only hides it, so the selected member is still known here.
		const member = this.selectData;
		if (!member) return;
		if (action === "impeach") {
			// The limit is 259200 seconds. After 71 hours (255600) the player gets the message,
			// and after exactly 72 hours the window opens. A president who is online has 0 and is
			// refused too.
			if (member.lastLogoutTime < IMPEACH_AFTER) return toast("会长需要离线72小时后才能弹劾");
			return PanelManager.show("GuildPeopleSetPanel", { selectData: member });
		}
		// `MemberAction` has no number for "impeach", so that case must have returned before this
		// line.
		const send = () => Msg.CG_UNION_MEMBER_MAN(MemberAction[action], member.roleBase.uuid);
		if (action === "expel") confirm("是否将<color=#3e57a7>{1}</c>踢出公会", [member.roleBase.name], send);
		else send();
	}

	jiesan() {
		const { post, leaveUnion, unionMsg } = GuildManage;
		const [questions, send] = may("dismiss", post)
			? [partings.dismiss, Msg.CG_UNION_DISMISS]
			: [partings.leave, Msg.CG_UNION_LEAVE];
		// `Math.sign` turns the count into an index: 0 picks the first question, and 1 or 3 the
		// second. A negative count would find no question.
		confirm(questions[Math.sign(leaveUnion)], [unionMsg?.name ?? ""], () => send());
	}

	fabu() {
		confirm("是否确定花费<color=#3e57a7>{1}</c>钻石发布招募广告到聊天室", [ADVERT_PRICE], () => {
			const guild = GuildManage.unionMsg;
			// The diamonds and the guild are read after the confirmation, since both can change
			// while the question is open.
			if (Hero.zuanshi < ADVERT_PRICE) toast("您的钻石不足！");
			else if (guild) ChatData.guildZhaomuShare(guild.lv, guild.name, guild.unionUuid, guild.needLv);
		});
	}

	edit(_touch: unknown, what: keyof typeof editors) {
		asOfficer("只有会长和副会长才可以修改公会", editors[what]);
	}

	writeMail() {
		asOfficer("只有会长和副会长才可以操作", () => PanelManager.show("GuildEmailPanel"));
	}

	openSettings() {
		asOfficer("只有会长和副会长才可以设置", () =>
			PanelManager.showOnAnswer("GuildruhuiPanel", Msg.CG_UNION_CHANGE_LIMIT_QUERY),
		);
	}

	openApplications() {
		PanelManager.showOnAnswer("GuildShenqingPanel", Msg.CG_UNION_APPLY_MSG);
	}
}
