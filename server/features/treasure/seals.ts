// The seals: ten chapters of goals. Each claimed goal and each completed chapter makes all heroes of the player
// permanently stronger.
import { System } from "../../../assets/Script/configs/SystemDefine";
import { ChengjiuList, ChengjiuNet } from "../../../assets/Script/net/NetData";
import { BADGE, DRAGON_TASK, SealState } from "../../../assets/Script/ui/TreasurePanel/TreasureDefine";
import { type Pairs, tasks } from "../../../catalogue";
import { raiseTo } from "../../common/counters";
import { GoalState, goals } from "../../common/goals";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import type { Role } from "../../Role";
import { ownerOf } from "../../world/state";
import { summedAttrs } from "../heroes/attributes";
import { sendPowers } from "../heroes/changes";
import { gain } from "../items/goods";
import { attrList, rewardList } from "../items/itemData";
import { setLevel } from "../player/role";
import { demandOpen, isOpen } from "../town/systems";

type Chapter = (typeof tasks.seals)[number];

/**
 * Each goal carries a reference to its chapter. `page` compares these references with `===`, so
 * they must stay the catalogue's own objects.
 */
const rows = tasks.seals.flatMap((chapter) => chapter.tasks.map((task) => ({ ...task, chapter })));
const isChapterOpen = ({ readonlyRole }: Player, { need }: Chapter) => readonlyRole.level >= need;
const seals = goals("seals", rows, { isOpen: (player, { chapter }) => isChapterOpen(player, chapter) });

/**
 * The claims are kept by player, while bonuses and other features have only a role, hence the way
 * through `ownerOf`.
 */
const claimedBy = (role: Role) => seals.claimedIds(ownerOf(role));
/**
 * Counts claimed goals. One that is reached but not yet claimed keeps its chapter incomplete.
 */
const isComplete = (chapter: Chapter, claimed: readonly number[]) =>
	chapter.tasks.every(({ id }) => claimed.includes(id));

/**
 * An id that belongs to no chapter gives false.
 */
export const isChapterComplete = (role: Role, id: number) =>
	tasks.seals.some((chapter) => chapter.id === id && isComplete(chapter, claimedBy(role)));

/**
 * There is no separate flag for the dragon: claiming this one goal is what wakes it.
 */
export const isDragonAwake = (role: Role) => claimedBy(role).includes(DRAGON_TASK);

/**
 * True only between reaching the dragon's goal and claiming it, so the dot goes out with the
 * claim.
 */
const canWakeDragon = (player: Player) =>
	!isDragonAwake(player.role) &&
	seals.list(player).some(({ id, state }) => id === DRAGON_TASK && state === GoalState.ready);

/**
 * Caches the attributes that a role's seals give. The key is the array of claimed goals. Each claim creates a new
 * array, so no entry gets stale.
 */
const sums = new WeakMap<readonly number[], Pairs>();

/**
 * Adds up the attributes of each claimed goal, plus the badge of each chapter whose goals are all
 * claimed. With goals 101 to 104 claimed, that is four goals and the badge of chapter 1.
 */
function sealAttrs(role: Role) {
	const claimed = claimedBy(role);
	if (claimed.length === 0) return [];
	const sum =
		sums.get(claimed) ??
		summedAttrs([
			...rows.flatMap(({ id, attrs }) => (claimed.includes(id) ? attrs : [])),
			...tasks.seals.flatMap((chapter) => (isComplete(chapter, claimed) ? chapter.badge : [])),
		]);
	sums.set(claimed, sum);
	return sum;
}

/**
 * Joins the text and the needed number with two bars, so "abc" and 10 become "abc||10". A counter
 * that the catalogue doesn't list gives an empty text and panel 0.
 */
function wording({ counter, need }: (typeof rows)[number]) {
	const { text = "", panel = 0 } = tasks.counters.find(({ id }) => id === counter) ?? {};
	return { desc: `${text}||${need}`, panelID: panel };
}

