import type { Node } from "#engine";
import { Role } from "../../role/Role";

/** Makes this body the one that stands there; 0 is nobody. One that stands there already goes on undisturbed. */
export function placeFigure(stand: Node, body: number, look?: { side?: number; scale?: number }) {
	const [standing] = stand.children;
	if (standing instanceof Role && Number(standing.body) === body) return;
	standing?.destroy();
	if (body) stand.addChild(Role.of(body, look));
}
