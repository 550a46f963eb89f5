import type { Handlers } from "../MsgHandler";
import { AbsActHandler } from "./AbsActHandler";
import { BagHandler } from "./BagHandler";
import { BarHandler } from "./BarHandler";
import { BattleHandler } from "./BattleHandler";
import { BillboardHandler } from "./BillboardHandler";
import { BroadcastHandler } from "./BroadcastHandler";
import { ChatHandler } from "./ChatHandler";
import { ChengjiuHandler } from "./ChengjiuHandler";
import { CombatHandler } from "./CombatHandler";
import { ConfettiHandler } from "./ConfettiHandler";
import { CopyHandler } from "./CopyHandler";
import { DailyTaskHandler } from "./DailyTaskHandler";
import { DrawCardHandler, XianzhiHandler } from "./DrawCardHandler";
import { DrillHandler } from "./DrillHandler";
import { EquipHandler } from "./EquipHandler";
import { ForgeHandler } from "./ForgeHandler";
import { FormationHandler } from "./FormationHandler";
import { ZhanbuHandler, ZhuanpanHandler } from "./FortuneHandler";
import { FriendHandler } from "./FriendHandler";
import { FuwenHandler } from "./FuwenHandler";
import { GuideHandler } from "./GuideHandler";
import { HeroHandler } from "./HeroHandler";
import { HeroPalaceHandler } from "./HeroPalaceHandler";
import { HuanjingTowerHandler } from "./HuanjingTowerHandler";
import { IdleWindowsHandler } from "./IdleWindowsHandler";
import { JjcGodWarHandler } from "./JjcGodWarHandler";
import { JjcHandler } from "./JjcHandler";
import { JjcLadderHandler } from "./JjcLadderHandler";
import { LianyuHandler } from "./LianyuHandler";
import { LoginSignHandler } from "./LoginSignHandler";
import { MailHandler } from "./MailHandler";
import { MoshouHandler } from "./MoshouHandler";
import { OnlineRewardHandler } from "./OnlineRewardHandler";
import { PlatformHandler } from "./PlatformHandler";
import { PresentHandler } from "./PresentHandler";
import { QqTequanHandler } from "./QqTequanHandler";
import { RaceHandler } from "./RaceHandler";
import { BlindBoxHandler, TopupHandler, WorkHandler } from "./RechargeHandler";
import { RoleHandler } from "./RoleHandler";
import { RoleSystemHandler } from "./RoleSystemHandler";
import { SceneHandler } from "./SceneHandler";
import { ShopHandler } from "./ShopHandler";
import { ShownHeroHandler } from "./ShownHeroHandler";
import { StrategyHandler } from "./StrategyHandler";
import { TheStarsHandler } from "./TheStarsHandler";
import { UnionBossHandler } from "./UnionBossHandler";
import { UnionHandler } from "./UnionHandler";
import { UnionWarHandler } from "./UnionWarHandler";
import { UserInfoHandler } from "./UserInfoHandler";
import { VipHandler } from "./VipHandler";
import { WarReportHandler } from "./WarReportHandler";
import { XingYaoMenHandler } from "./XingYaoMenHandler";
import { YjTreasureHandler } from "./YjTreasureHandler";
import { YunyingHandler } from "./YunyingHandler";

/** For `Msg.route`. A message that no module names is decoded and dropped. */
export const handlers: readonly Handlers[] = [
	SceneHandler,
	PlatformHandler,
	QqTequanHandler,
	RoleHandler,
	UserInfoHandler,
	RoleSystemHandler,
	YunyingHandler,
	AbsActHandler,
	PresentHandler,
	RaceHandler,
	ConfettiHandler,
	OnlineRewardHandler,
	DailyTaskHandler,
	BarHandler,
	LoginSignHandler,
	GuideHandler,
	BroadcastHandler,
	VipHandler,
	TopupHandler,
	BlindBoxHandler,
	WorkHandler,
	BagHandler,
	ShopHandler,
	EquipHandler,
	FuwenHandler,
	ForgeHandler,
	HeroHandler,
	HeroPalaceHandler,
	ShownHeroHandler,
	XingYaoMenHandler,
	DrawCardHandler,
	XianzhiHandler,
	ZhuanpanHandler,
	ZhanbuHandler,
	ChengjiuHandler,
	MoshouHandler,
	CombatHandler,
	BattleHandler,
	IdleWindowsHandler,
	DrillHandler,
	LianyuHandler,
	HuanjingTowerHandler,
	CopyHandler,
	WarReportHandler,
	YjTreasureHandler,
	BillboardHandler,
	StrategyHandler,
	ChatHandler,
	FormationHandler,
	FriendHandler,
	MailHandler,
	UnionHandler,
	UnionBossHandler,
	JjcGodWarHandler,
	UnionWarHandler,
	JjcHandler,
	JjcLadderHandler,
	TheStarsHandler,
];
