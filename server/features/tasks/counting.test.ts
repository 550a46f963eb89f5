import { expect, test } from "vitest";
import { counted } from "../../common/counters";
import { TestWorld } from "../../testing/TestWorld";
import { heroesOf } from "../heroes/heroes";
import { bagOf } from "../items/bag";

test("each action raises the counters that goals use for it", async () => {
	const world = new TestWorld();
	const goods = ["wallet", "item 118 1", "item 124 9", "item 20106", "idle 1", "hero 305010"];
	const ann = await world.join("ann", "level 60", "heroes 60", "guild 1", "friends 1", ...goods);
	const [{ id, index }] = heroesOf(ann.player.role).bag.slice(-1);
	const weapon = Math.max(...bagOf(ann.player.role).equip.map((piece) => piece.index));

	async function fight(type: number, parameter = "") {
		await ann.request("CG_COMBAT_BEGIN", parameter, type);
		return ann.request("CG_COMBAT_CLIENT_FINISH", type);
	}
	async function duel() {
		const [[rival]] = (await ann.request("CG_JJC_TARGET_FIND", 0)).last("GC_JJC_TARGET_FIND");
		return fight(2, rival.roleBase.uuid);
	}
	async function shop() {
		const [, , [ware]] = (await ann.request("CG_SHOP_QUERY", 1)).last("GC_SHOP_QUERY");
		return ann.request("CG_SHOP_BUY", 1, ware.itemIndex, ware.itemData.id, 1);
	}
	const actions: [counters: string[], action: () => ReturnType<typeof ann.request>][] = [
		[["hang"], () => ann.request("CG_BATTLE_HANG_GET")],
		[["battle", "stage"], () => fight(1)],
		[["sweep"], () => ann.request("CG_BATTLE_MOPUP_FIGHT")],
		[["levelup", "gold"], () => ann.request("CG_HERO_LEVEL_UP", id, index)],
		[["gear"], () => ann.request("CG_HERO_EQUIP_PUTON", id, index, weapon)],
		[["summon", "summonHigh"], () => ann.request("CG_DRAWCARD_OP", 2, 1, 0, 0)],
		[["summon", "summonFate"], () => ann.request("CG_XIANZHI_ZHAOHUAN_DO", 1, 1, 0)],
		[["copy"], () => fight(7, "101")],
		[["copy"], () => ann.request("CG_COPY_CHALLENGE_SAODANG", 101)],
		[["towerFight", "tower"], () => fight(6, "1|0")],
		[["arena"], duel],
		[["heart"], () => ann.request("CG_FRIEND_HEARTONETOUCH")],
		[["buy"], shop],
		[["diamond"], () => ann.request("CG_TEQUANSHOP_BUY", 1)],
		[["donate"], () => ann.request("CG_UNION_DONATE_DO", 1)],
		[["guildBoss"], () => fight(11, "1")],
		[["recharge"], () => ann.command("charge 1")],
		[["login"], () => ann.command("days 1")],
	];
	const stuck = [];
	for (const [counters, action] of actions) {
		const before = counters.map((counter) => counted(ann.player, counter));
		const { toasts } = await action();
		stuck.push(...counters.filter((one, i) => counted(ann.player, one) === before[i]).map((one) => `${one} ${toasts}`));
	}
	expect(stuck).toEqual([]);
});
