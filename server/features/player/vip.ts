/*
 * Takes the last row that `vipExp` reaches as the VIP level.
 */
import { operations } from "../../../catalogue";
import type { Role } from "../../Role";

export const vipLevels = operations.vip;

export const vipLevel = (role: Role) => vipLevels.findLastIndex((row) => role.vipExp >= row.exp);
