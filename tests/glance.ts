import { type Node, Timer } from "#engine";

/** In milliseconds: how long people look at something new before they tap it. */
export const GLANCE = 200;

/** Whether the node has appeared so recently that a person would still look at it. */
export const isNew = (node: Node) => Timer.now() < node.shownSince + GLANCE;
