import { store } from "../../core/Store";

export const CreateRoleData = store(() => ({
	/** The last name that the server has proposed. */
	randomName: "",

	propose(name: string) {
		this.randomName = name;
		this.changed.emit();
	},
}));