function page(player: Player, group: number, kind: number) {
	const list = seals.list(player);
	const chapters = tasks.seals.map((chapter) => {
		const opened = isChapterOpen(player, chapter) ? SealState.open : SealState.locked;
		// A complete chapter is shown as complete whether or not the player's level opens it.
		return ChengjiuList.of({
			groupID: chapter.id,
			lv: chapter.need,
			state: isComplete(chapter, claimedBy(player.role)) ? SealState.complete : opened,
			dot: Number(list.some((goal) => goal.chapter === chapter && goal.state === GoalState.ready)),
		});
	});
	// Picks the page for a request with group 0: first a chapter with something to claim, then the
	// first incomplete one, and the last chapter once all are complete. With chapter 1 complete
	// and nothing to claim, this gives chapter 2.
	const next = chapters.find(({ dot }) => dot) ?? chapters.find(({ state }) => state !== SealState.complete);
	const shown = group || (next ?? chapters[chapters.length - 1]).groupID;
	const own = list.filter(({ chapter }) => chapter.id === shown);
	// Refuses unknown groups. It also guarantees the first element that is taken apart below to
	// find the chapter.
	demand(own.length > 0, "章节不存在");
	const records = own.map((goal) =>
		ChengjiuNet.of({
			...wording(goal),
			groupID: shown,
			taskID: goal.id,
			curCnt: goal.progress,
			maxCnt: goal.need,
			state: goal.state,
			items: rewardList(goal.reward),
			privilege: attrList(goal.attrs),
		}),
	);
	const [{ chapter }] = own;
	// The badge travels as one more record after the goals. Its progress is the number of claimed
	// goals, so 3 of 4 means that one claim is still to come.
	const badge = ChengjiuNet.of({
		groupID: shown,
		taskID: BADGE,
		desc: chapter.name,
		curCnt: own.filter(({ state }) => state === GoalState.claimed).length,
		maxCnt: own.length,
		privilege: attrList(chapter.badge),
	});
	return message("GC_CHENGJIU_QUERY", [...records, badge], chapters, attrList(sealAttrs(player.role)), shown, kind);
}

/**
 * Makes the player reach a goal, for developer commands. If the goal's chapter is still locked, raises the player to
 * its level.
 */
function reachSeal(player: Player, task: number) {
	// Checked before anything changes, so an unknown goal raises neither the level nor a counter.
	const row = rows.find(({ id }) => id === task);
	demand(row, "奖励不存在");
	if (!isChapterOpen(player, row.chapter)) setLevel(player, row.chapter.need, 0);
	raiseTo(player, row.counter, row.need);
}

/**
 * Can be called again when the dragon is already awake: the claim is then skipped, because a
 * second one would be refused.
 */
export function wakeDragon(player: Player) {
	reachSeal(player, DRAGON_TASK);
	if (!isDragonAwake(player.role)) seals.claim(player, DRAGON_TASK, gain);
}

export const sealsFeature: Feature = {
	bonus: sealAttrs,
	counters: { seal: (player) => seals.claimedIds(player).length },
	dots: { [System.seals]: seals.canClaim, [System.dragon]: canWakeDragon },
	afterChange(player) {
		// Call `justReached` even while the seals are locked, so that it doesn't return the same goals again later.
		const reached = seals.justReached(player);
		// Goals that are reached while the seals are locked are dropped here and get no message
		// later.
		if (reached.length === 0 || !isOpen(player, System.seals)) return;
		for (const row of reached) {
			if (!seals.isClaimed(player, row.id))
				player.send(message("GC_CHENGJIU_SET", row.chapter.id, row.id, wording(row).desc));
		}
	},
	rules: {
		CG_CHENGJIU_QUERY: (player, group, kind) => player.send(page(player, group, kind)),
		CG_CHENGJIU_GET(player, task) {
			// The claim comes before `sendPowers`, as the claimed goal is what changes the heroes'
			// attributes. A goal that isn't reached, or is already claimed, ends the request at
			// the claim.
			demandOpen(player, System.seals);
			seals.claim(player, task, gain);
			sendPowers(player);
			player.send(message("GC_CHENGJIU_GET", task));
		},
	},
	commands: { seal: ["TASK", reachSeal] },
};
