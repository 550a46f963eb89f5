import { type PendingRequest, RequestTracker } from "../../core/RequestTracker";
import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { DrawCardNet, DrawCardOpNet, HeroSimple, ItemData } from "../../net/NetData";
import { Countdown } from "../../utils/Countdown";
import type { Price } from "../bag/BagData";
import { DrawConstant } from "./DrawConstant";

export const DrawCardData = store(() => ({
	drawCardList: [] as DrawCardNet[],
	/**
	 * The time until the player gets one more free draw, by draw type. A draw type is missing if there is nothing to
	 * wait for.
	 */
	untilFree: new Map<number, Countdown>(),
	jifen: 0,
	/** The scroll that pays for fate draws. */
	qiyuan: undefined as ItemData | undefined,
	isRequesting: false,
	drawRequest: undefined as PendingRequest | undefined,
	skipRequest: undefined as PendingRequest | undefined,

	/**
	 * Whether a draw's request is pending. Meanwhile, no other draw may be requested, because a draw can be expensive.
	 */
	get isDrawing() {
		return !!this.drawRequest?.isPending;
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
		this.skipRequest = Msg.CG_DRAWCARD_SKIP_SET(DrawConstant.skip);
	},

	/**
	 * Requests a draw, also for events. Stores `skip` in `DrawConstant`, where the screen that shows the result reads
	 * it.
	 */
	draw(type: number, size: number, source: number, skip = DrawConstant.skip) {
		if (this.isDrawing) return;
		DrawConstant.skip = skip;
		this.drawRequest = Msg.CG_DRAWCARD_OP(type, size, skip, source);
	},

	drawFate(camp: number) {
		this.drawRequest = Msg.CG_XIANZHI_ZHAOHUAN_DO(camp, 1, DrawConstant.skip);
	},

	endDraw() {
		this.drawRequest = undefined;
	},

	GC_DRAWCARD_QUERY(entries: DrawCardNet[], jifen: number, qiyuan: ItemData, skip: number) {
		// Ignore the server's value of `skip` while the player's change of it is pending, because it may still be the
		// old one.
		if (!this.skipRequest?.isPending) DrawConstant.skip = skip;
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
	/** The heroes that the chosen hero can be converted into. */
	results: [] as HeroSimple[],
	offer: undefined as { hero: HeroSimple; price: Price } | undefined,
	/**
	 * The last request for an offer: the hero that the chosen one would become, and the price. Answers to earlier
	 * requests are ignored, because the server only carries out its latest offer.
	 */
	offerRequest: undefined as PendingRequest | undefined,

	choose(hero?: HeroSimple) {
		Object.assign(this, { hero, results: [], offer: undefined, offerRequest: undefined });
		if (hero) Msg.CG_XIANZHI_ZHIHUAN_PREVIEW(hero.camp, hero.star);
		this.changed.emit();
	},

	get isOfferAwaited() {
		return !this.offer && !!this.offerRequest?.isPending;
	},

	askOffer({ id, index }: HeroSimple) {
		this.offer = undefined;
		this.offerRequest = Msg.CG_XIANZHI_ZHIHUAN_QUERY(id, index);
		this.changed.emit();
	},

	GC_XIANZHI_ZHIHUAN_PREVIEW(results: HeroSimple[]) {
		this.results = results.filter(({ id, camp }) => camp === this.hero?.camp && id !== this.hero.id);
		this.changed.emit();
	},

	GC_XIANZHI_ZHIHUAN_QUERY(id: number, cnt: number, hero: HeroSimple) {
		const request = RequestTracker.takeAnswered("CG_XIANZHI_ZHIHUAN_QUERY");
		if (request !== this.offerRequest || hero.index !== this.hero?.index) return;
		this.offer = { hero, price: { id, cnt } };
		this.changed.emit();
	},
}));
