import { Engine, Stage } from "#engine";

type Method = (this: unknown, ...args: unknown[]) => unknown;

/** For a class, returns its prototype, so that a change applies to all its instances. */
const holderOf = (target: object): object => (typeof target === "function" ? target.prototype : target);

/** For debugging in the browser's console. */
export const DebugUtils = {
	$init() {
		DebugUtils.addToWindow({ Engine, Stage }, "engine");
	},

	/**
	 * Makes the value a global variable. Without `name`, a function or class gets its own name, and an object that of
	 * its class.
	 */
	addToWindow(value: object, name?: string, caller?: unknown) {
		const isFunction = typeof value === "function";
		const key = name ?? (isFunction ? value.name : value.constructor.name);
		if (!key || key === "Object") throw new Error("this value needs a name to stand in the page");
		Reflect.set(globalThis, key, isFunction && caller ? value.bind(caller) : value);
	},

	defineProperty(
		target: object,
		name: string,
		valueOrGetter: unknown,
		isAccessor = false,
		set?: (value: never) => void,
	) {
		const member = isAccessor ? { get: valueOrGetter, set } : { value: valueOrGetter, writable: true };
		Object.defineProperty(holderOf(target), name, { ...member, configurable: true } as PropertyDescriptor);
	},

	/** Calls `fn` before each call of the method, or instead of it if `replaces` is true. */
	interceptFunction(target: object, name: string, fn: (...args: never[]) => unknown, replaces = false) {
		const original: Method | undefined = Reflect.get(holderOf(target), name);
		DebugUtils.defineProperty(target, name, function (this: unknown, ...args: unknown[]) {
			const result = Reflect.apply(fn, this, args);
			return replaces ? result : original?.apply(this, args);
		});
	},
};
