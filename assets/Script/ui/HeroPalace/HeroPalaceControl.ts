import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { HECHENG_DATA, HeroSimple, ItemData } from "../../net/NetData";

/** The tabs of the palace screen, in the order of their ids in `PanelId` and `System`. */
export const HeroPalaceType = {
	SYNTHESIZE: 0,
	HERODECOMPOSE: 1,
	SHARDDECOMPOSE: 2,
	REBIRTH: 3,
	GOBACK: 4,
	REPLACEMENT: 5,
} as const;

/**
 * The first value of a request to decompose, and of its answer. With `preview`, the server only sends what the player
 * would get.
 */
export const Decompose = { preview: 0, do: 1 } as const;

/** What would happen to the hero with this id and bag index in a rebirth or a regression. Both take back stars. */
export interface RevertPreview {
	id: number;
	index: number;
	star: number;
	price: ItemData;
	items: ItemData[];
	/** `after` and `heroes` are only sent for a regression. */
	after?: HeroSimple;
	heroes?: HeroSimple[];
}

/**
 * The terms for replacing a hero by another one. `counts` and `prices` have an entry for each number of stars that the
 * replaced hero can have, beginning with `firstStar`.
 */
export interface ReplacementTerms {
	item: ItemData;
	ids: number[];
	star: number;
	firstStar: number;
	counts: number[];
	prices: number[];
}

export const HeroPalaceControl = store(() => ({
	/** The add button of the hero picker shows where to get this fragment. */
	heroItem: undefined as ItemData | undefined,
	/** The recipes for making heroes, by camp. A camp is missing until its recipes have been loaded. */
	recipes: new Map<number, HECHENG_DATA[]>(),
	/** For each camp, beginning with camp 1: 1 if the player can make one of its heroes. */
	reds: [] as number[],
	/** The items that decomposing the current selection would return. */
	remains: [] as ItemData[],
	preview: undefined as RevertPreview | undefined,
	terms: undefined as ReplacementTerms | undefined,

	CG_ITEM_SUIPIAN_GETWAR_BY_HERO_ID(id: number, camp: number, star: number) {
		this.heroItem = undefined;
		Msg.CG_ITEM_SUIPIAN_GETWAR_BY_HERO_ID(id, camp, star);
	},

	GC_ITEM_SUIPIAN_GETWAR_BY_HERO_ID(fragment: ItemData) {
		this.heroItem = fragment;
	},

	GC_HECHENG_QUERY(camp: number, recipes: HECHENG_DATA[]) {
		this.recipes.set(camp, recipes);
		this.changed.emit();
	},

	GC_HECHENG_REDS(reds: number[]) {
		this.reds = reds;
		this.changed.emit();
	},

	setRemains(remains: ItemData[]) {
		this.remains = remains;
		this.changed.emit();
	},

	CG_HERO_CHONGSHENG_QUERY(id: number, index: number) {
		this.setPreview(undefined);
		Msg.CG_HERO_CHONGSHENG_QUERY(id, index);
	},

	CG_HERO_HUITUI_QUERY(id: number, index: number) {
		this.setPreview(undefined);
		Msg.CG_HERO_HUITUI_QUERY(id, index);
	},

	setPreview(preview: RevertPreview | undefined) {
		this.preview = preview;
		this.changed.emit();
	},

	/** Returns the last preview if it is for this hero, and otherwise undefined. */
	previewOf({ id, index }: HeroSimple): RevertPreview | undefined {
		return this.preview?.id === id && this.preview.index === index ? this.preview : undefined;
	},

	setTerms(terms: ReplacementTerms) {
		this.terms = terms;
		this.changed.emit();
	},
}));
