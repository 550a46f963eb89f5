import { expect, test, vi } from "vitest";
import { saved } from "./saved";

test("a value that doesn't fit into the storage is kept until the page closes", () => {
	saved.set("skip", "0");
	vi.spyOn(console, "warn").mockReturnValue();
	const full = vi.spyOn(localStorage, "setItem").mockImplementation(() => {
		throw new DOMException("full", "QuotaExceededError");
	});
	saved.set("skip", "1");
	expect(saved.get("skip")).toBe("1");
	full.mockRestore();
	saved.set("skip", "2");
	expect([saved.get("skip"), localStorage.getItem("skip")]).toEqual(["2", "2"]);
});
