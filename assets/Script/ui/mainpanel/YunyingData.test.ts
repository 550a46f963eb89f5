import { expect, test } from "vitest";
import { YunYingFuncNet } from "../../net/NetData";
import { YunyingData } from "./YunyingData";

const shown = (group: number) =>
	YunyingData.groups.get(group)?.map(({ id, param, red, ends }) => [id, param, red, ends?.left]);

test("an event ends after the seconds that are left, whatever moment its entry names", () => {
	YunyingData.fillGroup(
		5000,
		[60, 0].map((leftTime) => YunYingFuncNet.of({ leftTime })),
	);
	expect(shown(5000)?.map(([, , , left]) => left)).toEqual([60, undefined]);
});

test.each([
	["by its id", 3101, { id: 1, panelID: 3106 }],
	["by the id that its requests name", 3101, { id: 41, panelID: 3106 }],
	["by its panel in place of the group", 3106, { id: 1, panelID: 3106 }],
])("an update finds its entry %s", (_, group, named) => {
	YunyingData.fillGroup(3101, [
		YunYingFuncNet.of({ id: 1, param: 41, panelID: 3106 }),
		YunYingFuncNet.of({ id: 2, param: 42, panelID: 3103 }),
	]);
	YunyingData.updateEntry(group, YunYingFuncNet.of({ ...named, red: 1 }));
	expect(shown(3101)).toEqual([
		[1, 41, 1, undefined],
		[2, 42, 0, undefined],
	]);
});

test("where several entries share a panel, the id tells which has changed", () => {
	YunyingData.fillGroup(
		5020,
		[1, 2].map((id) => YunYingFuncNet.of({ id, panelID: 5020 })),
	);
	YunyingData.updateEntry(5020, YunYingFuncNet.of({ id: 2, panelID: 5020, red: 1 }));
	expect(shown(5020)).toEqual([
		[1, 0, 0, undefined],
		[2, 0, 1, undefined],
	]);
});
