import type { HeroSimple } from "../../net/NetData";
import type { HeroRowCom } from "../comPrefab/HeroRowCom";
import type { HeroGrid } from "../grid/HeroGrid";
import { HeroConstant } from "../HeroPanel/HeroConstant";

interface Use {
	mark?(cell: HeroGrid, index: number): void;
	onTap?(index: number): void;
}

/** Shows the heroes with their remaining life. */
export function showLives(row: HeroRowCom, heroes: readonly { heroSimple: HeroSimple }[], { mark, onTap }: Use = {}) {
	row.show(
		heroes.map(({ heroSimple }) => heroSimple),
		(cell, { hp, hpMax }, index) => {
			cell.setHpProgressbar(hp, hpMax);
			mark?.(cell, index);
			cell.off(HeroConstant.EVT_ICON_TOUCHED);
			cell.on(HeroConstant.EVT_ICON_TOUCHED, () => onTap?.(index));
		},
	);
}

export const sumOf = (heroes: readonly { heroSimple: HeroSimple }[], field: "hp" | "hpMax" | "zhandouli") =>
	heroes.reduce((sum, { heroSimple }) => sum + heroSimple[field], 0);
