import { record } from "./record";

// The fields have the order and the spelling of the protocol. A record is declared below the records that it contains.
//
// The usual meanings of the fields, from which some records differ:
// - `state`, `status` or `isGet` of a reward: 0 can't be claimed yet, 1 can be claimed, 2 has been claimed.
// - `is…`, `can…`, `…Red`, dots and other flags: 1 for yes.
// - `leftTime`: seconds from now. `time`, `sendTime`, `startTime` and `endTime`: seconds since 1970.
// - `cnt`, `nowCnt` or `cur` beside a limit, such as `maxCnt`, `limitCnt` or `max`: done or bought so far.
// - `panelID`, `jump` or `pageID`: the screen to open, a `PanelId`.
// - An offer costs real money, items or diamonds. Its fields for the other kinds of price are empty.
// - A text may contain values: see serverString.ts.
// - `camp` and `job`: see `HeroText`. `grade`: 1 N, 2 R, 3 SR, 4 SSR. `rare`: see `qualityColors`.

/** `key`: a `RoleAttr`. */
export class Attr extends record({ key: "int16", value: "float64" }) {}
export class SuitNet extends record({ id: "int32", name: "string", num: "int16", attr: [Attr] }) {}
/**
 * `index`: the place in the bag, from 1, or 0 if the piece is not in the bag. `tzAttr`: the random attributes, which a
 * re-roll changes. The first of `args` is the number of stars that a hero needs to wear the piece.
 */
export class Equip extends record({
	uuid: "string",
	putUuid: "string",
	index: "int16",
	level: "int8",
	exp: "int32",
	star: "int8",
	baseAttr: [Attr],
	tzAttr: [Attr],
	suit: [SuitNet],
	job: "int8",
	jobAttr: [Attr],
	camp: "int8",
	campAttr: [Attr],
	args: ["int32"],
}) {}
/** `fullcnt`: how many fragments make a hero. */
export class SuiPian extends record({ star: "int8", camp: "int8", fullcnt: "int16", grade: "int8", get: "int8" }) {}
export class FuwenSkillInfo extends record({
	skillID: "int32",
	skillIcon: "int32",
	skillName: "string",
	skillDesc: "string",
	isRare: "int32",
	lv: "int8",
	isOnlyBinshu: "int8",
}) {}
export class FuWen extends record({
	id: "int32",
	index: "int32",
	fenjieGet: "int32",
	refine: "int32",
	attrs: [Attr],
	skills: [FuwenSkillInfo],
	zhandouli: "float64",
}) {}
/**
 * `mainType`, `subType` and the bits of `opflag`: see `ItemDefine`. `price`: how much the player gets for selling the
 * item. `priceIcon`: the id of the item in which he is paid. `equip` has an entry for equipment, `suipian` for a
 * fragment or a hero, and `fuwen` for a rune.
 */
export class ItemData extends record({
	id: "int32",
	cnt: "float64",
	mainType: "int8",
	subType: "int8",
	order: "int32",
	icon: "int32",
	name: "string",
	rare: "int8",
	desc1: "string",
	desc2: "string",
	panelID: "int16",
	getway: ["int16"],
	priceIcon: "int32",
	price: "int32",
	opflag: "int16",
	score: "int32",
	equip: [Equip],
	suipian: [SuiPian],
	fuwen: [FuWen],
	isShow: "int8",
	effects: "int32",
}) {}
export class AbsDabiaoNet extends record({
	id: "int32",
	needCnt: "int32",
	state: "int8",
	desc: "string",
	item: [ItemData],
}) {}
/** `need`: the price, in the shop's currency. */
export class AbsDropShopNet extends record({
	id: "int32",
	need: "int32",
	buyCnt: "int32",
	maxBuy: "int32",
	item: ItemData,
}) {}
export class HeroGeneral extends record({
	cm: "int32",
	age: "int32",
	character: "string",
	kg: "int32",
	cup: "string",
	interest: "string",
	desc: "string",
}) {}
/**
 * `index`: the place in the player's bag, from 1. `quality`: the rank, from 1, which rises when the player advances the
 * hero. `isget`: in the hero book, 1 if the player has ever owned the hero. `up`: 1 if the hero can still get more
 * stars. An `order` of 10 marks the reinforcement, the reserve hero of a team.
 */
export class HeroSimple extends record({
	id: "int32",
	index: "int16",
	uuid: "string",
	icon: "int32",
	lv: "int16",
	camp: "int8",
	job: "int8",
	zhandouli: "float64",
	star: "int8",
	quality: "int8",
	isget: "int8",
	isLock: "int8",
	hp: "int32",
	hpMax: "int32",
	up: "int8",
	gl: "int8",
	body: "int32",
	cnt: "int32",
	weightLv: "int8",
	name: "string",
	grade: "int8",
	jobDesc: "string",
	label: "string",
	order: "int8",
	isGongMing: "int8",
	general: [HeroGeneral],
}) {}
/**
 * `cost`: the price, in the points that the player gets for summons. If `hero` has no `body`, the player gets a random
 * hero.
 */
export class AbsJiFenDraw extends record({ id: "int8", hero: HeroSimple, cur: "int8", max: "int8", cost: "int16" }) {}
export class AbsMangHeMr extends record({
	id: "int8",
	desc: "string",
	item: ItemData,
	status: "int8",
	cur: "int8",
	max: "int8",
}) {}
export class AbsRechargeBackNet extends record({ id: "int32", need: "int32", state: "int8", reward: [ItemData] }) {}
export class AbsWeekLyCard extends record({ id: "int32", items: [ItemData] }) {}
export class ActGroup extends record({ id: "int8", name: "string" }) {}
/**
 * `param`: JSON. Its `dot` is 1 if the banner has a red dot. If `icon` is 7, the banner shows a hero: `ad` is the
 * number of the picture, and `heroInfo` has the hero's id and name.
 */
export class BannerNet extends record({ icon: "int32", panelID: "int32", param: "string" }) {}
/**
 * `heroIndex`: the bag indexes of the heroes on this bounty, or empty if the bounty has not begun. `needTime`: how long
 * the bounty takes, in seconds. `zuanshiNeed`: the price, in diamonds, for finishing the bounty at once.
 */
export class BarTaskData extends record({
	taskID: "int16",
	name: "string",
	star: "int8",
	leftTime: "int32",
	needTime: "int32",
	zuanshiNeed: "int16",
	heroIndex: ["int32"],
}) {}
/** `fireType`: how the skill reaches its targets, see fireTypes.ts. */
export class CombatSkillConf extends record({
	skillID: "int32",
	fireType: "int16",
	readyAction: "string",
	attackPart: "string",
	attackAction: "string",
	readyEffect: "string",
	attackEffect: "string",
	hitEffect: "string",
	flyEffect: "string",
	flyCoords: "string",
	quake: "string",
	hitBack: "int32",
	effectTime: "int16",
	contentType: "int8",
	content: "string",
	fireSound: "int32",
	movieEffect: "int8",
	flySound: "int32",
	hitSound: "string",
	cvSound: "int32",
	screenMask: "string",
	screenCam: "string",
	largeEffect: "string",
	lie: "string",
	cuoZhen: "int16",
	skillDelay: "int16",
	isFraming: "int8",
}) {}
/** `atkType`: 2 for a ranged attack. */
export class BattleBody extends record({
	body: "int32",
	atkId: CombatSkillConf,
	skill: CombatSkillConf,
	pos: "int8",
	hp: "int32",
	atkType: "int8",
}) {}
export class Birthday extends record({ year: "int16", month: "int8", day: "int8" }) {}
export class Tequan extends record({ lv: "int8", year: "int8", lux: "int8" }) {}
export class RoleBase extends record({
	uuid: "string",
	name: "string",
	identity: "string",
	lv: "int16",
	head: "int32",
	headFrame: "int32",
	chenghaoID: "int32",
	chenghaoName: "string",
	body: "int32",
	birthday: Birthday,
	sex: "int8",
	signature: "string",
	zhandouli: "int32",
	unionUuid: "string",
	bannerID: "int8",
	yellow: Tequan,
	blue: Tequan,
	serverName: "string",
	createTime: "int32",
	signInCnt: "int32",
}) {}
export class BattlePosNet extends record({
	battleID: "int32",
	posX: "int16",
	posY: "int16",
	roleBase: [RoleBase],
	nodeName: "string",
	isBig: "int8",
}) {}
export class BattleExtraDataSSZH extends record({ posList: [BattlePosNet] }) {}
export class BattleMapDropItemsNet extends record({ mapID: "int32", mapName: "string", isOpen: "int8" }) {}
export class BattleNodeInfo extends record({
	nodeName: "string",
	battleID: "int32",
	needLv: "int32",
	needZDL: "int32",
	hasSuipian: "int8",
}) {}
/**
 * A win that other players can watch. `type` says what `param` is: 1 the time of the win, in seconds since 1970; 2 the
 * length of the fight, in seconds; 3 the winner's combat power.
 */
