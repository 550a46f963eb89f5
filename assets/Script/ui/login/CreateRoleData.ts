import { store } from "../../core/Store";
import { Waiting } from "../../core/Waiting";

export const CreateRoleData = store(() => ({
	/** The server's last proposal. */
	randomName: "",
	/** What the last request asked for: the answer does not repeat it. */
	asked: { name: "", sex: 0 },
	naming: new Waiting<"role">(),

	propose(name: string) {
		this.randomName = name;
		this.changed.emit();
	},
}));
