import { assign, findHandler, globalEvents, Node, NodeEvent, optional, Prefab, View } from "#engine";
import { StringUtils } from "../StringUtils";
import { MyButtonGroup } from "./MyButtonGroup";
import { MyPanelConfig } from "./MyPanelConfig";

/** What a click does. */
export enum FuncType {
	/**
	 * Calls the function that is named after the node. For a node "close", this is the nearest `onClose` at or above
	 * the node.
	 */
	byNodeName = 1,
	runFunction = 2,
	runHandler = 3,
	sendEvent = 4,
	nothing = 5,
}

/** The nodes that show the button's states (normal, selected, pressed), as paths below the button. */
export interface MyButtonConfig {
	stateDefault?: string;
	stateSelect?: string;
	stateDown?: string;
}

/**
 * A function of a component. `target` is the path of the component's node below the prefab's root. Without `target`,
 * the component is on the root itself.
 */
interface EventHandler {
	target?: string;
	component: string;
	handler: string;
	customEventData?: string;
}

/** A button whose action is set in the prefab, such as a function to call or a pop-up to open. */
export class MyButton extends View({
	openUiByPrefab: optional(Prefab),
	uiParent: optional(Node),
	openUiByNode: optional(Node),
}) {
	funcType = FuncType.byNodeName;
	/**
	 * The function that a click calls, for example "buy" or "buy(3, gold)". The node's name is passed as the last
	 * argument.
	 */
	runFunction = "";
	runHandler?: EventHandler;
	sendEvent = "";
	groupName = "";
	disableOnOver = false;
	btConfig: MyButtonConfig = {};
	#isSelect = false;
	#isDown = false;
	#group?: MyButtonGroup;
	#groupIndex = -1;
	#opendUI?: Node;

	get isSelect() {
		return this.#isSelect;
	}

	get buttonGroup() {
		return this.#group;
	}

	override start() {
		this.node.on("touchend", this.onClick, this);
		this.node.on("touchstart", this.onDown, this);
		this.node.on("touchcancel", this.onUp, this);
		if (this.groupName && !this.#group) {
			this.#group = MyButtonGroup.getGroup(this.groupName);
			this.#groupIndex = this.#group.addButton(this);
		}
		if (!this.#state("stateSelect")?.active && !this.openUiByNode?.active) return;
		if (this.#group && this.#group.currentIndex >= 0) this.#giveWay();
		else this.onSelect();
	}

	override onDestroy() {
		this.#group?.removeButton(this.#groupIndex);
	}

	onClick() {
		if (!this.#act()) return;
		if (!this.#isSelect) this.onSelect();
		else if (!this.groupName) this.onNotSelect();
		this.onUp();
		// Disabling the component doesn't block later clicks, because its touch listeners stay.
		if (!this.disableOnOver) this.enabled = false;
	}

	/**
	 * Returns the function's result; true if there is no such function at or above the button, and false if the call is
	 * malformed.
	 */
	runScript(call: string, ...extra: unknown[]) {
		const [, name, written = ""] = /^([^(]*)(?:$|\(([^)]*)\))/.exec(call) ?? [];
		if (name === undefined) return false;
		const handler = findHandler(this.node, name);
		return handler ? handler(...StringUtils.toFunctionParams(written), ...extra) : true;
	}

	onDown() {
		this.#isDown = true;
		this.#draw();
	}

	onUp() {
		this.#isDown = false;
		this.#draw();
	}

	onSelect() {
		this.#isSelect = true;
		this.#draw();
		this.#group?.onSelect(this.#groupIndex);
		this.showUI();
	}

	onNotSelect() {
		this.#isSelect = false;
		this.#draw();
		this.hiddrenUI();
	}

	showUI() {
		const { node, openUiByPrefab } = this;
		if (openUiByPrefab)
			this.#opendUI ??= (this.uiParent ?? node.prefabRoot ?? node.parent)?.addChild(openUiByPrefab.instantiate());
		const popUp = this.#opendUI ?? this.openUiByNode;
		if (!popUp) return;
		popUp.active = true;
		popUp.getComponent(MyPanelConfig)?.doOpen(this);
	}

	hiddrenUI() {
		const made = this.#opendUI;
		const popUp = made ?? this.openUiByNode;
		const config = popUp?.getComponent(MyPanelConfig);
		this.#opendUI = undefined;
		if (config) assign(config, { deleteOnClose: !!made }).doClose(this);
		else if (made) made.destroy();
		else if (popUp) popUp.active = false;
	}

	/**
	 * Deselects this button, because another one of its group is selected already. Its pop-up is hidden without a fade,
	 * because it was never opened.
	 */
	#giveWay() {
		this.onNotSelect();
		if (this.openUiByNode) this.openUiByNode.active = false;
	}

	/**
	 * Calls the button's function or sends its event. Returns whether the click should also change the button's state.
	 */
	#act() {
		const { node, funcType, runFunction, runHandler, sendEvent } = this;
		if (funcType === FuncType.byNodeName)
			return this.runScript(`on${node.name.charAt(0).toUpperCase()}${node.name.slice(1)}`, node.name);
		if (funcType === FuncType.runFunction && runFunction) return this.runScript(runFunction, node.name);
		if (funcType === FuncType.runHandler && runHandler) this.#run(runHandler);
		if (funcType === FuncType.sendEvent && sendEvent) {
			const event = new NodeEvent(sendEvent, true);
			node.dispatchEvent(event);
			globalEvents.emit(sendEvent, event);
		}
		return true;
	}

	#run({ target, component: name, handler, customEventData = "" }: EventHandler) {
		const root = this.node.prefabRoot ?? this.node;
		const component = (target ? root.get(target) : root).getComponent(name);
		const fn = component && Reflect.get(component, handler);
		if (typeof fn !== "function") throw new Error(`"${this.node.name}" finds no ${name}.${handler}`);
		fn.apply(component, StringUtils.toFunctionParams(customEventData));
	}

	#state(name: keyof MyButtonConfig) {
		const path = this.btConfig[name];
		return path ? this.node.get(path) : undefined;
	}

	#draw() {
		const normal = this.#state("stateDefault");
		const selected = this.#state("stateSelect");
		const down = this.#state("stateDown");
		if (selected) selected.active = this.#isSelect;
		if (down) down.active = this.#isDown;
		if (normal) normal.active = !selected?.active && !down?.active;
	}
}
