/*
 * Draws the attack window for the stronghold in `GuildWarData`, and has a small second window that
 * asks for the guild's bonus. The attack window redraws on each change of the store. A stronghold
 * with stars offers a card for each difficulty, while one without stars is a ruin with a single
 * raid button. Both ways end in `#attack`, which closes the window and requests the combat.
 */
import { assign, Label, Node, Sprite, View } from "#engine";
import { fillPlaces, onClick } from "../../comCom/rows";
import { CombatType } from "../../configs/CombatType";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { NumberText } from "../../utils/NumberText";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { ButtonFace } from "../kit/ButtonFace";
import { colors } from "../kit/styles";
import { toast } from "../Tips/toast";
import { GuildWarData, type Stronghold } from "./GuildWarData";
import { RUIN_FIGHTS } from "./GuildWarRules";
import { drawStars, strongholdPicture } from "./strongholds";

/**
 * A ruin has no cards to choose from, so its raid sends this fixed difficulty.
 */
const RUIN_DIFFICULTY = 3;

/** Shows a stronghold with its defenders. During a war, the player can attack the other guild's strongholds here. */
export class GuildWarFight extends TipsPanel {
	override preUrl = "Prefab/Guild/GuildWar/GuildWarFight";
	override view = View({
		title: Label,
		plinth: Sprite,
		image: Sprite,
		xingxing: Node,
		fangyu_label: Label,
		whose: Label,
		zhanli_label: Label,
		enemy_node: HeroRowCom,
		prize_node: ItemRowCom,
		prizeNote: Node,
		first: Node,
		again: Node,
		feixu_label: Label,
		raid: ButtonFace,
	});

	override onShow() {
		super.onShow();
		this.watch(GuildWarData.changed, () => this.#draw());
	}

	#draw() {
		const { site, answers } = GuildWarData;
		const { stronghold } = answers;
		// `site` is found by looking up the stronghold's uuid in the hall's lists, so it needs the
		// hall's answer as well as the stronghold's. `requestStronghold` asks for both, and
		// nothing is drawn until both are stored.
		if (!stronghold || !site) return;
		const { com } = this;
		const { uuid, unionUuid, diffList } = stronghold;
		const { star } = site;
		const isOwn = GuildWarData.isOwn(unionUuid);
		com.title.string = LangManager.getLangArg(star > 0 ? "{1}的据点" : "{1}的废墟", [site.name]);
		com.plinth.path = `image/com/Guild/war/ghtzxx_frame_judian${star > 0 ? 1 : 2}`;
		com.image.path = strongholdPicture(site);
		drawStars(com.xingxing, star);
		com.fangyu_label.string = String(stronghold.defendCnt);
		com.whose.string = LangManager.getLang(isOwn ? "我方阵容" : "敌方阵容");
		com.zhanli_label.string = NumberText.numberFix(stronghold.zhandouli);
		com.enemy_node.show(stronghold.list);
		// The prize shown is that of the last difficulty. An empty `diffList` gives an empty row.
		com.prize_node.show(diffList.at(-1)?.item ?? []);
		com.first.active = com.prizeNote.active = star > 0;
		com.again.active = star === 0;
		const mayAttack = !isOwn && GuildWarData.isRunning;
		if (star > 0) this.#drawDifficulties(stronghold, mayAttack);
		else this.#drawRuin(stronghold, mayAttack);
		onClick(this.ui.get("help"), () =>
			PanelManager.showOnAnswer("GuildWardefencerecord", () => Msg.CG_UNION_WAR_DEFLOG(uuid, unionUuid)),
		);
	}

	#drawDifficulties({ uuid, diffList }: Stronghold, mayAttack: boolean) {
		fillPlaces(this.com.first.children, diffList, (card, { rate, star, jifen }, at) => {
			// `rate` counts hundredths of a percent, and fractions are cut off: 12000 and 12050
			// both show 120%.
			card.get("strength/label", Label).string = `${Math.floor(rate / 100)}%`;
			card.get("zhanji_label", Label).string = LangManager.getLangArg("{1}战绩", [jifen]);
			drawStars(card.get("gain"), star);
			card.get("cm_tab5_on").active = mayAttack;
			card.get("cm_tab5_on", ButtonFace).isShut = GuildWarData.attacksLeft <= 0;
			// `at` starts at 0 but the difficulties start at 1, so the first card sends 1.
			onClick(card.get("cm_tab5_on"), () => this.#attack(uuid, at + 1));
		});
	}

	#drawRuin({ uuid, feixuCnt }: Stronghold, mayAttack: boolean) {
		const { feixu_label, raid } = this.com;
		// The limit belongs to the ruin and not to the player's attacks: at 4/5 the raid is still
		// open, at 5/5 a click only shows a message.
		const isSpent = feixuCnt >= RUIN_FIGHTS;
		assign(feixu_label, { string: `${feixuCnt}/${RUIN_FIGHTS}`, color: isSpent ? colors.bad : colors.good });
		raid.isShut = isSpent;
		raid.node.active = mayAttack;
		onClick(raid.node, () => {
			if (isSpent) toast("废墟已不可挑战了");
			else this.#attack(uuid, RUIN_DIFFICULTY);
		});
	}

	#attack(uuid: string, difficulty: number) {
		this.close();
		// Target and difficulty travel in one string: uuid `abc` with difficulty 3 becomes
		// `abc|3`.
		Msg.CG_COMBAT_BEGIN(`${uuid}|${difficulty}`, CombatType.guildWar);
	}
}

export class GuildWarBuffTip extends TipsPanel {
	override preUrl = "Prefab/Guild/GuildWar/GuildWarBuffTipPre";

	override onShow() {
		super.onShow();
		// This does not use `refetch`, so a bonus that is already stored stays there until the new
		// answer arrives.
		Msg.CG_UNION_WAR_BUFF();
	}
}
