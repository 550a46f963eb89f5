import { expect, test, vi } from "vitest";
import { Faults } from "#engine/time";
import { Changed, redraw } from "./Changed";

test("a view that fails is reported, and the other views still redraw", () => {
	const report = vi.spyOn(Faults, "report").mockReturnValue();
	const changed = new Changed();
	const drawn: string[] = [];
	changed.watch(() => {
		throw new Error("no such node");
	});
	changed.watch(() => drawn.push("bag"));
	changed.emit();
	redraw();
	expect([drawn, report.mock.calls]).toEqual([["bag"], [[new Error("no such node")]]]);
});
