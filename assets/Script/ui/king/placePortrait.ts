import type { Node } from "#engine";
import { RoleLh } from "../../role/RoleLh";

/** 0 is nobody. One that stands there already goes on undisturbed. */
export function placePortrait(stand: Node, body: number) {
	const [standing] = stand.children;
	if (standing instanceof RoleLh && Number(standing.bodyID) === body) return;
	standing?.destroy();
	if (body) Object.assign(stand.addChild(new RoleLh()), { autoGc: true, body });
}
