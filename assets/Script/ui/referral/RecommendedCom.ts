import { Label, Node, Sprite, View } from "#engine";
import { List } from "../../comCom/List";
import { StringUtils } from "../../core/StringUtils";
import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import { NumberText } from "../../utils/NumberText";
import { GoalRowCom } from "../event/GoalRowCom";
import { toast } from "../Tips/toast";
import { MyFriendItemCom } from "./MyFriendItemCom";
import { RecommendedData } from "./RecommendedData";

const Shown = { rewards: 0, friends: 1 };

/** The referral page. It loads its own data, so any screen can contain it. */
export class RecommendedCom extends View({
	bg: Sprite,
	code: Label,
	haveCount: Label,
	tip: Node,
	codeScrollView: Node,
	codeList: List,
	friendScrollView: Node,
	friendList: List,
}) {
	showType = Shown.rewards;

	override onEnable() {
		this.bg.path = `image/com/fuli/fltjm_frame_tuijianma${Global.isTishen ? "_R18" : ""}`;
		this.watch(RecommendedData.changed, () => this.#draw());
		this.getData();
	}

	getData() {
		Msg.CG_RELATION_GIFT_QUERY();
	}

	checkView(_touch: unknown, data: string) {
		if (this.showType === Number(data)) return;
		this.showType = Number(data);
		this.#draw();
		this.getData();
	}

	copyCode() {
		const { relationId } = RecommendedData;
		const isCopied = StringUtils.webCopyString(relationId) || relationId === "";
		toast(isCopied ? "已复制推荐码!" : "复制失败!");
	}

	updatacodelist(row: Node, index: number) {
		const { id, counter, cnt, cntMax, getCht, rewards, txt } = RecommendedData.codelists[index];
		row.getOrAddComponent(GoalRowCom).show({
			text: LangManager.getLangArg("招募用户战力达到{1}", [NumberText.ItemCountFix(counter)]),
			progress: cnt,
			need: cntMax,
			items: rewards,
			isReached: cnt > getCht,
			isClaimed: cnt <= getCht && getCht > 0,
			claimedText: txt,
			claim: () => Msg.CG_RELATION_GIFT_GET(id),
		});
	}

	updatafriendlist(row: Node, index: number) {
		row.getOrAddComponent(MyFriendItemCom).init(RecommendedData.friendlists[index]);
	}

	#draw() {
		const { relationId, codelists, friendlists } = RecommendedData;
		this.code.string = relationId;
		this.haveCount.string = LangManager.getLangArg("已邀请{1}人", [friendlists.length]);
		this.tip.active = relationId !== "" && friendlists.length === 0;
		this.codeScrollView.active = this.showType === Shown.rewards;
		this.friendScrollView.active = this.showType === Shown.friends;
		if (this.codeScrollView.active) this.codeList.numItems = codelists.length;
		else this.friendList.numItems = friendlists.length;
	}
}
