import { BufferImageSource, Rectangle, Texture, type TextureSource } from "pixi.js";
import { FrameBudget } from "../time/FrameBudget";
import { Timer } from "../time/Timer";
import type { PictureEntry } from "./ResourceIndex";

/** The driver takes its time, and a screen that opens lets go of many at once. */
const evictionBudget = new FrameBudget(2);
/** What has left within this time may be about to show again. In milliseconds. */
const KEEP_AFTER_USE = 1000;
/** What was asked for longer ago, and has not shown, counts as if it had left then. In milliseconds. */
const REQUEST_LIFETIME = 30_000;

/** One image file on the GPU. It is freed some time after its last user has let go, and comes back on demand. */
export class Sheet {
	/** How long a sheet that nobody uses or reserves is kept, in milliseconds. */
	static maxIdleTime = 180_000;
	/**
	 * The bytes of graphics memory that sheets without users may take: what left last stays longest. What was asked for
	 * and has not shown since may take as much again, so that nothing that is about to show is freed for the rest of it.
	 */
	static maxIdleBytes = 48 * 2 ** 20;
	/** When each without users left or was last asked for, the earliest first. */
	static readonly #idle = new Map<Sheet, number>();
	static readonly #unused = { bytes: 0 };
	static readonly #requested = { bytes: 0 };

	source?: TextureSource;
	/** It was loaded once, and is no more. */
	isEvicted = false;
	#users = 0;
	#reservations = 0;
	/** Where it counts while it is without users. */
	#countedIn = Sheet.#unused;
	#loading?: Promise<void>;

	constructor(private readonly fetchSource: () => Promise<TextureSource>) {}

	/** @internal Once a frame, after the drawing. */
	static evictIdle() {
		for (const [sheet, since] of Sheet.#idle) {
			const isLongAgo = Timer.currentTime - since >= REQUEST_LIFETIME;
			if (isLongAgo || Sheet.#requested.bytes > Sheet.maxIdleBytes) sheet.#expireRequest();
		}
		for (const [sheet, since] of Sheet.#idle) {
			const age = Timer.currentTime - since;
			const isStale = sheet.#reservations === 0 && age >= Sheet.maxIdleTime;
			const isInTheWay =
				sheet.#countedIn === Sheet.#unused && Sheet.#unused.bytes > Sheet.maxIdleBytes && age >= KEEP_AFTER_USE;
			if (!isStale && !isInTheWay) continue;
			if (!evictionBudget.hasTime) return;
			evictionBudget.run(() => sheet.#evict());
		}
	}

	load() {
		this.markRequested();
		this.#loading ??= this.fetchSource().then(
			(source) => {
				this.source = source;
				this.isEvicted = false;
				this.#startIdle();
			},
			(error) => {
				this.#loading = undefined;
				throw error;
			},
		);
		return this.#loading;
	}

	/** Somebody has asked for it: until it has shown, it is the last to go. */
	markRequested() {
		if (this.#users > 0) return;
		this.#endIdle();
		this.#countedIn = Sheet.#requested;
		this.#startIdle();
	}

	retain() {
		if (this.#users++ > 0) return;
		this.#endIdle();
		this.#countedIn = Sheet.#unused;
	}

	release() {
		this.#users--;
		this.#startIdle();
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

	#startIdle() {
		if (this.#users > 0 || !this.source) return;
		Sheet.#idle.set(this, Timer.currentTime);
		this.#countedIn.bytes += this.#bytes;
	}

	#endIdle() {
		if (Sheet.#idle.delete(this)) this.#countedIn.bytes -= this.#bytes;
	}

	/** It keeps its place among those that have left. */
	#expireRequest() {
		if (this.#countedIn === Sheet.#unused) return;
		Sheet.#requested.bytes -= this.#bytes;
		Sheet.#unused.bytes += this.#bytes;
		this.#countedIn = Sheet.#unused;
	}

	#evict() {
		this.#endIdle();
		const pixels = this.source?.resource;
		this.source?.destroy();
		pixels?.close?.();
		this.source = this.#loading = undefined;
		this.isEvicted = true;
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
