import { Engine, Stage } from "#engine";

type Method = (this: unknown, ...args: unknown[]) => unknown;

/** A class stands for its instances. */
const holderOf = (target: object): object => (typeof target === "function" ? target.prototype : target);

/** Hooks for the browser's console. */
export const DebugUtils = {
	$init() {
		DebugUtils.addToWindow({ Engine, Stage }, "engine");
	},

	/** Without a name, a function or class stands under its own, an object under that of its class. */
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

	/** Runs `fn` whenever the method runs: in its place, or before it. */
	interceptFunction(target: object, name: string, fn: (...args: never[]) => unknown, replaces = false) {
		const original: Method | undefined = Reflect.get(holderOf(target), name);
		DebugUtils.defineProperty(target, name, function (this: unknown, ...args: unknown[]) {
			const result = Reflect.apply(fn, this, args);
			return replaces ? result : original?.apply(this, args);
		});
	},
};
