import { store } from "../../core/Store";

export const CreateRoleData = store(() => ({
	/** The server's last proposal. */
	randomName: "",

	propose(name: string) {
		this.randomName = name;
		this.changed.emit();
	},
}));
