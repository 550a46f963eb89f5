import { BufferImageSource, Rectangle, Texture, type TextureSource } from "pixi.js";
import { Pace } from "../time/Pace";
import { Timer } from "../time/Timer";
import type { PictureEntry } from "./ResourceIndex";

/** The driver takes its time, and a screen that opens lets go of many at once. */
const freeing = new Pace(2);
/** What has left within this time may be about to show again. In milliseconds. */
const JUST_NOW = 1000;
/** What was asked for longer ago, and has not shown, counts as if it had left then. In milliseconds. */
const LONGEST_AWAITED = 30_000;

/** One image file on the GPU. It is freed some time after its last user has let go, and comes back on demand. */
export class Sheet {
	/** How long a sheet that nobody uses or reserves is kept, in milliseconds. */
	static keepIdle = 180_000;
	/**
	 * The bytes of graphics memory that sheets without users may take: what left last stays longest. What was asked for
	 * and has not shown since may take as much again, so that nothing that is about to show is freed for the rest of it.
	 */
	static mostIdle = 48 * 2 ** 20;
	/** When each without users left or was last asked for, the earliest first. */
	static readonly #idle = new Map<Sheet, number>();
	static readonly #left = { bytes: 0 };
	static readonly #awaited = { bytes: 0 };

	source?: TextureSource;
	/** It was loaded once, and is no more. */
	isFreed = false;
	#users = 0;
	#reservations = 0;
	/** Where it counts while it is without users. */
	#share = Sheet.#left;
	#loading?: Promise<void>;

	constructor(private readonly fetchSource: () => Promise<TextureSource>) {}

	/** @internal Once a frame, after the drawing. */
	static sweep() {
		for (const [sheet, since] of Sheet.#idle) {
			const isLongAgo = Timer.currentTime - since >= LONGEST_AWAITED;
			if (isLongAgo || Sheet.#awaited.bytes > Sheet.mostIdle) sheet.#awaitNoMore();
		}
		for (const [sheet, since] of Sheet.#idle) {
			const age = Timer.currentTime - since;
			const isStale = sheet.#reservations === 0 && age >= Sheet.keepIdle;
			const isInTheWay = sheet.#share === Sheet.#left && Sheet.#left.bytes > Sheet.mostIdle && age >= JUST_NOW;
			if (!isStale && !isInTheWay) continue;
			if (!freeing.hasTime) return;
			freeing.spend(() => sheet.#free());
		}
	}

	load() {
		this.renew();
		this.#loading ??= this.fetchSource().then(
			(source) => {
				this.source = source;
				this.isFreed = false;
				this.#rest();
			},
			(error) => {
				this.#loading = undefined;
				throw error;
			},
		);
		return this.#loading;
	}

	/** Somebody has asked for it: until it has shown, it is the last to go. */
	renew() {
		if (this.#users > 0) return;
		this.#wake();
		this.#share = Sheet.#awaited;
		this.#rest();
	}

	retain() {
		if (this.#users++ > 0) return;
		this.#wake();
		this.#share = Sheet.#left;
	}

	release() {
		this.#users--;
		this.#rest();
	}

	/** It stays without users too, as long as there is room. */
	reserve() {
		this.#reservations++;
	}

	unreserve() {
		this.#reservations--;
	}

	/** With the smaller copies of itself that serve where it is drawn small. Without a screen it has no pixels. */
	get #bytes() {
		if (!this.source?.resource) return 0;
		const { pixelWidth, pixelHeight, autoGenerateMipmaps } = this.source;
		return pixelWidth * pixelHeight * 4 * (autoGenerateMipmaps ? 4 / 3 : 1);
	}

	#rest() {
		if (this.#users > 0 || !this.source) return;
		Sheet.#idle.set(this, Timer.currentTime);
		this.#share.bytes += this.#bytes;
	}

	#wake() {
		if (Sheet.#idle.delete(this)) this.#share.bytes -= this.#bytes;
	}

	/** It keeps its place among those that have left. */
	#awaitNoMore() {
		if (this.#share === Sheet.#left) return;
		Sheet.#awaited.bytes -= this.#bytes;
		Sheet.#left.bytes += this.#bytes;
		this.#share = Sheet.#left;
	}

	#free() {
		this.#wake();
		const pixels = this.source?.resource;
		this.source?.destroy();
		pixels?.close?.();
		this.source = this.#loading = undefined;
		this.isFreed = true;
	}
}

/** A picture's size is known from the index at once; its pixels come with its sheet. */
export class Picture {
	readonly width: number;
	readonly height: number;
	readonly bleed: number;
	readonly slice: PictureEntry["slice"];
	/** Texture pixels for one design pixel. */
	readonly density: number;
	#texture?: Texture;

	constructor(
		readonly path: string,
		private readonly entry: Omit<PictureEntry, "file">,
		readonly sheet: Sheet,
	) {
		[this.width, this.height] = entry.size;
		this.bleed = entry.bleed ?? 0;
		this.slice = entry.slice;
		this.density = entry.frame[2] / (this.width + 2 * this.bleed);
	}

	/** Undefined while its sheet is not loaded. Whoever draws it retains the sheet meanwhile. */
	get texture() {
		const { source } = this.sheet;
		if (!source) return undefined;
		if (this.#texture?.source !== source)
			this.#texture = new Texture({ source, frame: new Rectangle(...this.entry.frame), label: this.path });
		return this.#texture;
	}
}

/** One colour, without a file. */
function painted(name: string, size: number, colour: [red: number, green: number, blue: number, alpha: number]) {
	const source = new BufferImageSource({
		resource: Uint8Array.from(colour),
		width: 1,
		height: 1,
		scaleMode: "nearest",
	});
	const sheet = new Sheet(async () => source);
	sheet.source = source;
	sheet.retain();
	return new Picture(name, { frame: [0, 0, 1, 1], size: [size, size] }, sheet);
}

/** Stands in for what is missing, and shows nothing: on a bad line the real one may still come. */
export const placeholder = painted("placeholder", 64, [0, 0, 0, 0]);
/** Plain white, to be tinted. */
export const plain = painted("plain", 8, [255, 255, 255, 255]);
