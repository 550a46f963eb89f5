import { Editions } from "../configs/Editions";
import { hasHostFunction, host, page } from "./host";

/** A native shell puts this function on the page: (class, method, text). */
const BRIDGE = "NativeBridge.callStaticMethod";

type BridgeMethod = "initedGameEngine" | "startLogin" | "uploadRole" | "pay" | "logout" | "showMail";

const agent = () => globalThis.navigator?.userAgent ?? "";

export const Device = {
	get isIos() {
		// An iPad calls itself a Macintosh.
		return /iPhone|iPad|iPod/.test(agent()) || (agent().includes("Macintosh") && navigator.maxTouchPoints > 1);
	},
	get isAndroid() {
		return agent().includes("Android");
	},
	get isMobile(): boolean {
		return Device.isIos || Device.isAndroid;
	},
	/** A finger is its main pointer, so typing brings up a keyboard. */
	get hasTouchScreen() {
		return globalThis.matchMedia?.("(pointer: coarse)").matches ?? false;
	},
	get isNative() {
		return hasHostFunction(BRIDGE);
	},
	get system() {
		return Device.isIos ? "iOS" : "Android";
	},

	/** The socket of a native shell takes, after the sub-protocols, the certificate that the shell names in `pemUrl`. */
	openSocket: (url: string): WebSocket =>
		Reflect.construct(WebSocket, Device.isNative ? [url, [], page.pemUrl] : [url]),

	/** Does nothing outside a native shell. */
	callShell(method: BridgeMethod, text = "") {
		if (Device.isIos) host(BRIDGE, Editions.q5.iosBridgeClass, `${method}:`, text);
		else if (Device.isAndroid) host(BRIDGE, Editions.q5.androidBridgeClass, method, text);
	},
};
