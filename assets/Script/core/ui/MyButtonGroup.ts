interface Member {
	onNotSelect(): void;
}

const groups = new Map<string, MyButtonGroup>();

/** Buttons of which only one can be selected. */
export class MyButtonGroup {
	currentIndex = -1;
	readonly #buttons = new Map<number, Member>();
	#joined = 0;

	static getGroup(name: string) {
		const group = groups.get(name) ?? new MyButtonGroup();
		groups.set(name, group);
		return group;
	}

	/** Returns the button's index. */
	addButton(button: Member) {
		this.#buttons.set(this.#joined, button);
		return this.#joined++;
	}

	/** Groups outlive their screens, so a destroyed button must not stay the selected one. */
	removeButton(index: number) {
		this.#buttons.delete(index);
		if (index === this.currentIndex) this.currentIndex = -1;
	}

	onSelect(index: number) {
		const before = this.currentIndex;
		this.currentIndex = index;
		if (before !== index) this.#buttons.get(before)?.onNotSelect();
	}
}