export class BattleShark extends record({ roleBase: RoleBase, type: "int8", param: "int32", videoUuid: "string" }) {}
/**
 * `status`: 1 if the player has reached the chapter. If `maxLevel` is 0, the player has won the whole chapter.
 * Otherwise, he has won `curLevel` of its `maxLevel` stages.
 */
export class BattleWorldMap extends record({
	mapID: "int8",
	mapName: "string",
	mapBuild: "int32",
	mapBg: "int32",
	mapPos: ["int32"],
	status: "int8",
	story: "string",
	maxLevel: "int8",
	curLevel: "int8",
	roleList: [RoleBase],
}) {}
export class HeadList extends record({
	headID: "int32",
	isActive: "int8",
	desc: "string",
	name: "string",
	keepTime: "int32",
	camp: "int8",
	attr: [Attr],
}) {}
/** `useID`: the `headID` of the picture that the player uses. */
export class BgAndLh extends record({ type: "int8", headList: [HeadList], useID: "int32" }) {}
export class BillboardAimNet extends record({
	id: "int32",
	value: "string",
	roleBase: [RoleBase],
	status: "int8",
	item: ItemData,
}) {}
export class BillboardAimRoleNet extends record({ rank: "int8", roleBase: RoleBase, time: "int32" }) {}
export class BillboardUnionNet extends record({
	unionUuid: "string",
	name: "string",
	lv: "int8",
	bannerID: "int8",
	curCnt: "int8",
	maxCnt: "int8",
	zhandouli: "float64",
}) {}
/**
 * `value1`: the value that is ranked. `value2`: when the player reached that value, in seconds since 1970, or 0 or
 * empty if that isn't known. The client shows texts that aren't numbers unchanged.
 */
export class BillboardItemNet extends record({
	rank: "int32",
	roleBase: RoleBase,
	unionData: [BillboardUnionNet],
	value1: "string",
	value2: "string",
}) {}
/** `boardType`: a `BoardKind`. */
export class BillboardMainNet extends record({
	boardType: "int8",
	boardName: "string",
	topData: [BillboardItemNet],
	hasAim: "int8",
	hasAimRed: "int8",
}) {}
export class BingShuLearnNet extends record({ skill: FuwenSkillInfo, items: [ItemData] }) {}
export class BingShuNet extends record({ index: "int8", skill: FuwenSkillInfo }) {}
export class BuffNet extends record({ id: "int32", name: "string", desc: "string" }) {}
/**
 * An offer for real money, which the platform knows by its `buyID`. `yuanjia`: the former price. `zhekou`: the present
 * price in percent of the former one.
 */
export class BuyItem extends record({
	buyID: "int32",
	region: "string",
	cost: "float64",
	icon: "int32",
	name: "string",
	desc: "string",
	isFirst: "int8",
	doubleCnt: "int8",
	actDoubleCnt: "int8",
	useDoubleCnt: "int32",
	buyCnt: "int32",
	vipExp: "int32",
	zhekou: "int32",
	yuanjia: "int32",
}) {}
export class CHAT_BAN_ITEM extends record({ uuid: "string" }) {}
/** `msgType`: a `ChatType`. */
export class CHAT_ITEM extends record({
	msgType: "int8",
	vipLv: "int8",
	msg: "string",
	sendTime: "int32",
	isJson: "int8",
	videoUuid: "string",
	label: "int32",
	roleBase: RoleBase,
	svrName: "string",
}) {}
export class CHAT_NOT_READ extends record({ msgType: "int8", notRead: "int8" }) {}
export class CardInfo extends record({ heroInfo: HeroSimple, price: "int8", index: "int8" }) {}
/** `isFriend`: 1 a friend, 2 on the viewer's blacklist. `yjUuid`: the uuid of the hero who is the reinforcement. */
export class ChatPlayInfo extends record({
	roleBase: RoleBase,
	defenceList: [HeroSimple],
	moshouBody: "int32",
	vipLv: "int8",
	isFriend: "int8",
	unionName: "string",
	svrName: "string",
	yjUuid: "string",
}) {}
export class ChenghaoNet extends record({
	id: "int16",
	name: "string",
	attrs: [Attr],
	desc: "string",
	isActive: "int8",
}) {}
/** `state`: a `SealState`. The group is locked until the player has reached level `lv`. */
export class ChengjiuList extends record({ groupID: "int8", lv: "int16", state: "int8", dot: "int8" }) {}
/** The entry with `taskID` 0 isn't a task, but the badge for completing the group. It is optional. */
export class ChengjiuNet extends record({
	groupID: "int8",
	taskID: "int32",
	desc: "string",
	curCnt: "int32",
	maxCnt: "int32",
	state: "int8",
	items: [ItemData],
	privilege: [Attr],
	panelID: "int16",
	goDot: "int8",
}) {}
export class ChongJiData extends record({
	id: "int32",
	maxLv: "int32",
	state: "int8",
	desc: "string",
	item: [ItemData],
}) {}
export class CombatBufferConf extends record({
	bufferID: "int32",
	name: "string",
	desc: "string",
	icon: "string",
	keepEffect: "string",
	hitEffect: "string",
	validateEffect: "string",
	dieEffect: "string",
	cmd: "string",
	hitSound: "int32",
	holdOnDie: "int8",
	effectOffset: "string",
	canAppend: "int8",
	appendCnt: "int8",
}) {}
/** `op`: whether the buff is added, ticks or is removed, an `Op`. */
export class CombatBufferNet extends record({
	op: "int8",
	bufferID: "int32",
	cnt: "int16",
	round: "int16",
	hpNow: "float64",
	attrs: [Attr],
}) {}
export class CombatBufferData extends record({ pos: "int8", list: [CombatBufferNet] }) {}
export class CombatCmdConf extends record({ cmd: "int32", hitEffect: "string", hitSound: "int32" }) {}
export class CombatResultNet extends record({
	pos: "int8",
	hurt: "float64",
	hp: "float64",
	beHurt: "float64",
	bout: "int32",
	isDie: "int8",
	heroID: "int32",
	head: "int32",
	lv: "int16",
	camp: "int8",
	star: "int8",
	name: "string",
	body: "string",
	grade: "int8",
}) {}
/**
 * `ret`: 1 for a victory, 0 for a defeat. `panelIDs`: the screens to open next; if empty, the player returns to where the
 * fight began. `param`: its format depends on the mode; for the main line and the tower, see ResultRules.ts.
 */
export class CombatFinishData extends record({
	ret: "int8",
	type: "int8",
	self: RoleBase,
	target: RoleBase,
	items: [ItemData],
	result: [CombatResultNet],
	param: "string",
	isVideo: "int8",
	lookType: "int8",
	panelIDs: ["int16"],
	isQuick: "int8",
	combatTime: "int16",
	double: "int8",
	oldLv: "int16",
}) {}
export class CombatFormationNet extends record({
	id: "int8",
	name: "string",
	icon: "int32",
	lv: "int32",
	list: ["int8"],
}) {}
/**
 * `flag`: 2 critical, 8 dodged. `cmd`: 0 a hit or healing, 2 another effect, such as a new buff or damage by thorns, 12
 * an entry whose `attrs` belong to the hit on the same unit, 19 the revival of the unit.
 */
export class CombatHitNet extends record({ pos: "int8", flag: "int8", cmd: "int8", hpNow: "float64", attrs: [Attr] }) {}
export class CombatPetNet extends record({ pos: "int8" }) {}
/**
 * `skillID` 99999 means that the reinforcement joins the fight. The first attribute in the first entry of `extraList`
 * then has the reinforcement's new cell as its value.
 */
export class CombatSkillData extends record({
	attackPos: "int8",
	skillID: "int32",
	hitList: [CombatHitNet],
	extraList: [CombatHitNet],
	helpList: [CombatPetNet],
}) {}
export class CombatSayData extends record({ pos: "int8", skillID: "int32" }) {}
export class CombatFrameNet extends record({
	round: "int8",
	petCD: "int8",
	skillList: [CombatSkillData],
	bufferList: [CombatBufferData],
	sayList: [CombatSayData],
}) {}
/** `state`: 1 if the skill is unlocked. Without any 1 in a list, all of its skills are. */
export class MoshouSkill extends record({
	id: "int32",
	icon: "string",
	name: "string",
	desc: "string",
	lv: "int32",
	index: "int8",
	state: "int8",
}) {}
export class CombatHelpNet extends record({
	pos: "int8",
	id: "int32",
	head: "int32",
	body: "int32",
	args: ["int32"],
	skill: [MoshouSkill],
}) {}
/**
 * `pos`: 1 to 9 for the attacker's cells, 10 for his reinforcement. The defender's numbers are 10 higher. `size`: 10000
 * is the normal size.
 */
