import { countersFeature } from "../common/counters";
import { mailFeature } from "../common/mail";
import { unclaimedFeature } from "../common/unclaimed";
import type { Feature } from "../Feature";
import { abyssFeature } from "./abyss/abyss";
import { auguryFeature } from "./activity/augury";
import { cardsFeature } from "./activity/cards";
import { firstRechargeFeature } from "./activity/firstRecharge";
import { fundsFeature } from "./activity/funds";
import { giftListsFeature } from "./activity/giftLists";
import { heroTrialFeature } from "./activity/heroTrial";
import { kingCardFeature } from "./activity/kingCard";
import { openingDaysFeature } from "./activity/openingDays";
import { rebatesFeature } from "./activity/rebates";
import { weeklyShopsFeature } from "./activity/weeklyShops";
import { adventureMapFeature } from "./adventure/adventureMap";
import { copiesFeature } from "./adventure/copies";
import { demonLordFeature } from "./adventure/demonLord";
import { lairFeature } from "./adventure/lair";
import { arenaHubFeature } from "./arena/hub";
import { ladderFeature } from "./arena/ladder";
import { leagueFeature } from "./arena/league";
import { thronesFeature } from "./arena/thrones";
import { battlesFeature } from "./battle/battles";
import { prologueFeature } from "./battle/prologue";
import { sampleBattlesFeature } from "./battle/samples";
import { showFeature } from "./battle/show";
import { billboardFeature } from "./billboard/billboard";
import { computedPlayersFeature } from "./computed/computedPlayers";
import { computedTeamFeature } from "./computed/computedTeam";
import { bondsFeature } from "./editor/bonds";
import { editorFeature } from "./editor/editor";
import { carnivalFeature } from "./festival/carnival";
import { customGiftFeature } from "./festival/customGift";
import { loginDaysFeature } from "./festival/loginDays";
import { mergeFeature } from "./festival/merge";
import { equipmentForgeFeature } from "./forge/equipment";
import { rerollFeature } from "./forge/reroll";
import { runeMergeFeature } from "./forge/runeMerge";
import { runeRefineFeature } from "./forge/runeRefine";
import { divinationFeature } from "./fortune/divination";
import { wheelFeature } from "./fortune/wheel";
import { guideFeature } from "./guide/guide";
import { guildActivityFeature } from "./guild/activity";
import { guildBossFeature } from "./guild/boss";
import { computedGuildsFeature } from "./guild/computedGuilds";
import { guildDonationsFeature } from "./guild/donations";
import { guildJoiningFeature } from "./guild/joining";
import { guildManagementFeature } from "./guild/management";
import { guildPacketsFeature } from "./guild/packets";
import { guildScienceFeature } from "./guild/science";
import { guildWarFeature } from "./guildWar/war";
import { heroEventFeature } from "./heroEvent/heroEvent";
import { bookFeature } from "./heroes/book";
import { cabinetFeature } from "./heroes/cabinet";
import { commentsFeature } from "./heroes/comments";
import { conversionsFeature } from "./heroes/conversions";
import { heroesFeature } from "./heroes/heroes";
import { palaceFeature } from "./heroes/palace";
import { recruitsFeature } from "./heroes/recruits";
import { resonanceFeature } from "./heroes/resonance";
import { heroShareFeature } from "./heroes/share";
import { starsFeature } from "./heroes/stars";
import { trainingFeature } from "./heroes/training";
import { wearFeature } from "./heroes/wear";
import { bagFeature } from "./items/bag";
import { openingFeature } from "./items/opening";
import { quickBuyFeature } from "./items/quickBuy";
import { runesFeature } from "./items/runes";
import { sellingFeature } from "./items/selling";
import { walletFeature } from "./items/wallet";
import { kingFeature } from "./king/king";
import { chestsFeature } from "./newHero/chests";
import { newHeroFeature } from "./newHero/newHero";
import { prayerFeature } from "./newHero/prayer";
import { newcomerFeature } from "./player/newcomer";
import { onlineFeature } from "./player/online";
import { privilegesFeature } from "./player/privileges";
import { roleFeature } from "./player/role";
import { raceBoardsFeature } from "./races/boardPages";
import { cycleFeature } from "./races/cycle";
import { openServerFeature } from "./races/openServer";
import { racePrizesFeature } from "./races/prizes";
import { blindBoxFeature } from "./recharge/blindBox";
import { dailyDealsFeature } from "./recharge/dailyDeals";
import { diamondPacksFeature } from "./recharge/diamondPacks";
import { purchasesFeature } from "./recharge/purchases";
import { vipGiftsFeature } from "./recharge/vipGifts";
import { workPassFeature } from "./recharge/workPass";
import { relicFeature } from "./relic/relic";
import { relicShopsFeature } from "./relic/shops";
import { confettiFeature } from "./shop/confetti";
import { goldFeature } from "./shop/gold";
import { shopsFeature } from "./shop/shops";
import { cardFeature } from "./social/card";
import { chatFeature } from "./social/chat";
import { friendsFeature } from "./social/friends";
import { invitationsFeature } from "./social/invitations";
import { lettersFeature } from "./social/letters";
import { newsFeature } from "./social/news";
import { reportsFeature } from "./social/reports";
import { strategyFeature } from "./social/strategy";
import { looksFeature } from "./social/wardrobe";
import { idleFeature } from "./story/idle";
import { mainLineFeature } from "./story/mainLine";
import { worldMapFeature } from "./story/worldMap";
import { summonFeature } from "./summon/summon";
import { bountiesFeature } from "./tasks/bounties";
import { dailyTasksFeature } from "./tasks/daily";
import { timetableFeature } from "./tasks/timetable";
import { taskTrialsFeature } from "./tasks/trials";
import { welfareFeature } from "./tasks/welfare";
import { towerFeature } from "./tower/tower";
import { dotsFeature } from "./town/dots";
import { helpFeature } from "./town/help";
import { operationsFeature } from "./town/operations";
import { systemsFeature } from "./town/systems";
import { dragonFeature } from "./treasure/raising";
import { sealsFeature } from "./treasure/seals";
import { trialAidFeature } from "./trial/aid";
import { trialFeature } from "./trial/trial";

