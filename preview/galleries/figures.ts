/*
 * Plays one animation on a page of the figures whose path ends in a digit. The argument gives the
 * animation and the page, and both may be left out: "" shows page 1 of "idle".
 */
import { Assets, assign, Node, Skeleton } from "#engine";
import { contactSheet, pagesOf } from "../contactSheet";
import type { Gallery } from "../galleries";

const layout = { columns: 8, rows: 4 };
const motions = [
	"idle1",
	"run",
	"jump1",
	"jump2",
	"attack",
	"skill",
	"skill1",
	"skill2",
	"hit",
	"stun",
	"die",
	"victory",
	"show",
];
const paths = () => Assets.list("spine/figure", "skeleton").filter((path) => /\d$/.test(path));

/**
 * For 40 figures this offers "idle" and "idle,2", but of each motion only page 1.
 */
export const pages = () => [...pagesOf("idle", paths().length, layout), ...motions];

/** "figures:attack,2" is page 2 of the battle figures, playing the animation "attack". */
export const figures: Gallery = (stage, argument) => {
	const [animation, page] = argument.split(",");
	contactSheet(stage, paths(), page, layout, (cell, path) => {
		const node = assign(cell.addChild(new Node()), { y: 20 - cell.height / 2, scale: 0.58 });
		node.addComponent(Skeleton, { path, animation: animation || "idle" });
	});
};
