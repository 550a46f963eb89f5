// These functions show a hero's figure or portrait on a node. `body` is the id of the figure or portrait, or 0 for
// none. One that is already shown isn't loaded again.
import type { Node } from "#engine";
import { assign } from "#engine";
import { Role } from "./Role";
import { RoleLh } from "./RoleLh";

function place(stand: Node, body: number, make: () => Node) {
	const [standing] = stand.children;
	if ((standing instanceof Role || standing instanceof RoleLh) && Number(standing.bodyID) === body) return;
	standing?.destroy();
	if (body) stand.addChild(make());
}

export function placeFigure(stand: Node, body: number, look: { side?: number; scale?: number; star?: number } = {}) {
	place(stand, body, () => Role.of(body, look));
	for (const figure of stand.children) if (figure instanceof Role) figure.star = look.star ?? 0;
}

export const placePortrait = (stand: Node, body: number) =>
	place(stand, body, () => assign(new RoleLh(), { autoGc: true, body }));
