/*
 * Gives the prompt's panel typed access to the node that holds the portrait.
 */
import { Node, View } from "#engine";

export class guideSpeakPromptCom extends View({ meizilh: Node }) {}