/**
 * The order of the features is also that of the login messages. For example, the heroes are sent before the line-ups,
 * which refer to them by bag index.
 */
export const features: readonly Feature[] = [
	// First, because it pays what is unclaimed before the days and seasons of the other features end.
	unclaimedFeature,
	roleFeature,
	countersFeature,
	onlineFeature,
	systemsFeature,
	heroesFeature,
	bagFeature,
	runesFeature,
	wearFeature,
	equipmentForgeFeature,
	rerollFeature,
	runeMergeFeature,
	runeRefineFeature,
	trainingFeature,
	heroShareFeature,
	recruitsFeature,
	starsFeature,
	cabinetFeature,
	bookFeature,
	resonanceFeature,
	palaceFeature,
	conversionsFeature,
	summonFeature,
	wheelFeature,
	divinationFeature,
	quickBuyFeature,
	sellingFeature,
	openingFeature,
	walletFeature,
	shopsFeature,
	goldFeature,
	editorFeature,
	bondsFeature,
	sealsFeature,
	dragonFeature,
	operationsFeature,
	giftListsFeature,
	rebatesFeature,
	fundsFeature,
	auguryFeature,
	cardsFeature,
	firstRechargeFeature,
	heroTrialFeature,
	kingCardFeature,
	openingDaysFeature,
	weeklyShopsFeature,
	heroEventFeature,
	commentsFeature,
	openServerFeature,
	raceBoardsFeature,
	racePrizesFeature,
	cycleFeature,
	confettiFeature,
	loginDaysFeature,
	mergeFeature,
	carnivalFeature,
	customGiftFeature,
	newHeroFeature,
	prayerFeature,
	chestsFeature,
	helpFeature,
	guideFeature,
	chatFeature,
	looksFeature,
	kingFeature,
	arenaHubFeature,
	ladderFeature,
	leagueFeature,
	thronesFeature,
	guildJoiningFeature,
	guildManagementFeature,
	guildDonationsFeature,
	guildScienceFeature,
	guildBossFeature,
	guildPacketsFeature,
	guildActivityFeature,
	guildWarFeature,
	computedGuildsFeature,
	newcomerFeature,
	purchasesFeature,
	diamondPacksFeature,
	vipGiftsFeature,
	dailyDealsFeature,
	blindBoxFeature,
	workPassFeature,
	privilegesFeature,
	mailFeature,
	mainLineFeature,
	idleFeature,
	worldMapFeature,
	adventureMapFeature,
	copiesFeature,
	lairFeature,
	demonLordFeature,
	relicFeature,
	relicShopsFeature,
	trialFeature,
	trialAidFeature,
	abyssFeature,
	cardFeature,
	friendsFeature,
	invitationsFeature,
	lettersFeature,
	newsFeature,
	reportsFeature,
	strategyFeature,
	towerFeature,
	billboardFeature,
	dailyTasksFeature,
	taskTrialsFeature,
	timetableFeature,
	bountiesFeature,
	welfareFeature,
	battlesFeature,
	prologueFeature,
	showFeature,
	sampleBattlesFeature,
	computedTeamFeature,
	computedPlayersFeature,
	// Last, so that the dots show the changes of all other features.
	dotsFeature,
];
