/**
 * Like `Object.assign`, but only for fields that the target has. For `this`, use `Object.assign`, because TypeScript
 * doesn't know all fields of a subclass.
 */
export const assign = <Target extends object>(target: Target, values: Partial<Target>): Target =>
	Object.assign(target, values);
