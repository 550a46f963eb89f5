import { Global } from "../Global";
import { client } from "./client";

/** Who plays where, in the keys of the platforms' services. */
export function roleFields() {
	const role = client.role();
	return {
		roleid: Global.GLOBAL_OPENID,
		srvid: Global.GLOBAL_SERVER_ID,
		srvidname: Global.GLOBAL_SERVER_NAME,
		pfid: Global.GLOBAL_APPID,
		rolelevel: role.lv,
		rolename: role.name,
		cproleid: role.uuid,
	};
}

export const roleReport = (action: string, more: object = {}) => ({ action, ...roleFields(), ...more });

/** The report operations that all reporting channels share; they differ in who receives the record. */
export const roleReports = (send: (record: object) => void) => ({
	reportCreateRole: () => send(roleReport("create_role", { rolelevel: 1 })),
	reportRoleLevelUp: () => send(roleReport("level_up")),
	reportRoleLogin() {
		const { zuanshi, zhandouli } = client.role();
		send(roleReport("enterGame", { currency: zuanshi, power: zhandouli }));
	},
});
