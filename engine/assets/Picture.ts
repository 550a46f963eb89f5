import { BufferImageSource, Rectangle, Texture, type TextureSource } from "pixi.js";
import { FrameBudget } from "../time/FrameBudget";
import { Timer } from "../time/Timer";
import type { PictureEntry } from "./ResourceIndex";

/** Spreads evictions over several frames, because freeing many textures at once can take long. */
const evictionBudget = new FrameBudget(2);
/**
 * In milliseconds. A sheet that was used more recently isn't evicted to make room, because it may be shown again at
 * once.
 */
const KEEP_AFTER_USE = 1000;
/**
 * In milliseconds. If a requested sheet isn't shown within this time after it has loaded, it counts as unused. A new
 * request restarts the time.
 */
const REQUEST_LIFETIME = 30_000;

/** One image file in graphics memory. It may be evicted while nothing shows it, and is loaded again on demand. */
export class Sheet {
	/**
	 * In milliseconds. A sheet that is neither used nor reserved is evicted after this time, or earlier to make room.
	 */
	static maxIdleTime = 180_000;
	/**
	 * In bytes. Unused sheets may take this much graphics memory; those that have been idle longest are evicted first.
	 * Requested sheets that haven't been shown yet may take as much again, so that the unused ones can't push them out.
	 */
	static maxIdleBytes = 48 * 2 ** 20;
	/** For each loaded sheet without users, when it became idle or was last requested. The earliest comes first. */
	static readonly #idle = new Map<Sheet, number>();
	static readonly #unused = { bytes: 0 };
	static readonly #requested = { bytes: 0 };

	source?: TextureSource;
	isEvicted = false;
	#users = 0;
	#reservations = 0;
	/**
	 * The total to which this sheet's bytes are added while the sheet has no users: that of the unused or of the
	 * requested sheets.
	 */
	#countedIn = Sheet.#unused;
	#loading?: Promise<void>;

	constructor(private readonly fetchSource: () => Promise<TextureSource>) {}

	/** @internal Called once a frame, after the drawing. */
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

	/** Protects the sheet from eviction until it has been shown or the request expires. */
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

	/** Keeps the sheet in memory without users, as long as there is room. */
	reserve() {
		this.#reservations++;
	}

	unreserve() {
		this.#reservations--;
	}

	/**
	 * In bytes: the graphics memory that the sheet takes, mipmaps included. 0 if the sheet isn't loaded or has no
	 * pixels.
	 */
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

	/** Counts a requested sheet as unused from now on. The sheet keeps its place in the order of eviction. */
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

/** A picture's size is known at once, from the index. Its pixels load with its sheet. */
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

	/**
	 * Undefined while its sheet isn't loaded. Call `sheet.retain()` before you show the texture, and `sheet.release()`
	 * afterwards.
	 */
	get texture() {
		const { source } = this.sheet;
		if (!source) return undefined;
		if (this.#texture?.source !== source)
			this.#texture = new Texture({ source, frame: new Rectangle(...this.entry.frame), label: this.path });
		return this.#texture;
	}
}

/** Makes a picture of one colour, without a file. */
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

/** Shown in place of a missing picture. It is transparent, because the real one may still load on a bad connection. */
export const placeholder = painted("placeholder", 64, [0, 0, 0, 0]);
/** A plain white picture, to be tinted. */
export const plain = painted("plain", 8, [255, 255, 255, 255]);
