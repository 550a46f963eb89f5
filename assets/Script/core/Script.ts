import { Engine, Faults, Owner, type Scheduler, Skeleton, type Tween, timer } from "#engine";
import { Ticker } from "./ticker/Ticker";

type Body = (script: Script) => Promise<unknown>;
/** The owner of a script, such as a panel, a component or another script. */
export type ScriptOwner = Pick<Owner, "own">;

/** A figure whose skeleton may still be loading. */
interface Figure {
	skeleton?: Skeleton;
	action: string;
	readonly loading: boolean;
	readonly destroyed: boolean;
}

/**
 * After a wait, a script continues at least this many microtasks later. Until then, code that is already running can
 * still cancel it.
 */
const TURNS = 20;
/**
 * While a script jumps to its end, an endless loop of skipped waits would hang the page. After this many skipped waits,
 * an error is thrown.
 */
const MAX_SKIPPED_WAITS = 10_000;

const waking = new Set<() => void>();

/**
 * Continues the scripts one after another, each after `TURNS` microtasks. In that time, a script that has just
 * continued can still cancel the next one.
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
 * A cancellable `async` function. Once it is cancelled, none of its waits returns, so not even a `finally` runs: pass
 * clean-up functions to `own`. Await only the script's own waits, and wrap other promises in `result`.
 */
export class Script extends Owner {
	#running = true;
	#finishing = false;
	#returned = false;
	#skipped = 0;
	readonly #branches = new Set<Script>();
	readonly #jumps = new Set<() => void>();

	/** Starts a script at once. It is cancelled when its owner ends. An error is reported and cancels it, too. */
	static run(owner: ScriptOwner, body: Body) {
		const script = new Script();
		if (owner instanceof Script) owner.#adopt(script);
		else script.own(owner.own(() => script.cancel()));
		if (script.#running) script.#play(body);
		return script;
	}

	/** True until the script is cancelled, or until its function and all its branches have returned. */
	get running() {
		return this.#running;
	}

	/** Whether the script is jumping to its end. Leave out sounds and decorations then. */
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

	/**
	 * Jumps to the end of the script and its branches: skips all waits for a time, a tween or an animation. Other waits
	 * go on.
	 */
	finish() {
		this.#finishing = true;
		for (const jump of [...this.#jumps]) jump();
		for (const branch of [...this.#branches]) branch.finish();
	}

	/** Waits in real time. */
	wait(milliseconds: number) {
		return this.#waitOn(timer, milliseconds);
	}

	/** Waits in the battle's time, which follows its speed, even if that changes meanwhile. */
	gameWait(milliseconds: number) {
		return this.#waitOn(Ticker.gameTimer, milliseconds);
	}

	/** Waits until the tween has ended or was stopped. Cancelling the script also stops the tween. */
	tween(tween: Tween) {
		const disown = this.own(() => tween.stop());
		const isOver = () => {
			if (!tween.running) disown();
			return !tween.running;
		};
		return this.#poll(isOver, () => tween.clear(true));
	}

	/**
	 * Waits until the current animation has ended or was replaced. With `event`, waits at most until that event.
	 * Without it, doesn't wait for a looping animation.
	 */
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

	/** Waits until the panel is neither open nor loading. */
	closed(panel: { readonly loading: boolean; readonly isOpened: boolean }) {
		return this.until(() => !panel.loading && !panel.isOpened);
	}

	/** Waits until `isOver` returns true. It is called now and once a frame. */
	until(isOver: () => unknown) {
		return this.#poll(isOver);
	}

	/** Waits for a promise. Returns its value or throws its error. */
	async result<Value>(promise: Promise<Value>) {
		const settled = Promise.allSettled([promise]);
		const [outcome] = await this.#suspend<Awaited<typeof settled>>((done) => void settled.then(done));
		if (outcome.status === "rejected") throw outcome.reason;
		return outcome.value;
	}

	/** Runs `body` in parallel. Cancelling or finishing this script does the same to the branch. */
	branch(body: Body) {
		return Script.run(this, body);
	}

	/** Waits until the other script has ended or was cancelled. */
	join(other: Script) {
		return this.#suspend((done) => other.own(done));
	}

	/** Runs the functions in parallel and waits until all have ended. */
	async all(...bodies: Body[]) {
		for (const branch of bodies.map((body) => this.branch(body))) await this.join(branch);
	}

	/** Runs the functions in parallel until one has ended. Cancels the others and returns the index of the first. */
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

	/**
	 * Waits until `begin` calls `done`. `begin` may return a function that stops its work. A wait with a `jump` can be
	 * skipped; `jump` then sets the state that the wait would have ended with.
	 */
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
