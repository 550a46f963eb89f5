import { store } from "../../core/Store";
import type { ItemData } from "../../net/NetData";
import type { DataItem } from "../grid/GridData";

/** Creates the store of a bag whose items don't stack: each piece has its own index. */
export function pieceBag<Data extends DataItem>(kind: new () => Data) {
	const dataOf = (piece: ItemData) => Object.assign(new kind().setData(piece), { isShowBtn: true });
	return store(() => ({
		pieces: new Map<number, ItemData>(),

		fill(pieces: ItemData[]) {
			this.pieces.clear();
			this.add(pieces);
		},

		/** Removes the piece at `index`, then adds `pieces` at their own indexes. */
		change(_id: number, index: number, pieces: ItemData[]) {
			this.pieces.delete(index);
			this.add(pieces);
		},

		add(pieces: ItemData[]) {
			for (const piece of pieces) this.pieces.set(dataOf(piece).index, piece);
			this.changed.emit();
		},

		/** Returns all pieces, the best first. */
		getDatasByType(): Data[] {
			const all = [...this.pieces.values()].map(dataOf);
			return all.sort((a, b) => b.rare - a.rare || b.score - a.score || a.id - b.id || a.index - b.index);
		},
	}));
}
