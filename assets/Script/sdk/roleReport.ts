import { Global } from "../Global";
import { Hero } from "../role/Hero";

/** Returns the data of the player's character and server, with the keys that the platforms' services expect. */
export function roleFields() {
	const role = Hero.roleBase;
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

/** Returns the reporting functions that several adapters share. `send` passes a record to the channel. */
export const roleReports = (send: (record: object) => void) => ({
	reportCreateRole: () => send(roleReport("create_role", { rolelevel: 1 })),
	reportRoleLevelUp: () => send(roleReport("level_up")),
	reportRoleLogin() {
		const { zuanshi, zhandouli } = Hero;
		send(roleReport("enterGame", { currency: zuanshi, power: zhandouli }));
	},
});
