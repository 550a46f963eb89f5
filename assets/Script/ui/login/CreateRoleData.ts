import { store } from "../../core/Store";

export const CreateRoleData = store(() => ({
	/** The server's last proposal. */
	randomName: "",
	/** What the last request asked for: the answer does not repeat it. */
	asked: { name: "", sex: 0 },

	propose(name: string) {
		this.randomName = name;
		this.changed.emit();
	},
}));
