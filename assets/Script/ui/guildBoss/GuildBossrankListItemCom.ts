import { View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { UnionOneEctypeRankList } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { LikeCom } from "../arena/LikeCom";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { RankRowCom } from "../comPrefab/RankRowCom";
import { POST_NAMES } from "../guild/GuildRules";
import { toast } from "../Tips/toast";
import { BossData } from "./BossData";

export class GuildBossrankListItemCom extends View({ nodeReward: ItemRowCom, nodeZan: LikeCom }) {
	showdata({ roleBase, post, damage, reward, like, isLike }: UnionOneEctypeRankList, rank: number) {
		const isOwn = roleBase.uuid === Hero.uuid;
		const note = LangManager.getLang(POST_NAMES[post]);
		this.getComponent(RankRowCom)?.show({ rank, name: roleBase.name, player: roleBase, note, value: damage, isOwn });
		this.nodeReward.show(reward);
		const hindrance = isOwn ? "不可以给自己点赞哦" : isLike && "请勿重复点赞";
		this.nodeZan.show({
			count: like,
			mayLike: !hindrance,
			onTap: () => (hindrance ? toast(hindrance) : Msg.CG_UNION_ECTYPE_RANK_DO_LIKE(BossData.chapter, roleBase.uuid)),
		});
	}
}
