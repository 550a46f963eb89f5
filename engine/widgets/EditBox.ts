import { assign } from "../assign";
import { View } from "../prefab/View";
import { Stage } from "../scene/Stage";
import { familiesOf, textWidth } from "../text/fonts";
import { Label } from "../text/Label";
import { lineHeightOf } from "../text/styles";
import { shortened } from "../text/wrap";

/**
 * The `keyCode` of a key that an input method has handled. Safari sends the key that ends a composition only after its
 * end, so `isComposing` alone isn't enough.
 */
const TAKEN_BY_INPUT_METHOD = 229;

/**
 * If code has changed the beginning of a text while the player was typing, applies that change to what he has typed.
 */
function withChange(typed: string, before: string, after: string) {
	let same = 0;
	while (same < before.length && before.at(-1 - same) === after.at(-1 - same)) same++;
	const [old, changed] = [before, after].map((text) => text.slice(0, text.length - same));
	return typed.startsWith(old) ? changed + typed.slice(old.length) : typed;
}

/**
 * A text that the player can edit, usually in an HTML input over its label. Emits "editing-did-began", "text-changed",
 * "editing-return" and "editing-did-ended", each with the edit box as its argument. While another editor is open
 * (`editElsewhere`), emits "text-set" whenever the text is set.
 */
export class EditBox extends View({ textLabel: Label, placeholderLabel: Label }) {
	static readonly #edited = new Set<EditBox>();

	static get isAnyEdited() {
		return EditBox.#edited.size > 0;
	}

