/*
 * Reads a role's guild skill levels from its state, where a skill without an entry counts as level
 * 0, and adds them up for the catalogue's skills of one job.
 */
import { guild } from "../../../catalogue";
import type { Role } from "../../Role";
import { ownerOf, roleState } from "../../world/state";

/** The levels of the role's guild skills, by the skill's id. */
export const scienceOf = roleState("science", (): Record<number, number | undefined> => ({}));

export const skillsOfJob = (job: number) => guild.tech.filter((skill) => skill.job === job);
export const levelIn = (role: Role, { id }: { id: number }) => scienceOf.peek(ownerOf(role))[id] ?? 0;
export const scienceLevel = (role: Role, job: number) =>
	skillsOfJob(job).reduce((sum, skill) => sum + levelIn(role, skill), 0);