export class CombatHeroNet extends record({
	pos: "int8",
	heroID: "int32",
	icon: "int32",
	width: "int16",
	height: "int16",
	star: "int16",
	lv: "int16",
	camp: "int8",
	name: "string",
	body: "int32",
	hpMax: "float64",
	hpNow: "float64",
	size: "int32",
	posX: "int16",
	posY: "int16",
	isBoss: "int8",
	isGongMing: "int8",
	grade: "int8",
	sayList: ["int32"],
}) {}
export class CombatHeroZdl extends record({ uuid: "string", zdl: "int32" }) {}
export class CombatPosAttrSubNet extends record({ cnt: "int8", attrs: [Attr] }) {}
export class CombatPosAttrNet extends record({ camp: "int8", name: "string", list: [CombatPosAttrSubNet] }) {}
export class CombatPosHelpNet extends record({ type: "int8", id: "int8", icon: "int8" }) {}
/** `pos`: the cell, from 1 to 9, or 10 for the reinforcement. */
export class CombatPosNet extends record({ pos: "int8", bagIndex: "int32" }) {}
export class CombatTypeNet extends record({ type: "int8", name: "string", needLv: "int32", isQuickTime: "string" }) {}
export class CombatVideoData extends record({
	videoUuid: "string",
	combatTime: "int32",
	isWin: "int32",
	type: "int32",
	atkRoleBase: RoleBase,
	defRoleBase: RoleBase,
}) {}
export class CombatVideoStruct extends record({ ownBody: [BattleBody], enemyBody: [BattleBody] }) {}
/** `saodang`: 1 if the player can get the reward without a fight. */
export class CopyChallengeData extends record({
	id: "int32",
	level: "int8",
	lvNeed: "int16",
	zhandouliNeed: "float64",
	reward: [ItemData],
	saodang: "int8",
}) {}
export class CopyList extends record({
	id: "int8",
	panelID: "int16",
	bg: "int8",
	desc: "string",
	lv: "int16",
	showReward: [ItemData],
	isRed: "int8",
	startLefTime: "int32",
	state: "int8",
}) {}
export class CustomizeStruct extends record({
	id: "int8",
	name: "string",
	limitCnt: "int8",
	nowCnt: "int8",
	buyItem: BuyItem,
	zuanshi: ItemData,
	item: [ItemData],
	first: [ItemData],
	second: [ItemData],
	third: [ItemData],
}) {}
/**
 * `state`: a `ChestState` of EventDefine.ts. `yuanbao`: the price, in diamonds, of a chest that the player has missed.
 */
export class DAY_SURPRISE_CHEST extends record({
	day: "int8",
	cnt: "int32",
	state: "int8",
	maxCnt: "int32",
	panelID: "int32",
	yuanbao: "int32",
	items: [ItemData],
	desc: "string",
}) {}
export class DRILL_BOX extends record({ index: "int8", needId: "int8", state: "int8", reward: [ItemData] }) {}
export class DRILL_DIFF extends record({ diff: "int8", canChose: "int8", needZhanli: "int32", reward: [ItemData] }) {}
export class DRILL_INFO extends record({ drillId: "int8", items: [ItemData] }) {}
/** `isget`: 1 claimed. */
export class DabiaoNet extends record({ desc: "string", needCnt: "int16", isget: "int8", items: [ItemData] }) {}
export class DailyLeichongNet extends record({
	id: "int32",
	cur: "int32",
	max: "int32",
	reward: [ItemData],
	desc: "string",
}) {}
export class DailyLibaoNet extends record({
	id: "int8",
	items: [ItemData],
	doubleFlags: ["int8"],
	cnt: "int32",
	maxCnt: "int32",
	buyItem: BuyItem,
	name: "string",
}) {}
/** `status`: 1 for sale. */
export class DailyLibaoQuickNet extends record({ status: "int8", oldPrice: "int32", buyItem: BuyItem }) {}
/** `isGet`: 2 if the reward has been claimed. Until then, it can be claimed if `isGet` is 1 or `finishCnt` is `maxCnt`. */
export class DailyTaskData extends record({
	taskID: "int32",
	desc: "string",
	finishCnt: "int16",
	maxCnt: "int16",
	itemData: [ItemData],
	isGet: "int8",
	jump: "int32",
}) {}
/** `needHuoYue`: the points for which the box can be claimed. `isGet`: 1 if it can be claimed, 2 if it has been. */
export class DailyTaskHuoYueBox extends record({
	boxID: "int16",
	needHuoYue: "int16",
	items: [ItemData],
	isGet: "int8",
}) {}
export class DonateReward extends record({ id: "int8", reward: [ItemData], needExp: "int32", state: "int8" }) {}
export class DragonCiTiaoNet extends record({ id: "int32", name: "string", desc: "string" }) {}
/** `isGet`: 1 if the reward has been paid. `sanbei`: 1 if the reward is tripled. */
export class DragonHurtRewardNet extends record({
	id: "int8",
	need: "float64",
	reward: [ItemData],
	sanbei: "int8",
	isGet: "int8",
}) {}
export class DragonRankItemNet extends record({ minRank: "int8", maxRank: "int8", item: [ItemData] }) {}
export class DragonRankNet extends record({ rank: "int32", roleBase: RoleBase, hurt: "float64" }) {}
/** `id`: the kind of summon: 1 ordinary, 2 advanced, 3 friendship. */
export class DrawCardNet extends record({
	id: "int8",
	leftFreeTime: "int32",
	leftFreeCnt: "int32",
	items: [ItemData],
	zuanshi: ["int16"],
	isFirst: "int8",
	canBuy: "int8",
}) {}
export class SkillNet extends record({
	id: "int32",
	icon: "string",
	name: "string",
	type: "int8",
	desc: "string",
	need: "int8",
	lv: "int32",
	cd: ["int8"],
	buff: [BuffNet],
	lvUpDesc: "string",
}) {}
export class HeroStatic extends record({
	id: "int32",
	name: "string",
	body: "int32",
	job: "int8",
	normalAtkID: "int32",
	skillList: [SkillNet],
	beSkill: [SkillNet],
	weightLv: "int8",
	skin: "int8",
}) {}
export class HeroNiceNet extends record({
	heroSimple: [HeroSimple],
	heroStatic: [HeroStatic],
	itemData: [ItemData],
	body: "int32",
	weightLv: "int8",
	isNew: "int8",
	attrs: [Attr],
	attrsMax: [Attr],
	bubble: "string",
}) {}
export class DrawCardOpNet extends record({
	id: "int8",
	op: "int8",
	heros: [HeroNiceNet],
	items: [ItemData],
	jifen: "int32",
}) {}
export class DrawChance extends record({ tips: "string", chance: "float64" }) {}
/**
 * `state` of a hero whom a friend offers: 0 can be hired, 1 is hired, 2 is too strong. `state` of a hired hero: 1 if he
 * has no life left.
 */
export class DrillFriendHeroInfo extends record({
	name: "string",
	uuid: "string",
	state: "int8",
	pos: "int8",
	heroSimple: HeroSimple,
}) {}
export class EquipHechengData extends record({ itemData: [ItemData], cnt: "int32", price: "int32" }) {}
export class EquipLogs extends record({ equip: [ItemData], cost: ItemData, time: "int32" }) {}
/** `state`: 1 claimed. */
export class ExclusiveTask extends record({
	id: "int32",
	nowCnt: "int32",
	maxCnt: "int32",
	state: "int8",
	desc: "string",
	panelID: "int32",
	item: [ItemData],
	addScoreCnt: "int32",
}) {}
export class ExclusiveTaskBox extends record({ id: "int8", state: "int8", item: [ItemData], needCnt: "int32" }) {}
export class FAQ_ITEM extends record({ id: "int16", title: "string" }) {}
export class FirstChargeNet extends record({ items: [ItemData], status: "int8", id: "int8" }) {}
/**
 * `getStatus`: 1 if this friend has given the player a heart that he hasn't collected yet. `giveStatus`: 1 if the
 * player has given this friend a heart today.
 */
