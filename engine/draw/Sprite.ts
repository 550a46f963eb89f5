import { MeshSimple, NineSliceSprite, Sprite as PixiSprite, type Texture } from "pixi.js";
import { Assets } from "../assets/Assets";
import { type Picture, placeholder } from "../assets/Picture";
import { clamp } from "../clamp";
import type { Content } from "../layout/Box";
import { naturalSizeChanged } from "../layout/layout";
import type { Node } from "../scene/Node";
import { Visual } from "../scene/Visual";
import { guarded } from "../time/faults";
import { FAN_INDICES, FAN_POINTS, type FillType, fillFan } from "./fill";

/**
 * "own" resizes the node to the picture. The others fit the picture to the node: stretched, wholly inside it, or
 * covering it.
 */
export type SizeMode = "own" | "stretch" | "contain" | "cover";

/**
 * Shows a picture. Its pixels load when the sprite is shown, and may be evicted when it is hidden. Until they have
 * loaded it shows nothing, never the previous picture. A picture with slices keeps its borders when stretched.
 */
export class Sprite extends Visual<PixiSprite | NineSliceSprite | MeshSimple> implements Content {
	/**
	 * Returns the path of the picture to show instead of `path`. The game replaces this function, so that a picture can
	 * have the colour of the screen that it is on.
	 */
	static resolvePath = (path: string, _node: Node) => path;

	/** Called when a newly set picture is shown, or the placeholder if it has failed to load. */
	onComplete?: () => void;
	#picture?: Picture;
	#path = "";
	#held?: Picture;
	/**
	 * The picture that has failed to load, while a placeholder is shown for it. As long as the sprite is visible, it
	 * keeps requesting this picture.
	 */
	#failed?: Picture;
	#sizeMode: SizeMode = "own";
	#fillType?: FillType;
	#fillRange = 1;
	#additive = false;
	#completionDue = false;

	override onAdded() {
		this.node.content ??= this;
	}

	/** The picture's resource path. "" shows nothing. */
	get path() {
		return this.#path;
	}
	set path(path: string) {
		this.picture = path ? Assets.picture(path) : undefined;
		this.#path = path;
	}

	get picture() {
		return this.#picture;
	}
	set picture(picture: Picture | undefined) {
		const changed = picture !== this.#picture;
		this.#picture = picture;
		this.#failed = undefined;
		this.#path = picture?.path ?? "";
		this.#completionDue = !!picture;
		if (changed) this.#measure();
		this.#fetch();
	}

	get sizeMode() {
		return this.#sizeMode;
	}
	set sizeMode(mode: SizeMode) {
		this.#sizeMode = mode;
		const spreads = mode === "stretch" || mode === "cover";
		if (!spreads) this.node.content ??= this;
		else if (this.node.content === this) this.node.content = undefined;
		this.#measure();
		this.#draw();
	}

	get fillType() {
		return this.#fillType;
	}
	set fillType(type: FillType | undefined) {
		this.#fillType = type;
		this.#draw();
	}

	/** How much of the node the picture fills, -1 to 1. A negative value fills it in the opposite direction. */
	get fillRange() {
		return this.#fillRange;
	}
	set fillRange(range: number) {
		this.#fillRange = clamp(range || 0, -1, 1);
		this.fillType ??= "horizontal";
		this.#draw();
	}

	/**
	 * Whether the picture's colours are added to those behind it, like light. Costs extra draw calls between ordinary
	 * pictures.
	 */
	get additive() {
		return this.#additive;
	}
	set additive(additive: boolean) {
		this.#additive = additive;
		this.#draw();
	}

	override get loading() {
		return !!this.#picture && !this.#picture.texture;
	}

	override async fetch() {
		return this.#picture?.sheet.load();
	}

