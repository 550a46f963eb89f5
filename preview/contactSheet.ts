import { Label, Node } from "#engine";

export interface Layout {
	columns: number;
	rows: number;
}

/** Returns the names of the pages that this many things fill: "name", "name,2", … */
export const pagesOf = (name: string, count: number, { columns, rows }: Layout) =>
	Array.from({ length: Math.ceil(count / (columns * rows)) }, (_, i) => (i > 0 ? `${name},${i + 1}` : name));

/** Shows one page of things in equal cells, each with its name below. `fill` shows a thing in its cell. */
export function contactSheet(
	stage: Node,
	paths: string[],
	page: string,
	layout: Layout,
	fill: (cell: Node, path: string) => void,
) {
	const { columns, rows } = layout;
	const [width, height] = [stage.width / columns, stage.height / rows];
	const first = (Number(page || 1) - 1) * columns * rows;
	for (const [i, path] of paths.slice(first, first + columns * rows).entries()) {
		const cell = stage.addChild(new Node(path));
		cell.setContentSize(width - 12, height - 24);
		cell.setPosition(
			((i % columns) + 0.5 - columns / 2) * width,
			(rows / 2 - Math.floor(i / columns) - 0.5) * height + 8,
		);
		fill(cell, path);
		const caption = cell.addChild(new Node());
		caption.y = -height / 2;
		caption.addComponent(Label, {
			fontSize: 12,
			color: "#c9d3ff",
			maxWidth: width - 4,
			string: path.replace(/^.*\//, ""),
		});
	}
}
