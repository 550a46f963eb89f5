import { Fence, type Question } from "../../core/Fence";
import { Questions } from "../../core/Questions";
import { Refusal } from "../../core/Refusal";
import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { DrawCardNet, DrawCardOpNet, HeroSimple, ItemData } from "../../net/NetData";
import { Countdown } from "../../utils/Countdown";
import type { Price } from "../bag/BagData";
import { DrawConstant } from "./DrawConstant";

export const DrawCardData = store(() => ({
	drawCardList: [] as DrawCardNet[],
	/** By type, while a free draw is on its way back. */
	untilFree: new Map<number, Countdown>(),
	jifen: 0,
	/** The fate scroll. */
	qiyuan: undefined as ItemData | undefined,
	isRequesting: false,
	/** The draw that is under way. */
	drawn: undefined as Question | undefined,
	/** The player's last word on skipping. */
	skipSet: undefined as Question | undefined,

	/** A draw is paid for at its request, so none follows before the answer. */
	get isDrawing() {
		return Refusal.isAwaited(this.drawn);
	},

	getDrawCardNetByID(type: number): DrawCardNet | undefined {
		return this.drawCardList.find(({ id }) => id === type);
	},

	request() {
		this.isRequesting = true;
		Msg.CG_DRAWCARD_QUERY();
	},

	requestWhenFree() {
		if (!this.isRequesting && [...this.untilFree.values()].some(({ left }) => left <= 0)) this.request();
	},

	setSkip(skips: boolean) {
		DrawConstant.skip = Number(skips);
		this.skipSet = Fence.ask();
		Msg.CG_DRAWCARD_SKIP_SET(DrawConstant.skip);
	},

	/** Any page starts its draws here, so that the show knows whether to skip. */
	draw(type: number, size: number, source: number, skip = DrawConstant.skip) {
		if (this.isDrawing) return;
		DrawConstant.skip = skip;
		this.drawn = Fence.ask();
		Msg.CG_DRAWCARD_OP(type, size, skip, source);
	},

	drawFate(camp: number) {
		this.drawn = Fence.ask();
		Msg.CG_XIANZHI_ZHAOHUAN_DO(camp, 1, DrawConstant.skip);
	},

	endDraw() {
		this.drawn = undefined;
	},

	GC_DRAWCARD_QUERY(entries: DrawCardNet[], jifen: number, qiyuan: ItemData, skip: number) {
		// The answer may be older than the player's word.
		if (!this.skipSet || !Fence.mayBeAnswered(this.skipSet)) DrawConstant.skip = skip;
		Object.assign(this, { jifen, qiyuan, isRequesting: false });
		for (const entry of entries) this.takeEntry(entry);
	},

	GC_DRAWCARD_OP({ jifen }: DrawCardOpNet, entry: DrawCardNet) {
		this.endDraw();
		this.jifen = jifen;
		this.takeEntry(entry);
	},

	takeEntry(entry: DrawCardNet) {
		this.drawCardList = [...this.drawCardList.filter(({ id }) => id !== entry.id), entry];
		if (entry.leftFreeTime > 0) this.untilFree.set(entry.id, Countdown.in(entry.leftFreeTime));
		else this.untilFree.delete(entry.id);
		this.changed.emit();
	},
}));

export const HeroChangeData = store(() => ({
	hero: undefined as HeroSimple | undefined,
	/** What heroes of its camp and star can become. */
	results: [] as HeroSimple[],
	offer: undefined as { hero: HeroSimple; price: Price } | undefined,
	/** By the hero's index. Only the answer to the last question is the offer that the server would carry out. */
	asked: new Questions<number>(),

	choose(hero?: HeroSimple) {
		Object.assign(this, { hero, results: [], offer: undefined, asked: new Questions() });
		if (hero) Msg.CG_XIANZHI_ZHIHUAN_PREVIEW(hero.camp, hero.star);
		this.changed.emit();
	},

	get isOfferAwaited() {
		return this.asked.subjects.length > 0;
	},

	askOffer({ id, index }: HeroSimple) {
		this.offer = undefined;
		this.asked.ask(index);
		Msg.CG_XIANZHI_ZHIHUAN_QUERY(id, index);
		this.changed.emit();
	},

	GC_XIANZHI_ZHIHUAN_PREVIEW(results: HeroSimple[]) {
		this.results = results.filter(({ id, camp }) => camp === this.hero?.camp && id !== this.hero.id);
		this.changed.emit();
	},

	GC_XIANZHI_ZHIHUAN_QUERY(id: number, cnt: number, hero: HeroSimple) {
		this.asked.answered();
		if (hero.index !== this.hero?.index || this.isOfferAwaited) return;
		this.offer = { hero, price: { id, cnt } };
		this.changed.emit();
	},
}));
