import { Assets, type LoadSheet } from "../assets/Assets";
import type { Picture } from "../assets/Picture";
import type { Component, ComponentClass } from "../scene/Component";
import { Node } from "../scene/Node";
import { Fonts, textWidth } from "../text/fonts";
import { fetchLetters } from "../text/slices";
import { glyphStyleOf, plainLook } from "../text/styles";
import { buildNode, finishNode, lookOf, pictureOf } from "./build";
import { expand, fileOf, type Plan, PrefabNotFetched, prefabPath } from "./expand";
import type { ComponentModule, Kit } from "./Kit";
import { type Attached, origin, PrefabError } from "./keys";
import { parse } from "./parse";
import { type Need, needsOf, Optional } from "./View";

declare module "../assets/Assets" {
	interface AssetTypes {
		prefab: Prefab;
	}
}

let kit: Kit;
const plans = new WeakMap<Node, Plan>();

function* allOf(plan: Plan): Generator<Plan> {
	yield plan;
	for (const child of plan.nodes) yield* allOf(child);
}

async function classNamed(name: string) {
	if (!Object.hasOwn(kit.components, name)) return;
	const type = ((await Assets.withTimeout(name, kit.components[name])) as ComponentModule)[name];
	// Restore the class's name, which a minified build has changed. Lookups by name and error messages use it.
	return type && Object.defineProperty(type, "name", { value: name });
}

async function textOf(path: string) {
	const fetcher = kit.fetchers?.[path];
	if (fetcher && !kit.sources[path]) await Assets.withTimeout(path, fetcher);
	return kit.sources[path] ?? Assets.textOf("prefab", path);
}

async function planOf(path: string) {
	const text = await textOf(path);
	for (;;) {
		await Assets.nextFrame?.();
		try {
			return expand(parse(text, fileOf(path)), kit);
		} catch (error) {
			if (!(error instanceof PrefabNotFetched)) throw error;
			kit.sources[error.path] = await textOf(error.path);
		}
	}
}

/**
 * Measures the characters of the prefab's texts in advance, and draws the digits for its `counter` texts. Otherwise,
 * the first frame that shows these texts would take longer.
 */
async function prepareTexts(root: Plan, nextFrame: () => Promise<void>) {
	const texts = [...allOf(root)].filter(({ _string }) => _string !== undefined);
	await nextFrame();
	for (const plan of texts) {
		const look = { ...plainLook, ...lookOf(plan, kit) };
		textWidth(String(plan._string), look.font, look.fontSize);
		if (!plan.counter) continue;
		glyphStyleOf(look);
		await nextFrame();
	}
	await nextFrame();
}

const bare = (need: Need) => (need instanceof Optional ? need.need : need);

/**
 * A loaded prefab file, from which `instantiate` makes nodes. Its pictures, fonts and components load with it, but its
 * skeletons don't.
 */
export class Prefab {
	readonly #types = new Map<Attached, ComponentClass>();
	readonly #inner = new Map<string, Prefab>();
	readonly #pictures = new Set<Picture>();

	constructor(
		readonly path: string,
		readonly plan: Plan,
	) {}

