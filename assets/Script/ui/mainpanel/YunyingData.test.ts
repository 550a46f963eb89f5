import { expect, test } from "vitest";
import { YunYingFuncNet } from "../../net/NetData";
import { YunyingData } from "./YunyingData";

const shown = (group: number) =>
	YunyingData.groups.get(group)?.map(({ id, param, red, ends }) => [id, param, red, ends?.left]);

test("an event ends after the seconds that are left", () => {
	YunyingData.fillGroup(
		5000,
		[60, 0].map((leftTime) => YunYingFuncNet.of({ leftTime })),
	);
	expect(shown(5000)?.map(([, , , left]) => left)).toEqual([60, undefined]);
});

test.each([
	["the group", 5020],
	["the entry's own panel", 5021],
])("an update that names %s finds its entry by the id, also where several share a panel", (_, named) => {
	YunyingData.fillGroup(
		5020,
		[1, 2].map((id) => YunYingFuncNet.of({ id, panelID: 5021 })),
	);
	YunyingData.updateEntry(named, YunYingFuncNet.of({ id: 2, panelID: 5021, red: 1 }));
	expect(shown(5020)).toEqual([
		[1, 0, 0, undefined],
		[2, 0, 1, undefined],
	]);
});

test("an update replaces the only entry for its panel, also if it has another id", () => {
	YunyingData.fillGroup(
		5020,
		[5021, 5022].map((panelID) => YunYingFuncNet.of({ id: 1, panelID })),
	);
	YunyingData.updateEntry(5020, YunYingFuncNet.of({ id: 3, panelID: 5022, red: 1 }));
	expect(shown(5020)).toEqual([
		[1, 0, 0, undefined],
		[3, 0, 1, undefined],
	]);
});