export class FriendNet extends record({
	roleBase: RoleBase,
	online: "int8",
	logoutSecond: "int32",
	getStatus: "int8",
	giveStatus: "int8",
}) {}
export class FundQORReward extends record({ id: "int16", lv: "int16", lvReward: [ItemData], state: "int8" }) {}
export class FuwenMsg extends record({ pos: "int8", fuwen: ItemData }) {}
/** `zhekou`: 8 or 80 if the goods cost 80 % of their former price. `limitType`: a `LimitType`. */
export class GOODS extends record({
	itemData: ItemData,
	itemIndex: "int32",
	needItem: ItemData,
	nowBuy: "int16",
	maxCanBuy: "int16",
	zhekou: "int8",
	order: "int16",
	needVipLv: "int8",
	rare: "int8",
	limitType: "int8",
}) {}
export class GetRedBagList extends record({ role: RoleBase, time: "int32", item: ItemData }) {}
export class GetResourceWay extends record({ id: "int16", name: "string", desc: "string" }) {}
export class GiftPackNet extends record({ id: "int8", items: [ItemData], name: "string", buyItem: [BuyItem] }) {}
export class GodWarCombatGroupRoles extends record({
	index: "int16",
	roleBase: [RoleBase],
	vestID: "string",
	winUuid: "string",
}) {}
export class GodWarCombatGroup extends record({
	checkState: "int8",
	fenzuID: "int8",
	roles: [GodWarCombatGroupRoles],
	jingcaiIndex: "int8",
}) {}
export class GodWarDanMu extends record({ uuid: "string", desc: "string" }) {}
/** `state`: a `KingStage`. `jieDuan`: a `KingPhase`. */
export class GodWarNowState extends record({ state: "int8", jieDuan: "int8", leftTime: "int32" }) {}
/** `isMoBai`: 1 if the viewer can still like this player today. */
export class GodWarRank extends record({
	rank: "int16",
	roleBase: RoleBase,
	beiMoBai: "int32",
	isMoBai: "int8",
	jifen: "int32",
}) {}
export class GodWarRankReward extends record({ minRank: "int16", maxRank: "int16", rewards: [ItemData] }) {}
export class GodWarRecord extends record({
	roles: [RoleBase],
	winUuid: "string",
	state: "int8",
	point: "int32",
	vestID: "string",
}) {}
export class GodWarTeam extends record({
	roleBase: RoleBase,
	formation: "int16",
	heroList: [HeroSimple],
	helpList: [CombatHelpNet],
}) {}
/** `isMoBai`: 1 if the viewer can still like this player today. */
export class GodWarTopThree extends record({
	name: "string",
	uuid: "string",
	rank: "int8",
	beiMoBai: "int32",
	isMoBai: "int8",
	kingBody: "int32",
	chenghaoID: "int32",
	chenghaoName: "string",
}) {}
/**
 * `id`: 100 × the number of the lesson + the number of the step. `conditions` and `behavior`: see guideManage.ts.
 * `handid`: see handSide.ts.
 */
export class GuideStepNet extends record({
	id: "int32",
	conditions: "string",
	behavior: "string",
	sound: "int32",
	dialog: "int8",
	content: "string",
	handid: "int32",
	zhiyin: "int8",
	heroLhID: "string",
	skip: "int8",
}) {}
export class UpStarCond extends record({
	type: "int8",
	id: "int32",
	name: "string",
	icon: "int32",
	camp: "int8",
	star: "int8",
	grade: "int8",
	cnt: "int8",
}) {}
export class HECHENG_DATA extends record({ heroSimple: HeroSimple, conditionList: [UpStarCond] }) {}
export class HangFightNet extends record({
	body: "int32",
	fireType: "int16",
	attackEffect: "string",
	flyEffect: "string",
	flyCoords: "string",
	hitEffect: "string",
	height: "int16",
	weight: "int16",
	hitSound: "string",
}) {}
export class HeroBagDotNet extends record({ bagIndex: "int32", isDot: "int8" }) {}
export class HeroBookMsg extends record({ heros: HeroSimple, isDot: "int8" }) {}
export class HeroSkin extends record({
	name: "string",
	body: "int32",
	normalAtkID: "int32",
	skillList: [SkillNet],
	beSkill: [SkillNet],
}) {}
export class HeroDynamic extends record({
	id: "int32",
	uuid: "string",
	lv: "int16",
	head: "int32",
	maxLv: "int16",
	zhandouli: "float64",
	quality: "int8",
	star: "int8",
	upLv: "int8",
	upLvJinbi: "int32",
	upLvSoul: "int32",
	attrs: [Attr],
	skin: [HeroSkin],
	techLv: "int32",
	maxQuality: "int8",
	skillList: [SkillNet],
	beSkill: [SkillNet],
}) {}
export class HeroGrowUpNet extends record({
	leftTime: "int32",
	lv: "int32",
	jifen: "int32",
	maxJifen: "int32",
	isBuyKing: "int8",
	hasTaskRed: "int8",
}) {}
export class HeroGrowUpRewardExNet extends record({
	lv: "int32",
	exLv: "int32",
	needLv: "int32",
	items: [ItemData],
	itemsKing: [ItemData],
	state: "int8",
	stateEx: "int8",
}) {}
export class HeroGrowUpRewardNet extends record({
	lv: "int32",
	items: [ItemData],
	itemsKing: [ItemData],
	state: "int8",
	stateEx: "int8",
}) {}
export class HeroGrowUpTaskNet extends record({
	id: "int32",
	taskName: "string",
	taskDesc: "string",
	nowValue: "int32",
	maxValue: "int32",
	item: ItemData,
	panelID: "int32",
	state: "int8",
}) {}
export class HeroInfo extends record({
	id: "int32",
	icon: "int32",
	lv: "int32",
	camp: "int8",
	star: "int8",
	label: "string",
}) {}
export class HeroJueXingHeroNet extends record({
	dynamicData: HeroDynamic,
	simpleData: HeroSimple,
	zhandouli: "float64",
	atk: "float64",
	hp: "float64",
	def: "float64",
	speed: "float64",
}) {}
export class HeroJueXingNet extends record({
	id: "int32",
	index: "int16",
	star: "int8",
	nextStar: "int8",
	maxLv: "int16",
	nextMaxLv: "int16",
	isAllSkillUp: "int8",
	skillUp: [SkillNet],
	speedUp: "int8",
	atkUpRate: "int8",
	hpUpRate: "int8",
	needItemCnt: "int32",
	needHeros: [UpStarCond],
	needItems: [ItemData],
}) {}
/** `id`: how many claimed tasks the box needs. */
export class HeroLogBox extends record({ id: "int8", state: "int8", item: [ItemData] }) {}
export class HeroLogTask extends record({
	id: "int32",
	nowCnt: "int32",
	maxCnt: "int32",
	state: "int8",
	desc: "string",
	panelID: "int32",
	item: [ItemData],
}) {}
export class HeroManito extends record({
	heroInfo: HeroInfo,
	player: RoleBase,
	heroIndex: "int32",
	svrName: "string",
	zhandouli: "int32",
}) {}
export class HeroRiseReward extends record({ lv: "int32", lock: "int8", item: [ItemData] }) {}
export class HeroRiseTask extends record({
	id: "int8",
	name: "string",
	desc: "string",
	exp: "int32",
	needCnt: "int32",
	nowCnt: "int32",
	state: "int8",
}) {}
export class HeroShareData extends record({
	uuid: "string",
	heroIndex: "int32",
	heroSimple: HeroSimple,
	heroStatic: HeroStatic,
	heroDynamic: HeroDynamic,
	equips: [ItemData],
	fuWens: [FuwenMsg],
}) {}
export class HeroStats extends record({ power: ["int8"], totalPoint: "int16", dingwei: "string" }) {}
export class HeroUpgadeData extends record({
	id: "int32",
	maxLv: "int16",
	zhandouli: "float64",
	attr: [Attr],
	needJinbi: "int32",
	needItemCnt: "int32",
}) {}
/** `state`: 1 if the player can't buy the offer now. `price`: the price before the discount. */
export class HfSeckillGiftNet extends record({
	id: "int32",
	item: [ItemData],
	buyItem: BuyItem,
	price: "int32",
	state: "int8",
	name: "string",
}) {}
export class HfUseDiamondNet extends record({
	id: "int8",
	item: [ItemData],
	state: "int8",
	needUse: "int32",
	nowUse: "int32",
	desc: "string",
}) {}
/** `state`: 1 if the player has wished for this item. */
export class HfWishCupNet extends record({ id: "int8", item: [ItemData], state: "int8" }) {}
export class HuanJingTowerData extends record({ lv: "int16", head: ["int32"], body: "int32", reward: [ItemData] }) {}
/**
 * `index`: 1 is the latest win, 2 the fastest, 3 the one with the lowest power. `useTime`: the length of the fight in
 * seconds.
 */
