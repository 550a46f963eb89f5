import { store } from "../../core/Store";

export const CreateRoleData = store(() => ({
	/** The server's last proposal. */
	randomName: "",
	/** The latest answer to a name, until something tells whether that was a yes. */
	answer: undefined as number | undefined,

	propose(name: string) {
		this.randomName = name;
		this.changed.emit();
	},
}));