	static use(next: Kit) {
		kit = next;
		Fonts.standard = next.styles.text?.font ?? "";
		Assets.addReader("prefab", async (path, loadSheet) => {
			const prefab = new Prefab(path, await planOf(path));
			await Promise.all([...allOf(prefab.plan)].map((plan) => prefab.#loadFor(plan, loadSheet)));
			if (Assets.nextFrame) await prepareTexts(prefab.plan, Assets.nextFrame);
			return prefab;
		});
	}

	/** Whether lists fill themselves with example rows, as in a preview. */
	static get showsSamples() {
		return kit.samples === true;
	}

	/**
	 * Returns the prefab's data for this node, where that is written ("file:line"), and the path of the node's picture.
	 * Undefined if the node isn't from a prefab.
	 */
	static sourceOf(node: Node) {
		const plan = plans.get(node);
		return plan && { plan, where: plan[origin], picture: pictureOf(plan, kit) };
	}

	/**
	 * Makes new nodes from the prefab, sets the fields of their components and lays them out. Adds a component of the
	 * class `view` to the root, unless the root has one.
	 */
	instantiate(view?: ComponentClass) {
		const bindings: ((root: Node) => void)[] = [];
		const root = this.#build(this.plan, bindings);
		root.name ||= this.path.slice(this.path.lastIndexOf("/") + 1);
		root.isPrefabRoot = true;
		for (const bind of bindings) bind(root);
		if (view && !root.getComponent(view)) this.#bind(root.addComponent(view), needsOf(view), {}, root, this.plan);
		root.updateLayout();
		return root;
	}

	/**
	 * Loads the prefab's skeletons, which otherwise load when they are shown. Returns their paths, even of those that
	 * failed.
	 */
	async loadSkeletons() {
		const paths = [...new Set([...allOf(this.plan)].flatMap(({ spine }) => spine || []))];
		const load = (path: string) => Assets.load(path, "skeleton").catch((error) => Assets.report(path, error));
		await Promise.all(paths.map(load));
		return paths;
	}

	async #loadFor(plan: Plan, loadSheet: LoadSheet) {
		// Only report a missing picture or font. The prefab works without it.
		const lenient = (path: string, load: Promise<unknown>) => load.catch((error) => Assets.report(path, error));
		const written = pictureOf(plan, kit);
		const path = written && (kit.resolvePath?.(written, this.path) ?? written);
		const picture = path && Assets.picture(path);
		if (picture) this.#pictures.add(picture);
		const arrival = picture && lenient(path, loadSheet(picture));
		const font = plan._string !== undefined && (lookOf(plan, kit).font || Fonts.standard);
		await Promise.all([
			// Only wait for the picture if `resolvePath` hasn't replaced it, so that the screen opens sooner on a slow
			// connection.
			path === written && arrival,
			font && lenient(font, Assets.load(font, "font")),
			font && fetchLetters(String(plan._string), font),
			...plan.com.map((attached) => this.#loadComponent(attached, plan, loadSheet)),
		]);
	}

	async #loadComponent(attached: Attached, plan: Plan, loadSheet: LoadSheet) {
		const { type: name, settings } = attached;
		const type = typeof name === "string" ? await classNamed(name) : name;
		if (!type) throw new PrefabError(plan[origin], `no component "${name}"`);
		this.#types.set(attached, type);
		const inner = Object.entries(needsOf(type)).filter(([field, need]) => bare(need) === Prefab && settings[field]);
		await Promise.all(inner.map(([field]) => this.#loadInner(String(settings[field]), plan, loadSheet)));
	}

	async #loadInner(name: string, plan: Plan, loadSheet: LoadSheet) {
		const path = prefabPath(kit, name);
		if (!path) throw new PrefabError(plan[origin], `no prefab "${name}"`);
		const inner = await Assets.load(path, "prefab");
		this.#inner.set(name, inner);
		// Also load the inner prefab's pictures for this prefab, so that they are kept and reloaded together with its
		// own.
		for (const picture of inner.#pictures) {
			this.#pictures.add(picture);
			loadSheet(picture).catch(() => {});
		}
	}

	#build(plan: Plan, bindings: ((root: Node) => void)[]) {
		const node = buildNode(plan, kit);
		plans.set(node, plan);
		for (const child of plan.nodes) node.addChild(this.#build(child, bindings));
		for (const attached of plan.com) {
			const type = this.#types.get(attached) as ComponentClass;
			const component = node.getOrAddComponent(type);
			bindings.push((root) => this.#bind(component, needsOf(type), attached.settings, root, plan));
		}
		if (plan.click !== undefined || plan.quick || plan.careful !== undefined || plan.enabled === false)
			bindings.push(() => finishNode(node, plan));
		return node;
	}

	#bind(component: Component, needs: Record<string, Need>, settings: Record<string, unknown>, root: Node, plan: Plan) {
		for (const [field, need] of Object.entries(needs)) {
			if (Reflect.get(component, field) && settings[field] === undefined) continue;
			const path = String(settings[field] ?? field);
			const value = this.#resolve(bare(need), path, component.node, component.node.prefabRoot ?? root);
			if (value) Reflect.set(component, field, value);
			else if (!(need instanceof Optional) || settings[field] !== undefined)
				throw new PrefabError(plan[origin], `${component.constructor.name} needs "${path}"`);
		}
		for (const [field, value] of Object.entries(settings))
			if (!Object.hasOwn(needs, field) && value !== undefined) Reflect.set(component, field, value);
	}

	#resolve(need: ReturnType<typeof bare>, path: string, owner: Node, root: Node) {
		if (need === Prefab) return this.#inner.get(path);
		const node = path === "." ? owner : (owner.find(path) ?? root.find(path));
		const from = (type: unknown, holder: Node) =>
			type === Node ? holder : holder.getComponentsInChildren(type as ComponentClass)[0];
		if (!node) return undefined;
		if (!Array.isArray(need)) return from(need, node);
		const all = node.children.map((child) => from(need[0], child));
		return all.every(Boolean) ? all : undefined;
	}
}