export class HuangJingTowerRecord extends record({
	index: "int32",
	roleBase: RoleBase,
	zhanli: "int32",
	time: "int32",
	useTime: "int32",
}) {}
export class HuangJingTowerReward extends record({
	id: "int32",
	reward: [ItemData],
	status: "int8",
	needLv: "int16",
}) {}
export class HuangJingTowerThreeRank extends record({ roleBase: RoleBase, lv: "int32" }) {}
/**
 * `state`: an `ActivityState`. The first of `args` is the rank that the arena's screen shows for the player, or 0 for
 * none.
 */
export class JJCActNet extends record({
	id: "int8",
	panelID: "int16",
	bg: "int8",
	name: "string",
	desc: "string",
	state: "int8",
	leftTime: "int32",
	reward: [ItemData],
	isRed: "int8",
	args: ["int32"],
}) {}
export class JJC_BOX extends record({ item: [ItemData], reachCnt: "int8", state: "int8" }) {}
/** `worshipState`: 1 if the viewer can still like this player today. */
export class JJC_MEMBER extends record({
	rank: "int32",
	jifen: "int32",
	worshipCnt: "int32",
	worshipState: "int8",
	roleBase: RoleBase,
}) {}
/** `identity`: the id of the replay. `result`: a `FightResult`. */
export class JJC_RECORD extends record({
	identity: "string",
	roleBase: RoleBase,
	result: "int8",
	jifenChange: "int32",
	time: "int32",
}) {}
export class JJC_REWARD_ITEM extends record({ maxRank: "int32", minRank: "int32", items: [ItemData] }) {}
export class JibanInfoNet extends record({
	id: "int16",
	quality: "int8",
	name: "string",
	desc: "string",
	heroList: [HeroSimple],
}) {}
export class JibanPosNet extends record({
	id: "int16",
	hero: HeroSimple,
	isOpen: "int8",
	tip: "string",
	sort: "int8",
}) {}
/** `state`: a `BetState`. */
export class JingCaiRecord extends record({
	roleBase: [RoleBase],
	winUuid: "string",
	round: "int8",
	state: "int8",
	yaCnt: "int16",
	yaWinCnt: "int16",
	yaLosCnt: "int16",
	yaUuid: "string",
	vestID: "string",
}) {}
/** `pei`: the odds, in hundredths. */
export class JingCaiTeam extends record({ team: GodWarTeam, pei: "int32" }) {}
export class JingLianLvData extends record({ lv: "int16", attr: Attr }) {}
export class JjcLadderRankNet extends record({
	rank: "int32",
	uuid: "string",
	name: "string",
	svrName: "string",
	body: "int32",
	head: "int32",
	headFrame: "int32",
	zhandouli: "int32",
	unionName: "string",
	heroList: [HeroSimple],
	svrIndex: "int32",
}) {}
/** `state`: a `LadderState`. */
export class JjcLadderData extends record({
	state: "int8",
	leftTime: "int32",
	mobaiRed: "int8",
	logRed: "int8",
	list: [JjcLadderRankNet],
	myRank: "int32",
	leftCnt: "int32",
	leftBuyCnt: "int32",
	buyCost: "int32",
}) {}
export class JjcLadderLogNet extends record({
	time: "int32",
	attacker: RoleBase,
	defender: RoleBase,
	isWin: "int8",
	videoUuid: "string",
	atkSvr: "string",
	defSvr: "string",
	atkRank: "int32",
	defRank: "int32",
}) {}
/** `isMobai`: 0 if the viewer can still like this player today, else 1. */
export class JjcLadderMobaiNet extends record({
	rank: "int32",
	uuid: "string",
	name: "string",
	svrName: "string",
	body: "int32",
	head: "int32",
	headFrame: "int32",
	cnt: "int32",
	isMobai: "int8",
	svrIndex: "int32",
}) {}
export class JjcLadderRewardNet extends record({ rankMin: "int32", rankMax: "int32", items: [ItemData] }) {}
export class JjcLadderRoardNet extends record({ unionName: "string", rolebase: RoleBase }) {}
export class KingWorldNet extends record({
	id: "int32",
	maxCnt: "int32",
	nowCnt: "int32",
	state: "int8",
	desc: "string",
	item: [ItemData],
	panelID: "int32",
	sort: "int8",
	tubiao: "int32",
}) {}
export class LeichongHaoliNet extends record({ id: "int16", need: "int16", state: "int8", reward: [ItemData] }) {}
export class LeijiChongzhiNet extends record({ id: "int16", maxCnt: "int32", reward: [ItemData], state: "int8" }) {}
/** `status`: 1 if the steps in `guideList` are done. */
export class LevelGuideData extends record({
	id: "int32",
	noticeLv: "int16",
	panelId: "int32",
	status: "int8",
	guideList: ["int16"],
}) {}
export class LevelUpData extends record({
	oldLv: "int32",
	newLv: "int32",
	items: [ItemData],
	dialog: "int16",
	dialogName: "string",
	content: "string",
	noticeLv: "int16",
	panelId: "int32",
}) {}
/** `id`: divided by 100 and rounded down, it is the number of the medal's picture. */
export class LiLianTask extends record({
	id: "int32",
	taskName: "string",
	taskDesc: "string",
	finishCnt: "float64",
	needCnt: "float64",
	items: [ItemData],
	state: "int8",
	panelID: "int32",
}) {}
export class LiLianTaskState extends record({
	taskType: "int8",
	finishCnt: "int32",
	needCnt: "int32",
	isRed: "int8",
}) {}
export class LianyuBoardNet extends record({ rank: "int8", name: "string", lv: "int32" }) {}
export class LianyuBoardRewardNet extends record({ minRank: "int32", maxRank: "int32", items: [ItemData] }) {}
export class LianyuDailyRewardNet extends record({ needLv: "int32", items: [ItemData] }) {}
/** `status`: 0 if the player has not begun a climb today, 1 if he has, 2 if he has received all rewards of the day. */
export class LianyuDataNet extends record({
	maxLv: "int32",
	boardList: [LianyuBoardNet],
	myRank: "int32",
	myRankItems: [ItemData],
	firstNeedLv: "int32",
	firstItems: [ItemData],
	firstLeftCnt: "int32",
	rewardRed: "int8",
	helpRed: "int8",
	status: "int8",
	todayStartLv: "int32",
	todayWinLv: "int32",
	helpHero: [HeroSimple],
	helpByUuid: "string",
}) {}
export class LianyuFightDataNet extends record({
	lv: "int32",
	buffer: ItemData,
	items: [ItemData],
	isAllGet: "int8",
	needLv: "int8",
	lastLv: "int32",
	firstNeedLv: "int32",
	firstItems: [ItemData],
	firstCanGet: "int8",
}) {}
/** `leftLv`: how many floors are left to the reward; 0 if it can be claimed, -1 if it has been claimed. */
export class LianyuFirstRewardNet extends record({ needLv: "int32", items: [ItemData], leftLv: "int32" }) {}
export class LianyuHelpNet extends record({ uuid: "string", name: "string", heroSimple: HeroSimple }) {}
export class LimitBuyNet extends record({
	id: "int16",
	nowCnt: "int16",
	maxCnt: "int16",
	desc: "string",
	reward: [ItemData],
	buyItem: BuyItem,
}) {}
export class LimitGiftBagNet extends record({
	id: "int16",
	name: "string",
	buy: "int32",
	maxBuy: "int8",
	endTime: "int32",
	buyItem: BuyItem,
	reward: [ItemData],
}) {}
export class LivenessReward extends record({ reward: [ItemData], lv: "int8", status: "int8" }) {}
export class LoginSignReward extends record({ item: ItemData, state: "int8" }) {}
export class LuckData extends record({ id: "int32", item: ItemData, status: "int8" }) {}
/** `flag`: 1 if the mail has attachments. */
export class MailNet extends record({
	uuid: "string",
	type: "int8",
	senderName: "string",
	identity: "string",
	sendTime: "int32",
	read: "int8",
	get: "int8",
	head: "int32",
	flag: "int8",
	fbTime: "int32",
	fbContent: "string",
	fbHead: "int32",
	fbLv: "int32",
}) {}
export class MangHeCjNet extends record({ id: "int32", need: "int32", item: ItemData }) {}
/** `rare`: the chance of the item, in hundredths of a percent. */
export class MangHeItemRareNet extends record({ id: "int32", rare: "int32", item: ItemData }) {}
export class MengxinReach extends record({ id: "int8", item: [ItemData], jifen: "int32", state: "int8" }) {}
export class MengxinTask extends record({
	id: "int8",
	name: "string",
	desc: "string",
	item: [ItemData],
	needCnt: "int32",
	nowCnt: "int32",
	state: "int8",
	panelID: "int32",
}) {}
export class MiLingTaskNet extends record({
	id: "int16",
	name: "string",
	have: "int32",
	need: "int32",
	state: "int8",
	reward: [ItemData],
}) {}
/**
 * `state`: 0 the player has no valid card, 1 he can claim the day's diamonds, 2 he has claimed them. `day`: how many
 * days the card lasts, or 0 if it never ends. `endTime`: until then, the player can't buy the card again.
 */
