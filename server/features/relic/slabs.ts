// Turns slabs, and handles what players do with the things under them.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { canTurn, DIE_ITEM, Potion, Slab, stepsBetween } from "../../../assets/Script/configs/RelicDefine";
import { ItemData, YjQuestionNet } from "../../../assets/Script/net/NetData";
import { adventures, table } from "../../../catalogue";
import { count } from "../../common/counters";
import type { Rules } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { drawDistinct, pick } from "../../random";
import { settleBattle } from "../battle/battles";
import { countOf } from "../items/bag";
import { spend } from "../items/goods";
import { attrList, Item, rewardList } from "../items/itemData";
import { idleMinutes } from "../story/income";
import { find, layFloor, openKinds, openTile, type Run, record, relic, rewardUnder, runOf, type Tile } from "./run";
import { stockTrader, traderPage } from "./shops";
import { found, potionNet, slabChange, slabNet, state } from "./views";

const SIDES = 6;
const riddles = table("riddle", adventures.riddles);
const souls = table("soul", adventures.souls);

/**
 * Opens a slab and draws its contents at that moment, so riddles, souls and wares don't exist
 * while it is closed. A guard is different: `tileOf` has already chosen it when the floor was
 * laid.
 */
export function uncover(player: Player, run: Run, tile: Tile) {
	const { random } = player.world;
	tile.isOpen = true;
	if (tile.kind === Slab.riddle)
		tile.riddles = drawDistinct(riddles.all, random, relic.riddles).map(({ id }) => ({ id }));
	if (tile.kind === Slab.soul) tile.soul = pick(souls.all, random).id;
	if (tile.kind === Slab.trader) stockTrader(player, run, tile);
}

/**
 * Turns a closed slab if the open ones around it allow that. `openKinds` gives closed slabs as
 * undefined, so the check can't depend on what they hide.
 */
function turn(player: Player, run: Run, index: number) {
	const kinds = openKinds(run);
	// This only chooses the wording of the refusal: an open guard one step away is named as the
	// reason. Whether the slab may be turned is up to `canTurn`.
	const isGuarded = kinds.some((kind, other) => kind === Slab.guard && stepsBetween(other, index) === 1);
	demand(canTurn(kinds, index), isGuarded ? "守卫挡住了去路" : "还走不到这块石板");
	uncover(player, run, run.tiles[index]);
	// The count must rise before `record`, which puts it into the ranking's points.
	run.turned++;
	count(player, "relic");
	record(player, run);
	player.send(message("GC_YJTREASURE_OPENGRIDS", [slabNet(run, index)]));
}

/**
 * The whole slab is replaced, so its riddles, soul or wares go with it. Later requests for the old
 * kind are then refused by `openTile`, which keeps a reward from being taken twice.
 */
function clear(player: Player, run: Run, index: number) {
	run.tiles[index] = { kind: Slab.empty, isOpen: true };
	player.send(slabChange(run, index));
}

function payOut(player: Player, run: Run, kind: number) {
	find(player, run, rewardUnder(kind));
	player.send(found(rewardUnder(kind)));
}

/** The right answer is only sent after the player has answered. */
function riddleNet({ id, answer = 0 }: NonNullable<Tile["riddles"]>[number]) {
	// `right` counts from 0 and the client's choices from 1, so a `right` of 2 is sent as 3. Until
	// the player answers, both `answer` and `rightSelect` are 0. A riddle with three answers gets
	// an empty fourth choice.
	const { question, answers, right } = riddles.get(id);
	const [select1, select2, select3, select4 = ""] = answers;
	const rightSelect = answer && right + 1;
	return YjQuestionNet.of({ questionID: id, question, select1, select2, select3, select4, answer, rightSelect });
}

const dicePage = ({ role }: Player, index: number) =>
	message("GC_YJTREASURE_DICE_QUERY", index, countOf(role, DIE_ITEM));

/**
 * Runs only for a slab that is already open; the first tap on a closed one just turns it.
 */
type Touch = (player: Player, run: Run, tile: Tile, index: number) => void;

const takePotion =
	(potion: number): Touch =>
	(player, run, { kind }, index) => {
		// The potion is given first, because `potionNet` reads the number held from the bag.
		find(player, run, rewardUnder(kind));
		player.send(message("GC_YJTREASURE_YAOJI_ADD", potionNet(player.role, potion)));
		clear(player, run, index);
	};