	/**
	 * Ends all editing. Call it when a window opens by itself, because the HTML input would lie over it and take its
	 * touches.
	 */
	static blurAll() {
		for (const box of [...EditBox.#edited]) box.blur();
	}

	/** The most characters that the player can type. 0 is no limit. */
	maxLength = 0;
	kind: "text" | "password" | "number" | "lines" = "text";
	/**
	 * Opens another editor in place of the HTML input, and returns whether it did. That editor must call `type` and
	 * `blur`.
	 */
	editElsewhere?: () => boolean;
	/** Whether the editing goes on after the return key. */
	staysOpen = false;
	#isElsewhere = false;
	#string = "";
	#editing = false;
	#field?: HTMLInputElement | HTMLTextAreaElement;
	/**
	 * The whole text as it was when an input method began to compose a word. Until the word is complete, setting
	 * `string` doesn't change the HTML input.
	 */
	#beforeWord?: string;

	get string(): string {
		return this.#string;
	}
	set string(text: string | number) {
		this.#string = String(text);
		if (this.#field && this.#beforeWord === undefined) this.#fill(this.#field);
		if (this.#isElsewhere) this.node.emit("text-set", this);
		this.#draw();
	}

	get placeholder() {
		return this.placeholderLabel.string;
	}
	set placeholder(text: string) {
		this.placeholderLabel.string = text;
	}

	get editing() {
		return this.#editing;
	}

	focus() {
		if (this.#editing || !this.running) return;
		this.#editing = true;
		EditBox.#edited.add(this);
		this.#isElsewhere = this.editElsewhere?.() ?? false;
		if (Stage.overlay && !this.#isElsewhere) this.#openField(Stage.overlay);
		this.#draw();
		this.node.emit("editing-did-began", this);
	}

	/**
	 * Sets the whole text as if the player had typed it: cut to `maxLength`, and in a number box reduced to its digits.
	 */
	type(text: string) {
		this.focus();
		if (!this.#editing) return;
		const before = this.#string;
		const allowed = [...(this.kind === "number" ? text.replace(/\D/g, "") : text)];
		this.string = allowed.slice(0, this.maxLength || undefined).join("");
		if (this.#string !== before) this.node.emit("text-changed", this);
	}

	/** Emits "editing-return". Then ends the editing, unless `staysOpen` is set. */
	submit() {
		this.node.emit("editing-return", this);
		if (!this.staysOpen) return this.blur();
		const end = this.#field?.value.length ?? 0;
		this.#field?.setSelectionRange(end, end);
	}

	blur() {
		if (!this.#editing) return;
		const field = this.#field;
		// Keep the letters that an input method hasn't yet turned into a word.
		if (field) this.#read(field);
		this.#editing = this.#isElsewhere = false;
		EditBox.#edited.delete(this);
		this.#field = undefined;
		if (field) field.onblur = null;
		field?.blur();
		field?.remove();
		this.#draw();
		this.node.emit("editing-did-ended", this);
	}

	override onLoad() {
		this.textLabel.verbatim = true;
	}

	override onEnable() {
		this.listen(this.node, "touchend", (event) => event.dragged || this.focus());
		this.listen(
			Stage.scene,
			"touchstart",
			({ target }) => this.#isElsewhere || target.isBelow(this.node) || this.blur(),
			true,
		);
		this.#draw();
	}

	override onDisable() {
		this.blur();
	}

	override update() {
		if (this.#field) this.#place(this.#field);
	}

	override onResize() {
		this.#draw();
	}

	/** The margin of the label on the left and right. */
	get #inset() {
		return this.textLabel.node.box?.left ?? 0;
	}

	#draw() {
		if (!this.running) return;
		const text = this.kind === "password" ? "•".repeat([...this.#string].length) : this.#string;
		this.textLabel.string = this.#field ? "" : this.kind === "lines" ? text : this.#cut(text);
		this.placeholderLabel.node.active = !this.#string && !this.#field;
	}

	#cut(text: string) {
		const { font, fontSize } = this.textLabel;
		const room = this.node.width - 2 * this.#inset;
		return shortened(text, room, (part) => textWidth(part, font, fontSize));
	}

	#openField(overlay: HTMLElement) {
		const { look, node: label } = this.textLabel;
		const field = document.createElement(this.kind === "lines" ? "textarea" : "input");
		if (this.kind === "password") field.setAttribute("type", "password");
		if (this.kind === "number") field.inputMode = "numeric";
		assign(field, {
			value: this.#string,
			placeholder: this.placeholder,
			spellcheck: false,
			autocomplete: "off",
		});
		field.setAttribute("autocapitalize", "off");
		field.style.cssText = `position: absolute; box-sizing: border-box; margin: 0; border: 0; outline: 0; resize: none;
			background: none; pointer-events: auto; transform-origin: 0 0; user-select: text; -webkit-user-select: text;
			padding: ${label.box?.top ?? 0}px ${this.#inset}px; text-align: ${look.textAlign};
			color: ${typeof look.color === "string" ? look.color : `#${look.color.toString(16).padStart(6, "0")}`};
			font: ${look.fontSize}px/${lineHeightOf(look)}px ${familiesOf(look.font).join()}`;
		field.oninput = (event) => (event as InputEvent).isComposing || this.#read(field);
		field.addEventListener("compositionstart", () => (this.#beforeWord = this.#string));
		field.addEventListener("compositionend", () => this.#field === field && this.#read(field));
		field.onkeydown = ({ key, keyCode, isComposing }) => {
			if (isComposing || keyCode === TAKEN_BY_INPUT_METHOD) return;
			if (key === "Escape") this.blur();
			if (key === "Enter" && this.kind !== "lines") this.submit();
		};
		field.onblur = () => this.blur();
		this.#field = overlay.appendChild(field);
		this.#place(field);
		field.focus({ preventScroll: true });
		if (this.kind === "number") field.select();
	}

	#read({ value }: HTMLInputElement | HTMLTextAreaElement) {
		const before = this.#beforeWord;
		this.#beforeWord = undefined;
		this.type(before === undefined ? value : withChange(value, before, this.#string));
	}

	/** Shows the text in the HTML input. The caret keeps its distance from the end. */
	#fill(field: HTMLInputElement | HTMLTextAreaElement) {
		if (field.value === this.#string) return;
		const caret = this.#string.length - field.value.length + (field.selectionEnd ?? field.value.length);
		field.value = this.#string;
		field.setSelectionRange(caret, caret);
	}

	#place({ style }: HTMLElement) {
		const { node } = this;
		const { width, height, anchorX, anchorY } = node;
		const left = node.toWorld({ x: -anchorX * width, y: (1 - anchorY) * height });
		const right = node.toWorld({ x: (1 - anchorX) * width, y: (1 - anchorY) * height });
		const [across, down] = [right.x - left.x, left.y - right.y];
		assign(style, {
			left: `${left.x}px`,
			top: `${Stage.height - left.y}px`,
			width: `${width}px`,
			height: `${height}px`,
			transform: `rotate(${Math.atan2(down, across)}rad) scale(${Math.hypot(across, down) / width})`,
		});
	}
}