export class MonthCardData extends record({
	id: "int8",
	name: "string",
	startTime: "int32",
	endTime: "int32",
	day: "int16",
	get: "int32",
	state: "int8",
	yuanbao: ItemData,
	instantly: ItemData,
	buyItem: BuyItem,
}) {}
export class MonthData extends record({
	id: "int32",
	desc: "string",
	cur: "int32",
	max: "int32",
	reward: [ItemData],
}) {}
export class MoshouLvUp extends record({ nowJinDu: "int32", needJinDu: "int32", needItem: [ItemData] }) {}
export class MoshouLvUpNet extends record({
	moshouID: "int32",
	name: "string",
	body: "int32",
	moshouLv: "int16",
	lvAttrs: [Attr],
	moshouLvUp: [MoshouLvUp],
}) {}
export class MoshouPreView extends record({ moshouID: "int32", name: "string", body: "int32" }) {}
export class MoshouPutOn extends record({
	moshouID: "int32",
	moshouName: "string",
	moshouIcon: "int32",
	moshouLv: "int16",
	moshouSkill: MoshouSkill,
}) {}
export class MoshouReds extends record({ lvUpRed: "int8", jinglianRed: "int8", zhuHunRed: "int8", skillRed: "int8" }) {}
export class MoshouXilianCao extends record({
	id: "int32",
	index: "int8",
	rare: "int8",
	lv: "int8",
	name: "string",
	needZuanshi: "int32",
	attrs: [Attr],
	nextAttr: [Attr],
	nextRate: "int8",
	item: ItemData,
}) {}
/** `first` to `third`: the items between which the player can choose. `one` to `three`: the chosen ones. */
export class NdCustomNet extends record({
	id: "int32",
	fixed: [ItemData],
	buyItem: [BuyItem],
	first: [ItemData],
	second: [ItemData],
	third: [ItemData],
	one: [ItemData],
	two: [ItemData],
	three: [ItemData],
	limitCnt: "int8",
	nowCnt: "int8",
	price: "int32",
	state: "int8",
	name: "string",
}) {}
export class NdSevenDayNet extends record({ day: "int8", item: [ItemData], state: "int8" }) {}
export class NdTaskBoxNet extends record({ id: "int8", item: [ItemData], needCnt: "int32", state: "int8" }) {}
export class NdTaskNet extends record({
	id: "int8",
	panelID: "int32",
	name: "string",
	desc: "string",
	item: [ItemData],
	needCnt: "int32",
	nowCnt: "int32",
	state: "int8",
}) {}
export class OneKeyHeChengList extends record({ itemData: [ItemData], price: "int32" }) {}
export class OnlineReward extends record({ item: ItemData, status: "int8", id: "int8" }) {}
export class OpenServerOnwerData extends record({ rank: "int32", rankValue: "int32", items: [ItemData] }) {}
/** `uid`: "-1" if the place is vacant. */
export class OpenServerRankList extends record({
	rank: "int32",
	rankNeedValue: "int32",
	items: [ItemData],
	uid: "string",
	name: "string",
	head: "int32",
	rankValue: "int32",
	headFrame: "int32",
}) {}
export class OpenServerRankRewardList extends record({
	minRank: "int32",
	maxRank: "int32",
	rankNeedValue: "int32",
	items: [ItemData],
}) {}
export class OpenServerSChargeList extends record({
	id: "int32",
	items: [ItemData],
	needPrice: "int32",
	maxCnt: "int32",
	cnt: "int32",
	state: "int8",
}) {}
export class OpenServerTConsumeList extends record({
	id: "int32",
	items: [ItemData],
	needConsume: "int32",
	state: "int8",
}) {}
/** `msgType`: a `PaomaType`. */
export class PAOMA_ITEM extends record({ msgType: "int8", msg: "string", isJson: "int8", name: "string" }) {}
export class PremiumGift extends record({
	id: "int8",
	item: [ItemData],
	cnt: "int8",
	maxCnt: "int8",
	buyMsg: [BuyItem],
	needItem: [ItemData],
	icon: "int32",
}) {}
export class PutEquip extends record({ equip: ItemData, pos: "int8" }) {}
/** `param`: the value by which the player is ranked. `desc`: a text that contains the value required for this rank. */
export class RankListNet extends record({
	rank: "int32",
	maxRank: "int32",
	minRank: "int32",
	roleBase: [RoleBase],
	desc: "string",
	item: [ItemData],
	param: "int32",
}) {}
export class RedBagBillboard extends record({ role: RoleBase, totalMoney: "int32", bagCnt: "int32", post: "int8" }) {}
/** `maxSendCnt`: how many red bags of this kind the player can still send today. */
export class RedBagInfo extends record({
	type: "int8",
	index: "int32",
	name: "string",
	reward: [ItemData],
	item: [ItemData],
	maxSendCnt: "int8",
	bagCnt: "int8",
	desc: "string",
	buttonTxt: "string",
	rewardTxt: "string",
	buyItem: BuyItem,
}) {}
export class RefineDesc extends record({ desc: "string" }) {}
export class RefineFuwenList extends record({ fuwen: ItemData, pos: "int8", heroID: "int32", heroIndex: "int32" }) {}
export class RelationRole extends record({ role: RoleBase, vipLv: "int8" }) {}
/**
 * `cnt` of at most `cntMax` invited players have reached the power `counter`. The player has claimed the reward for
 * `getCht` of them.
 */
export class RelationWard extends record({
	id: "int16",
	rewards: [ItemData],
	type: "int8",
	counter: "int32",
	cnt: "int8",
	cntMax: "int8",
	getCht: "int8",
	txt: "string",
}) {}
/** `type`: 1 league, 2 king tournament, 3 ladder, 4 duel. `result`: a `ReportResult`. */
export class ReportData extends record({
	id: "string",
	type: "int8",
	atkRole: RoleBase,
	defRole: RoleBase,
	atkHeros: [HeroSimple],
	defHeros: [HeroSimple],
	atkRank: "int16",
	defRank: "int16",
	atkFormation: "int16",
	defFormation: "int16",
	round: "int8",
	roundMax: "int8",
	admire: "int32",
	collect: "int32",
	time: "int32",
	result: "int8",
	isCollect: "int8",
	isAdmire: "int8",
}) {}
export class ResourceList extends record({
	id: "int16",
	icon: "string",
	title: "string",
	desc: "string",
	funlist: [GetResourceWay],
}) {}
export class RewardData extends record({
	id: "int32",
	item: ItemData,
	chance: "int32",
	getCnt: "int8",
	maxCnt: "int8",
}) {}
export class RewardRecord extends record({ id: "int8", tips: "string", timer: "int32", order: "int32" }) {}
export class RichangLibaoNet extends record({
	id: "int8",
	items: [ItemData],
	name: "string",
	buyItem: [BuyItem],
	cnt: "int32",
	maxCnt: "int32",
}) {}
/**
 * `id`: a `System`. `lockType`: 1 if screens can hide the system while it is locked. `doubleDay`: the weekday on which
 * the system gives double rewards, from 1 for Monday to 7 for Sunday, or 0 for none. `dobule`: 1 if the system is
 * marked with double rewards today.
 */
