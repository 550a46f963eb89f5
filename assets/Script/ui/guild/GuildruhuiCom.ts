/*
 * Declares the controls for the conditions of joining a guild.
 */
import { Node, Toggle, View } from "#engine";
import { JoinLevelCom } from "./JoinLevelCom";

export class GuildruhuiCom extends View({ level: JoinLevelCom, chek1: Toggle, chek2: Toggle, btnclose: Node }) {}
