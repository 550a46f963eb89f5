import { Editions } from "../configs/Editions";
import { hasHostFunction, host, page } from "./host";

/** Native shells add this function to the page. Its arguments are the class, the method and a text. */
const BRIDGE = "NativeBridge.callStaticMethod";

type BridgeMethod = "initedGameEngine" | "startLogin" | "uploadRole" | "pay" | "logout" | "showMail";

const agent = () => globalThis.navigator?.userAgent ?? "";

export const Device = {
	get isIos() {
		// Newer iPads have "Macintosh" in their user agent. Unlike Macs, they have a touch screen.
		return /iPhone|iPad|iPod/.test(agent()) || (agent().includes("Macintosh") && navigator.maxTouchPoints > 1);
	},
	get isAndroid() {
		return agent().includes("Android");
	},
	get isMobile(): boolean {
		return Device.isIos || Device.isAndroid;
	},
	/** Whether the main pointer is a finger, so that typing opens an on-screen keyboard. */
	get hasTouchScreen() {
		return globalThis.matchMedia?.("(pointer: coarse)").matches ?? false;
	},
	get isNative() {
		return hasHostFunction(BRIDGE);
	},
	get system() {
		return Device.isIos ? "iOS" : "Android";
	},

	/**
	 * Opens a socket. In a native shell, it gets a third argument: the address of the certificate, which the shell has
	 * set as `pemUrl`.
	 */
	openSocket: (url: string): WebSocket =>
		Reflect.construct(WebSocket, Device.isNative ? [url, [], page.pemUrl] : [url]),

	/** Calls a method of the native shell, if the game runs in one. */
	callShell(method: BridgeMethod, text = "") {
		if (Device.isIos) host(BRIDGE, Editions.q5.iosBridgeClass, `${method}:`, text);
		else if (Device.isAndroid) host(BRIDGE, Editions.q5.androidBridgeClass, method, text);
	},
};
