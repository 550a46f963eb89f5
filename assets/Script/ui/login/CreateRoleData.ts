import { store } from "../../core/Store";

export const Naming = { done: 0, invalid: 1, taken: 2 } as const;

export const CreateRoleData = store(() => ({
	/** The server's proposal, until the screen has taken it. */
	randomName: "",

	propose(name: string) {
		this.randomName = name;
		this.changed.emit();
	},
}));
