// Adds newer methods that many web views lack. The build lowers only the syntax, to ES2022.

type List = unknown[];
type Test = (value: unknown, index: number, list: List) => unknown;

function supply(owner: object, methods: object) {
	for (const [name, value] of Object.entries(methods))
		if (!(name in owner)) Object.defineProperty(owner, name, { value, writable: true, configurable: true });
}

function findLastIndex(this: List, test: Test) {
	let index = this.length - 1;
	while (index >= 0 && !test(this[index], index, this)) index--;
	return index;
}

function findLast(this: List, test: Test) {
	return this[findLastIndex.call(this, test)];
}

const onCopy = (change: (...args: never[]) => unknown) =>
	function (this: List, ...args: unknown[]) {
		const copy = [...this];
		Reflect.apply(change, copy, args);
		return copy;
	};

function replace(this: List, index: number, value: unknown) {
	this.splice(index, 1, value);
}

function timeout(milliseconds: number) {
	const controller = new AbortController();
	setTimeout(() => controller.abort(new DOMException("signal timed out", "TimeoutError")), milliseconds);
	return controller.signal;
}

const { sort, reverse, splice } = Array.prototype;

supply(Array.prototype, {
	findLast,
	findLastIndex,
	toSorted: onCopy(sort),
	toReversed: onCopy(reverse),
	toSpliced: onCopy(splice),
	with: onCopy(replace),
});
supply(AbortSignal, { timeout });
