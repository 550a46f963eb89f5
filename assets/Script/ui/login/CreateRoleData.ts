import { store } from "../../core/Store";

export const CreateRoleData = store(() => ({
	/** The last name that the server has proposed. */
	randomName: "",
	/** The last answer to a name, until it is known whether the name was accepted. */
	answer: undefined as number | undefined,

	propose(name: string) {
		this.randomName = name;
		this.changed.emit();
	},
}));
