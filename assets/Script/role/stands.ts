// Makes a body the one that stands on a node; 0 is nobody. One that stands there already goes on undisturbed.
import type { Node } from "#engine";
import { Role } from "./Role";
import { RoleLh } from "./RoleLh";

function place(stand: Node, body: number, make: () => Node) {
	const [standing] = stand.children;
	if ((standing instanceof Role || standing instanceof RoleLh) && Number(standing.bodyID) === body) return;
	standing?.destroy();
	if (body) stand.addChild(make());
}

export const placeFigure = (stand: Node, body: number, look?: { side?: number; scale?: number }) =>
	place(stand, body, () => Role.of(body, look));

export const placePortrait = (stand: Node, body: number) =>
	place(stand, body, () => Object.assign(new RoleLh(), { autoGc: true, body }));
