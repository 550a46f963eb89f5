import { Engine, Faults, Owner, type Scheduler, Skeleton, type Tween, timer } from "#engine";
import { Ticker } from "./ticker/Ticker";

type Body = (script: Script) => Promise<unknown>;
/** A panel, a component, another script. */
export type ScriptOwner = Pick<Owner, "own">;

/** A figure whose skeleton may still be on its way. */
interface Figure {
	skeleton?: Skeleton;
	action: string;
	readonly loading: boolean;
	readonly destroyed: boolean;
}

/**
 * Turns of the microtask queue in which whatever is under way comes to its end: another script that returns through its
 * nested functions, an answer, the opening of a loaded screen. What takes longer waits for a task of its own.
 */
const TURNS = 20;
/** An endless loop whose waits take no time would hang the page. */
const MAX_SKIPPED_WAITS = 10_000;

const waking = new Set<() => void>();

/**
 * One script after the other, and each only when nothing else is under way: a promise takes some turns to reach the
 * script's next line, and nobody can cancel it in between.
 */
async function wakeInOrder(wake: () => void) {
	if (waking.add(wake).size > 1) return;
	for (const next of waking) {
		for (let turn = 0; turn < TURNS; turn++) await undefined;
		waking.delete(next);
		next();
	}
}

/**
 * An `async` function that can be called off. Once it is cancelled none of its waits returns, so not even a `finally`
 * runs: what must happen however it ends goes to `own`. Await only the script's own waits; `result` wraps a promise.
 */
export class Script extends Owner {
	#running = true;
	#finishing = false;
	#returned = false;
	#skipped = 0;
	readonly #branches = new Set<Script>();
	readonly #jumps = new Set<() => void>();

