/** An account as it is saved: who the player is, and under `features` what each feature keeps. */
export interface Role {
	account: string;
	uuid: string;
	/** The number on the player's card. */
	identity: number;
	/** Empty until the player has chosen one. */
	name: string;
	/** 1 male, 2 female. */
	sex: number;
	createTime: number;
	level: number;
	exp: number;
	vipExp: number;
	/** Seconds by which a developer has moved this role's clock. */
	clockShift: number;
	features: Record<string, unknown>;
}

const keys = new Set<string>();

/**
 * Declares what a feature keeps in each role, as plain JSON, and gives the way to it.
 * It starts when first asked for, so that older accounts get new features too.
 */
export function roleState<State extends object>(key: string, start: (role: Role) => State) {
	if (keys.has(key)) throw new Error(`two features keep their state under "${key}"`);
	keys.add(key);
	return (role: Role) => {
		role.features[key] ??= start(role);
		return role.features[key] as State;
	};
}
