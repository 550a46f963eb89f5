import { PanelId } from "../../configs/PanelDefine";
import { store } from "../../core/Store";
import type { BannerNet } from "../../net/NetData";
import { isRecord } from "../../utils/HttpUtils";

/** The `icon` of hero banners. Their `param` says which picture they have. */
export const HERO_BANNER = 7;

export interface Banner {
	icon: number;
	panelID: number;
	param: Record<string, unknown>;
	/** The number of the banner's picture. 0 is a blank page. */
	image: number;
	isRed: boolean;
	/** The name of the hero that the banner advertises. */
	heroName?: string;
}

function parsed(text: string) {
	try {
		// Escape the line breaks that operators type into the texts, because JSON doesn't allow them.
		const value: unknown = JSON.parse(text.replace(/\r?\n/g, "\\n"));
		return isRecord(value) ? value : {};
	} catch {
		return {};
	}
}

function bannerOf({ icon, panelID, param: text }: BannerNet): Banner {
	const param = parsed(text);
	const name = isRecord(param.heroInfo) ? param.heroInfo.name : undefined;
	const image = icon === HERO_BANNER ? Number(param.ad) || 0 : icon;
	return { icon, panelID, param, image, isRed: Number(param.dot) > 0, heroName: name ? String(name) : undefined };
}

export const BannerData = store(() => ({
	bannerlist: [] as Banner[],
	bannerIndex: 0,
	/** The last banner that was in view. Some event screens use its data. */
	nowBan: undefined as Banner | undefined,
	/** Whether the hero event has a red dot. True until its screen has checked it. */
	hasHeroHubDot: true,
	banner3707Red: true,
	/** Replaces the `isRed` of the visible banner until the next call of `turnTo`. */
	dotOverride: undefined as boolean | undefined,

	get isRed() {
		const banner = this.bannerlist[this.bannerIndex] as Banner | undefined;
		if (!banner) return false;
		const { panelID } = banner;
		const isForced =
			(panelID === PanelId.heroEvent && this.hasHeroHubDot) || (panelID === PanelId.confetti && this.banner3707Red);
		return isForced || (this.dotOverride ?? banner.isRed);
	},

	isShowBannerDot(isLit: boolean) {
		this.dotOverride = isLit;
		this.changed.emit();
	},

	fill(list: BannerNet[]) {
		this.bannerlist = list.map(bannerOf);
		this.turnTo(0);
	},

	turnTo(index: number) {
		this.bannerIndex = index;
		this.dotOverride = undefined;
		this.nowBan = this.bannerlist[index] ?? this.nowBan;
		this.changed.emit();
	},
}));