	/** Starts at once, and is cancelled when its owner ends. A fault is reported, and ends it. */
	static run(owner: ScriptOwner, body: Body) {
		const script = new Script();
		if (owner instanceof Script) owner.#adopt(script);
		else script.own(owner.own(() => script.cancel()));
		if (script.#running) script.#play(body);
		return script;
	}

	/** Until it is cancelled, or its function and all its branches have returned. */
	get running() {
		return this.#running;
	}

	/** It is jumping to its end: leave out sounds and flourishes. */
	get finishing() {
		return this.#finishing;
	}

	cancel() {
		this.end();
	}

	override end() {
		if (!this.#running) return;
		this.#running = false;
		for (const branch of [...this.#branches]) branch.cancel();
		super.end();
	}

	override own(end: () => void) {
		if (this.#running) return super.own(end);
		end();
		return () => {};
	}

	/** Jumps to the end, branches too: times, tweens and animations are over at once. Other waits still wait. */
	finish() {
		this.#finishing = true;
		for (const jump of [...this.#jumps]) jump();
		for (const branch of [...this.#branches]) branch.finish();
	}

	/** Real milliseconds. */
	wait(milliseconds: number) {
		return this.#waitOn(timer, milliseconds);
	}

	/** Milliseconds that follow the battle's speed, also when it changes meanwhile. */
	gameWait(milliseconds: number) {
		return this.#waitOn(Ticker.gameTimer, milliseconds);
	}

	/** Until the tween has ended or somebody has stopped it. Cancelling stops it, awaited or not. */
	tween(tween: Tween) {
		const disown = this.own(() => tween.stop());
		const isOver = () => {
			if (!tween.running) disown();
			return !tween.running;
		};
		return this.#poll(isOver, () => tween.clear(true));
	}

	/** Until what it plays now has ended or given way to something else; with `event`, at most until that one. */
	played(actor: Skeleton | Figure, event?: string) {
		const name = actor instanceof Skeleton ? actor.animation : actor.action;
		const skeletonOf = () => (actor instanceof Skeleton ? actor : actor.skeleton);
		const timeOf = ({ data }: Skeleton) => data?.events(name).find((known) => known.name === event)?.time;
		const isOver = () => {
			const skeleton = skeletonOf();
			if (actor.destroyed) return true;
			if (!skeleton?.data) return !actor.loading;
			if (!skeleton.playing || skeleton.animation !== name) return true;
			const time = event ? timeOf(skeleton) : undefined;
			return time === undefined ? skeleton.loop : skeleton.time >= time;
		};
		return this.#poll(isOver, () => {
			const skeleton = skeletonOf();
			if (skeleton?.data && !isOver()) skeleton.time = timeOf(skeleton) ?? skeleton.data.duration(name);
		});
	}

	/** Until the panel is neither on its way nor on the screen. */
	closed(panel: { readonly loading: boolean; readonly isOpened: boolean }) {
		return this.until(() => !panel.loading && !panel.isOpened);
	}

	/** Asks now and once a frame. */
	until(isOver: () => unknown) {
		return this.#poll(isOver);
	}

	/** The promise's value, or its error. */
	async result<Value>(promise: Promise<Value>) {
		const settled = Promise.allSettled([promise]);
		const [outcome] = await this.#suspend<Awaited<typeof settled>>((done) => void settled.then(done));
		if (outcome.status === "rejected") throw outcome.reason;
		return outcome.value;
	}

	/** Runs beside this script, and is cancelled and finished with it. */
	branch(body: Body) {
		return Script.run(this, body);
	}

	/** Until the other script has ended, in whatever way. */
	join(other: Script) {
		return this.#suspend((done) => other.own(done));
	}

	/** Runs them side by side until all have ended. */
	async all(...bodies: Body[]) {
		for (const branch of bodies.map((body) => this.branch(body))) await this.join(branch);
	}

	/** Runs them side by side until one has ended, cancels the others, and gives its index. */
	async first(...bodies: Body[]) {
		const branches = bodies.map((body) => this.branch(body));
		return this.#suspend<number>((done) => {
			for (const [index, branch] of branches.entries())
				branch.own(() => {
					done(index);
					for (const other of branches) other.cancel();
				});
		});
	}

	/** Until it has loaded, but no longer than this, in milliseconds. */
	async loaded(thing: { readonly loading: boolean }, timeout: number) {
		await this.first(
			(load) => load.until(() => !thing.loading),
			(limit) => limit.wait(timeout),
		);
	}

	async #play(body: Body) {
		try {
			await body(this);
		} catch (error) {
			this.cancel();
			Faults.report(error);
		}
		this.#returned = true;
		this.#endIfIdle();
	}

	#endIfIdle() {
		if (this.#returned && this.#branches.size === 0) this.end();
	}

	#adopt(branch: Script) {
		branch.#running = this.#running;
		branch.#finishing = this.#finishing;
		this.#branches.add(branch);
		branch.own(() => {
			this.#branches.delete(branch);
			this.#endIfIdle();
		});
	}

	#waitOn(scheduler: Scheduler, milliseconds: number) {
		return this.#suspend(
			(done) => {
				const entry = scheduler.once(milliseconds, this, done);
				return () => entry.stop();
			},
			() => {},
		);
	}

	#poll(isOver: () => unknown, jump?: () => void) {
		return this.#suspend((done) => {
			const look = () => isOver() && done();
			look();
			Engine.on("update", look);
			return () => Engine.off("update", look);
		}, jump);
	}

	/** `begin` may return what undoes it. A wait that can be skipped has a `jump`, which puts things as at its end. */
	#suspend<Value = void>(begin: (done: (value: Value) => void) => (() => void) | undefined, jump?: () => void) {
		return new Promise<Value>((resolve) => {
			if (!this.#running) return;
			let isWaiting = true;
			let undo: (() => void) | undefined;
			const stop = () => {
				isWaiting = false;
				disown();
				this.#jumps.delete(skip);
				undo?.();
			};
			const done = (value: Value) => {
				if (!isWaiting) return;
				stop();
				wakeInOrder(() => this.#running && resolve(value));
			};
			const skip = () => {
				jump?.();
				done(undefined as Value);
			};
			const disown = this.own(stop);
			if (jump && this.#finishing) {
				if (++this.#skipped > MAX_SKIPPED_WAITS) throw new Error("a script that jumps to its end has none");
				return skip();
			}
			if (jump) this.#jumps.add(skip);
			undo = begin(done);
			if (!isWaiting) undo?.();
		});
	}
}