/** What a tap on an open slab does, by the slab's kind. */
const touches: Record<number, Touch | undefined> = {
	[Slab.lifePotion]: takePotion(Potion.life),
	[Slab.deathPotion]: takePotion(Potion.death),
	// A tap only shows what the box holds. The reward is paid by the separate request to open it.
	[Slab.box]: (player) =>
		player.send(message("GC_YJTREASURE_BOXREWARD", rewardList(rewardUnder(Slab.box)), ItemData.of({}))),
	[Slab.riddle]: (player, _run, { riddles: asked = [] }, index) =>
		player.send(message("GC_YJTREASURE_QUESTION", asked.map(riddleNet), rewardList(rewardUnder(Slab.riddle)), index)),
	[Slab.soul](player, _run, { soul = 0 }) {
		const { name, text, answers } = souls.get(soul);
		player.send(message("GC_YJTREASURE_SOUL", soul, `{1}：{2}||${name}||${text}`, answers[0], answers[1]));
	},
	[Slab.trader]: (player, run, tile) => player.send(traderPage(run, tile)),
	[Slab.dice](player, run, tile, index) {
		// The slab stays after the die is picked up, so `isTaken` keeps further taps from giving
		// it again. They only show the dice page.
		if (!tile.isTaken) find(player, run, rewardUnder(Slab.dice));
		tile.isTaken = true;
		player.send(dicePage(player, index));
	},
	[Slab.blessing](player, run, _tile, index) {
		// The pair is copied, so the run doesn't share an array with the catalogue. The same
		// blessing can be drawn more than once.
		const blessing = [...pick(relic.blessings, player.world.random)];
		run.blessings = [...run.blessings, blessing];
		player.send(message("GC_YJTREASURE_BUFF_GET", attrList([blessing])[0]));
		clear(player, run, index);
	},
	// Goes down one floor. The open fight is settled while its slabs still exist, since `layFloor`
	// replaces them all. Lives, blessings, remaining fights and the count of turned slabs carry
	// over.
	[Slab.key](player, run) {
		settleBattle(player, CombatType.relic);
		run.floor++;
		run.tiles = layFloor(player);
		record(player, run);
		player.send(state(player));
	},
};

export const slabRules: Rules = {
	CG_YJTREASURE_TOUCH_GRID(player, index) {
		const run = runOf(player);
		const tile: Tile | undefined = run.tiles[index];
		// An index outside the floor finds no slab and is refused here, before its kind is read.
		demand(tile, "还走不到这块石板");
		// Kinds without an entry, such as empty slabs, have nothing to do when tapped, so the
		// client is just sent their present state.
		const touch = touches[tile.kind];
		if (!tile.isOpen) turn(player, run, index);
		else if (touch) touch(player, run, tile, index);
		else player.send(slabChange(run, index));
	},
	CG_YJTREASURE_BOXREWARD_OPEN(player, index) {
		const run = runOf(player);
		// The slab is checked and cleared before the payment, so a repeated request finds no box.
		openTile(run, index, Slab.box);
		player.send(message("GC_YJTREASURE_BOXREWARD_OPEN"));
		clear(player, run, index);
		payOut(player, run, Slab.box);
	},
	CG_YJTREASURE_QUESTION_SELECT(player, index, id, answer) {
		const run = runOf(player);
		const { riddles: asked = [] } = openTile(run, index, Slab.riddle);
		const riddle = asked.find((one) => one.id === id);
		// Answers count from 1, so 0 looks up index -1 and is refused like a number that is too
		// high. The riddle must also be one of those drawn for this slab.
		demand(riddle && riddles.get(id).answers[answer - 1], "没有这个选项");
		demand(!riddle.answer, "这道题已经答过了");
		riddle.answer = answer;
		player.send(message("GC_YJTREASURE_QUESTION_SELECT", index, id, riddles.get(id).right + 1));
		// The slab stays until its last riddle is answered. It is then cleared in any case, but
		// the reward needs every answer right: one mistake among three pays nothing.
		if (asked.some((one) => !one.answer)) return;
		clear(player, run, index);
		if (asked.every((one) => one.answer === riddles.get(one.id).right + 1)) payOut(player, run, Slab.riddle);
	},
	CG_YJTREASURE_SOUL_SELECT(player, index, answer) {
		const run = runOf(player);
		const { answers, rewards } = souls.get(openTile(run, index, Slab.soul).soul ?? 0);
		// No answer is wrong here: each has its own gift at the same place in `rewards`.
		const gift = rewards[answer - 1];
		demand(gift, "没有这个选项");
		find(player, run, gift);
		const words = `“{1}”……原来如此！这个送给你。||${answers[answer - 1]}`;
		player.send(message("GC_YJTREASURE_SOUL_SELECT", words, rewardList(gift)));
		clear(player, run, index);
	},
	// Throws one die for gold. After the player's last die, the slab becomes empty, unless the slab's own die is still
	// there.
	CG_YJTREASURE_DICE_USE(player, index, throws) {
		const run = runOf(player);
		const { isTaken } = openTile(run, index, Slab.dice);
		demand(throws === 1, "数量无效");
		spend(player, [[DIE_ITEM, 1]]);
		// A random number of 0.5 gives 1 + 3 = 4 pips. The gold is the idle income of 4 times
		// `relic.pipMinutes` minutes, so it follows the player's progress in the story.
		const pips = 1 + Math.floor(player.world.random() * SIDES);
		const gold = [[Item.gold, idleMinutes(player.role, Item.gold, pips * relic.pipMinutes)]];
		find(player, run, gold);
		player.send(message("GC_YJTREASURE_DICE_USE", `${pips}`), found(gold), dicePage(player, index));
		if (isTaken && countOf(player.role, DIE_ITEM) === 0) clear(player, run, index);
	},
};