export class RoleSystemNet extends record({
	id: "int16",
	isOpen: "int8",
	lv: "int32",
	needDay: "int32",
	dot: "int8",
	touch: "int8",
	lockType: "int8",
	name: "string",
	desc: "string",
	doubleDay: "int8",
	doubleDesc: "string",
	panelID: "int16",
	dobule: "int8",
}) {}
export class SetNewYearHelp extends record({ type: "int8", cur: "int16", max: "int16", desc: "string" }) {}
export class SevenDayGift extends record({
	id: "int16",
	giftVipExp: "int32",
	item: [ItemData],
	buyMsg: BuyItem,
	status: "int8",
}) {}
export class SharePlatformBoardNet extends record({ rank: "int32", roleBase: RoleBase, value: "int32" }) {}
export class SharePlatformBoardReward extends record({ minRank: "int32", maxRank: "int32", rewards: [ItemData] }) {}
export class SharePlatformRewardNet extends record({
	id: "int8",
	needValue: "int16",
	state: "int8",
	rewards: [ItemData],
}) {}
/** `refreshType`: see RefreshDefine.ts. */
export class ShopInfo extends record({
	shopType: "int8",
	mainType: "int8",
	icon: "int32",
	refreshType: "int8",
	name: "string",
}) {}
export class SimpleMsg extends record({ icon: "int32", weightLv: "int8", name: "string" }) {}
export class SingleDabiaoNet extends record({
	id: "int32",
	limitCnt: "int8",
	nowCnt: "int8",
	desc: "string",
	state: "int8",
	buyID: "int32",
	item: [ItemData],
}) {}
export class SkinNet extends record({
	id: "int32",
	heroName: "string",
	name: "string",
	desc: "string",
	head: "int32",
	body: "int32",
	icon: "int32",
	camp: "int32",
	order: "int32",
	type: "int8",
	upID: "int32",
	attrs: [Attr],
	fenjie: [ItemData],
	upAddExp: "int32",
	upNeedExp: "int32",
	ronghe: "int8",
	quality: "int8",
}) {}
export class SkinBagNet extends record({ data: SkinNet, ind: "int32", isOn: "int8" }) {}
export class SkinPreviewNet extends record({ data: SkinNet, weight: "int32" }) {}
export class SkinUpdateNet extends record({ data: SkinBagNet, op: "int8" }) {}
export class SpecificNet extends record({
	id: "int8",
	order: "int16",
	item: ItemData,
	buyItem: BuyItem,
	vipexp: "int32",
}) {}
export class SpecificDataNet extends record({
	id: "int16",
	needZuanshi: "int32",
	reward: [ItemData],
	list: [SpecificNet],
}) {}
export class StrategyInfo extends record({ id: "int16", name: "string", team: [HeroInfo], desc: "string" }) {}
export class SumWinScore extends record({
	id: "int32",
	cur: "int32",
	max: "int32",
	reward: [ItemData],
	desc: "string",
}) {}
export class SuperFundRewardNet extends record({ day: "int8", reward: ItemData, isGet: "int8" }) {}
export class SuperFundNet extends record({
	type: "int8",
	canBuy: "int8",
	list: [SuperFundRewardNet],
	vipexp: "int32",
	zuanshi: "int32",
	buyItem: BuyItem,
}) {}
export class Tencent_daily extends record({ vipLv: "int8", reward: [ItemData] }) {}
/** `isGet`: 1 claimed. */
export class Tencent_lvup_reward_msg extends record({ reward: [ItemData], isGet: "int8", lv: "int32", id: "int8" }) {}
export class TequanQORJinjinNet extends record({ buyItem: BuyItem, fundFlag: "int8", lvRewardMsg: [FundQORReward] }) {}
export class TequanShopNet extends record({
	id: "int8",
	buyItem: [BuyItem],
	needZuanshi: "int32",
	cnt: "int32",
	maxCnt: "int32",
	leftTime: "int32",
	name: "string",
	item: [ItemData],
	desc: "string",
	limitDesc: "string",
}) {}
export class TheStarsRecordList extends record({
	atkData: RoleBase,
	formation: "string",
	heroList: [HeroInfo],
	time: "int32",
	videoUuid: "string",
	evolveCnt: "int32",
	result: "int8",
}) {}
export class ThroneMonster extends record({ body: "int32", camp: "int8", lv: "int32" }) {}
export class ThroneMsg extends record({
	bodyID: "int32",
	name: "string",
	id: "int8",
	vestId: "string",
	chenghaoIcon: "int32",
}) {}
/** `index`: the id of the reward, for the request that claims it. */
export class Tongguan extends record({
	reward: [ItemData],
	heroReward: [HeroSimple],
	status: "int8",
	levelName: "string",
	index: "int32",
	nowBattle: "string",
}) {}
export class TopupItemNet extends record({ id: "int8", buyItem: BuyItem }) {}
export class TuiSongLiBao extends record({
	id: "int16",
	leftTime: "int32",
	desc: "string",
	reward: [ItemData],
	bg: "int16",
	fanli: "int16",
	buyItem: BuyItem,
	giftVipExp: "int32",
	type: "int8",
	isBuy: "int8",
}) {}
export class UnionApplyMsg extends record({ roleBase: RoleBase, flag: "int8" }) {}
/** `type`: 1 to 3, the highest is the most expensive. `state`: a `DonationState`. */
export class UnionDonate extends record({
	unionContr: ItemData,
	unionExp: "int32",
	needCost: ItemData,
	type: "int8",
	state: "int8",
}) {}
/** `endTime`: the seconds until the buff ends. */
export class UnionEctypeBuff extends record({
	lv: "int8",
	maxLv: "int8",
	endTime: "int32",
	attr: [Attr],
	upNeed: "int32",
	nextAttr: [Attr],
}) {}
/** `statu`: a `ChapterState`. */
export class UnionEctypeState extends record({ level: "int32", statu: "int8", bossID: "int32", name: "string" }) {}
export class UnionLiveness extends record({
	taskID: "int8",
	type: "int8",
	nowReach: "int32",
	need: "int32",
	nowCnt: "int32",
	maxCnt: "int8",
	liveness: "int32",
	pageID: "int32",
	status: "int8",
	name: "string",
	desc: "string",
}) {}
export class UnionLogMsg extends record({ logMsg: "string" }) {}
/** `post`: a `Post`. `lastLogoutTime`: seconds since the logout; 0 is online. */
export class UnionMember extends record({
	roleBase: RoleBase,
	post: "int8",
	inUnionWar: "int8",
	lastLogoutTime: "int32",
	totalDonate: "int32",
	todayDonate: "int32",
	liveLv: "int8",
}) {}
export class UnionMsg extends record({
	unionIdentity: "string",
	unionUuid: "string",
	name: "string",
	lv: "int8",
	curCnt: "int8",
	maxCnt: "int8",
	bannerID: "int8",
	needLv: "int16",
	notice: "string",
	exp: "int32",
	maxExp: "int32",
	presidentName: "string",
	isApply: "int8",
}) {}
export class UnionOneEctypeRankList extends record({
	roleBase: RoleBase,
	damage: "float64",
	like: "int32",
	isLike: "int8",
	reward: [ItemData],
	post: "int8",
}) {}
export class UnionOneEctypeRankReward extends record({ minRank: "int32", maxRank: "int32", reward: [ItemData] }) {}
export class UnionOneEctypeMsg extends record({
	level: "int32",
	monsterName: "string",
	body: "int32",
	rankList: [UnionOneEctypeRankList],
	bloodVolume: "float64",
	allBlood: "float64",
	comEff: "float64",
	reward: [ItemData],
	killReward: [ItemData],
	rankReward: [UnionOneEctypeRankReward],
}) {}
/** `statu`: a `PacketState`. `nowCnt` of `bagCnt` shares have been taken. */
export class UnionRedBag extends record({
	id: "int32",
	type: "int8",
	name: "string",
	sender: RoleBase,
	senderPost: "int8",
	statu: "int8",
	bagCnt: "int8",
	nowCnt: "int8",
	time: "int32",
	desc: "string",
	item: [ItemData],
}) {}
/** `banner`: the picture and the required guild level, joined by "&". */
export class UnionTechnology extends record({
	lv: "int8",
	maxLV: "int8",
	canLvUp: "int8",
	tier: "int8",
	techMsgNext: [Attr],
	name: "string",
	lvUpNeed: [ItemData],
	banner: "string",
	techMsg: [Attr],
}) {}
/** `star`: how many stars the attack has taken, or 0 if the stronghold was a ruin already. */
export class UnionWarAtkLogNet extends record({
	upTime: "int32",
	ret: "int8",
	name: "string",
	defName: "string",
	star: "int8",
	jifen: "int16",
	unionUuid: "string",
	buffLv: "int8",
	atkUnionStar: "int32",
}) {}
export class UnionWarBoxNet extends record({ isOpen: "int8", item: [ItemData], name: "string" }) {}
export class UnionWarChengjiuNet extends record({
	id: "int16",
	title: "string",
	state: "int8",
	cnt: "int16",
	maxCnt: "int16",
	item: [ItemData],
}) {}
/** `result` is 1 if the attacker has won, else 0. */
export class UnionWarDefLogNet extends record({
	id: "int32",
	name: "string",
	zhandouli: "float64",
	diff: "int8",
	result: "int8",
	time: "int32",
	formation: "string",
	videoIndex: "string",
	list: [HeroSimple],
}) {}
/**
 * A difficulty; its place in the list, from 1, is its number. `rate`: the strength of the defenders, in hundredths of a
 * percent.
 */