	get naturalWidth() {
		const [picture, height] = [this.#picture, this.node.box?.height];
		return picture && height !== undefined ? (height * picture.width) / picture.height : (picture?.width ?? 0);
	}

	heightFor(width: number) {
		return this.#picture ? (width * this.#picture.height) / this.#picture.width : 0;
	}

	override onEnable() {
		const path = Sprite.resolvePath(this.#path, this.node);
		if (path !== this.#path) this.path = path;
		else if (this.#failed) this.picture = this.#failed;
		else this.#fetch();
	}

	override onDisable() {
		this.#hold(undefined);
	}

	override onResize() {
		this.#draw();
	}

	#measure() {
		if (this.node.content === this) naturalSizeChanged(this.node);
		if (this.#sizeMode === "own" && this.#picture && !this.node.box)
			this.node.resize(this.#picture.width, this.#picture.height);
	}

	#hold(picture: Picture | undefined) {
		picture?.sheet.retain();
		this.#held?.sheet.release();
		this.#held = picture;
	}

	#fetch() {
		if (!this.running) return;
		const picture = this.#picture;
		this.#hold(picture);
		this.#draw();
		if (!picture) return;
		if (picture.texture) return this.#complete();
		picture.sheet.load().then(
			() => this.#picture === picture && this.#fetch(),
			(error) => {
				Assets.report(picture.path, error);
				if (this.#picture !== picture) return;
				this.#failed = picture;
				this.#picture = placeholder;
				this.#fetch();
				if (this.running) this.after(Assets.retryAfter, this.#retry);
			},
		);
	}

	/** Requests the failed picture again. The placeholder stays until the picture has loaded. */
	#retry() {
		const picture = this.#failed;
		picture?.sheet.load().then(
			() => {
				if (this.#failed === picture) this.picture = picture;
			},
			() => this.running && this.after(Assets.retryAfter, this.#retry),
		);
	}

	#complete() {
		if (!this.#completionDue) return;
		this.#completionDue = false;
		if (this.onComplete) guarded(this.onComplete);
	}

	#draw() {
		if (!this.running) return;
		const picture = this.#picture;
		const texture = picture?.texture;
		if (!picture || !texture) return this.show(undefined);

		const { anchorX, anchorY, width: roomWidth, height: roomHeight } = this.node;
		const fit = this.#sizeMode === "cover" ? Math.max : this.#sizeMode === "contain" ? Math.min : undefined;
		const scale = fit?.(roomWidth / picture.width, roomHeight / picture.height);
		const width = scale === undefined ? roomWidth : picture.width * scale;
		const height = scale === undefined ? roomHeight : picture.height * scale;
		const left = (0.5 - anchorX) * roomWidth - width / 2;
		const top = (anchorY - 0.5) * roomHeight - height / 2;

		const view =
			picture.slice && !fit
				? this.#sliced(picture, texture, left, top, width, height)
				: this.#whole(picture, texture, left, top, width, height);
		view.blendMode = this.#additive ? "add" : "normal";
	}

	#sliced(picture: Picture, texture: Texture, left: number, top: number, width: number, height: number) {
		const view = this.view instanceof NineSliceSprite ? this.view : new NineSliceSprite({ texture });
		if (view !== this.view) this.show(view);
		const { bleed, density, slice = [0, 0, 0, 0] } = picture;
		const filled = width * Math.abs(this.#fillRange);
		view.texture = texture;
		[view.topHeight, view.rightWidth, view.bottomHeight, view.leftWidth] = slice.map((b) => (b + bleed) * density);
		view.setSize((filled + 2 * bleed) * density, (height + 2 * bleed) * density);
		view.scale.set(filled > 0 ? 1 / density : 0);
		view.position.set(left - bleed + (this.#fillRange < 0 ? width - filled : 0), top - bleed);
		return view;
	}

	#whole(picture: Picture, texture: Texture, left: number, top: number, width: number, height: number) {
		const view = this.#fillType ? this.#fan(texture, this.#fillType) : this.#quad(texture);
		const [scaleX, scaleY] = [width / picture.width, height / picture.height];
		const { bleed } = picture;
		const [unitX, unitY] = this.#fillType ? [1, 1] : [texture.width, texture.height];
		view.texture = texture;
		view.scale.set((width + 2 * bleed * scaleX) / unitX, (height + 2 * bleed * scaleY) / unitY);
		view.position.set(left - bleed * scaleX, top - bleed * scaleY);
		return view;
	}

	#quad(texture: Texture) {
		if (this.view instanceof PixiSprite) return this.view;
		const view = new PixiSprite(texture);
		this.show(view);
		return view;
	}

	#fan(texture: Texture, type: FillType) {
		const points = () => new Float32Array(FAN_POINTS * 2);
		const view =
			this.view instanceof MeshSimple
				? this.view
				: new MeshSimple({ texture, vertices: points(), uvs: points(), indices: FAN_INDICES });
		if (view !== this.view) this.show(view);
		view.autoUpdate = false;
		for (const name of ["aPosition", "aUV"]) {
			const buffer = view.geometry.getBuffer(name);
			fillFan(buffer.data as Float32Array, type, this.#fillRange);
			buffer.update();
		}
		return view;
	}
}