export class UnionWarDiff extends record({
	diff: "int32",
	rate: "int32",
	star: "int8",
	jifen: "int32",
	item: [ItemData],
}) {}
export class UnionWarMatchNet extends record({
	nameLeft: "string",
	rankLeft: "int16",
	nameRight: "string",
	rankRight: "int16",
	svrNameLeft: "string",
	svrNameRight: "string",
}) {}
export class UnionWarMemberNet extends record({
	index: "int16",
	uuid: "string",
	name: "string",
	star: "int8",
	zhandouli: "float64",
	rank: "int16",
	x: "int32",
	y: "int32",
}) {}
export class UnionWarRankNet extends record({
	uuid: "string",
	rank: "int16",
	roleBase: RoleBase,
	job: "int8",
	items: [ItemData],
	jifen: "int16",
	star: "int32",
}) {}
export class UnionWarRankRewardNet extends record({
	id: "int8",
	minRank: "int32",
	maxRank: "int32",
	items: [ItemData],
}) {}
export class UnionWarShopNet extends record({
	id: "int8",
	cnt: "int32",
	maxCnt: "int32",
	needLv: "int32",
	item: ItemData,
	cost: "int32",
	discount: "int32",
}) {}
export class UnionWarTeamNet extends record({
	unionUuid: "string",
	name: "string",
	bannerID: "int8",
	star: "int16",
	svrName: "string",
	list: [UnionWarMemberNet],
}) {}
export class UnionWarThreeRankNet extends record({ name: "string", rank: "int16" }) {}
export class ValleyBoardNet extends record({ rank: "int32", roleBase: RoleBase, killCnt: "int8" }) {}
export class ValleyExploreLog extends record({ time: "int32", content: "string" }) {}
export class ValleyFightBase extends record({ svrName: "string", leftCnt: "int32", maxCnt: "int32" }) {}
export class ValleyFightMoveNet extends record({
	camp: "int8",
	roadIndex: "int8",
	startPos: "int8",
	moveToPos: "int8",
	moveTime: "int32",
	moveTimeMax: "int32",
	name: "string",
	body: "int32",
}) {}
export class ValleyFightPlayer extends record({
	roleBase: RoleBase,
	attrsUp: [Attr],
	tili: "int8",
	isWin: "int8",
	heroList: [HeroSimple],
}) {}
export class ValleyInspireBase extends record({ svrName: "string", cnt: "int32", maxCnt: "int32" }) {}
export class ValleyInspireNet extends record({
	round: "int8",
	base1: ValleyInspireBase,
	base2: ValleyInspireBase,
	inspireItems: [ItemData],
	selectIndex: "int8",
}) {}
export class ValleyLogNet extends record({
	time: "int32",
	roleBase1: RoleBase,
	roleBase2: RoleBase,
	tili1: "int8",
	tili2: "int8",
	isWin: "int8",
}) {}
export class ValleyMainExplore extends record({ time: "int32", maxTime: "int32", exploreRed: "int8" }) {}
export class ValleyMainFight extends record({ fightState: "int8", leftTime: "int8", players: [ValleyFightMoveNet] }) {}
export class ValleyMainInfo extends record({ svrName: "string", star: "int8", roadStates: ["int8"] }) {}
export class ValleyMainNet extends record({
	state: "int8",
	leftTime: "int32",
	taskRed: "int8",
	logRed: "int8",
	isSign: "int8",
	roadIndex: "int8",
	info1: ValleyMainInfo,
	info2: ValleyMainInfo,
	exploreData: [ValleyMainExplore],
	fightData: [ValleyMainFight],
}) {}
export class ValleyRoadPlayer extends record({
	uuid: "string",
	name: "string",
	zhandouli: "float64",
	tili: "int8",
	heroList: [HeroSimple],
}) {}
export class ValleyTaskNet extends record({
	id: "int32",
	desc: "string",
	state: "int8",
	items: [ItemData],
	cnt: "int32",
	maxCnt: "int32",
}) {}
export class VipPowerDesc extends record({ desc: "string", isNew: "int8" }) {}
/** `libaoState`: 2 if the player has bought the gift. Until then, it is for sale from the VIP level `lv` on. */
export class VipPowerNet extends record({
	lv: "int8",
	descs: [VipPowerDesc],
	libaoItems: [ItemData],
	libaoState: "int8",
	libaoPriceNew: "int32",
	libaoPriceOld: "int32",
	yuekaItems: [ItemData],
	yuekaState: "int8",
}) {}
export class VipTabNet extends record({ lv: "int8", vipTab: "string", exp: "int32" }) {}
export class WeekActGroup extends record({ week: "int8", acts: [ActGroup] }) {}
export class WeekendFuliNet extends record({ id: "int8", name: "string", items: [ItemData], state: "int8" }) {}
export class WelfareGiftNet extends record({
	id: "int8",
	name: "string",
	items: [ItemData],
	cnt: "int8",
	cntMax: "int8",
	price: "int32",
	oldPrice: "int32",
	desc: "string",
}) {}
export class WishGift extends record({
	id: "int8",
	item: [ItemData],
	cnt: "int8",
	maxCnt: "int8",
	buyMsg: [BuyItem],
	needItem: [ItemData],
	icon: "int32",
	name: "string",
}) {}
/** `leftTime`: the seconds until the resonance slot can be filled again. */
export class XyGmGridNet extends record({ index: "int16", hero: [HeroSimple], oldLV: "int16", leftTime: "int32" }) {}
export class XyPowerAttrShowNet extends record({ quality: "int8", attrs: [Attr] }) {}
export class XyPowerAttrsNet extends record({ attrs: [Attr], attrsShow: [Attr] }) {}
export class XyPowerLvNet extends record({ camp: "int8", lv: "int16" }) {}
export class YjBoardNet extends record({ rank: "int16", roleBase: RoleBase, layer: "int32", tansuo: "int32" }) {}
export class YjBuffNet extends record({ attr: Attr }) {}
export class YjHeroNet extends record({ heroSimple: HeroSimple, isFight: "int8" }) {}
/** `type`: a `Slab`. `monster`: the team that guards the slab, or empty. It decides whether this is a guard. */
export class YjGridDataNet extends record({ type: "int8", icon: "int32", item: [ItemData], monster: [YjHeroNet] }) {}
export class YjGridNet extends record({ index: "int8", gridData: [YjGridDataNet] }) {}
/**
 * `answer`: the answer that the player has chosen, from 1. `rightSelect`: the right answer, from 1. Both are 0 until
 * the player has answered.
 */
export class YjQuestionNet extends record({
	questionID: "int16",
	question: "string",
	select1: "string",
	select2: "string",
	select3: "string",
	select4: "string",
	rightSelect: "int8",
	answer: "int8",
}) {}
/** `isBuy`: 1 sold. `discount`: 8 or 80 if the item costs 80 % of its former price. */
export class YjShoperItemNet extends record({
	allShopID: "int16",
	item: ItemData,
	needItem: ItemData,
	isBuy: "int8",
	discount: "int8",
}) {}
/** `yaojiType`: a `Potion`. `canUse`: how many the player has. */
export class YjYaojisNet extends record({ yaojiType: "int8", item: ItemData, canUse: "int32" }) {}
/** `state`: a `KillState`. */
export class YjkillMonsterNet extends record({ needCnt: "int32", nowCnt: "int32", state: "int8" }) {}
/** `panelID`: the page to open. `red`: above 0 shows the red dot. `name`: if empty, the page has its usual label. */
export class YunYingFuncNet extends record({
	id: "int16",
	icon: "int32",
	red: "int8",
	panelID: "int16",
	effect: "int32",
	leftTime: "int32",
	endTime: "int32",
	startTime: "int32",
	param: "int32",
	name: "string",
}) {}
export class YunYingIconNet extends record({
	id: "int16",
	icon: "int32",
	red: "int8",
	leftTime: "int32",
	sortID: "int16",
	panelID: "int16",
	pos: "int8",
}) {}
export class openServerGift extends record({
	day: "int8",
	state: "int8",
	item: [ItemData],
	buyItem: [BuyItem],
	nowCnt: "int8",
	limitCnt: "int8",
}) {}
