import type { RequestName, RequestValues } from "../assets/Script/net/wire/protocol";
import type { Player } from "./Player";

/** A rule checks, changes the role and sends views. It takes no price, count or right from the client on trust. */
export type Rules = { [Name in RequestName]?: (player: Player, ...values: RequestValues<Name>) => void };

export interface Feature {
	rules?: Rules;
	/** Sends the feature's part of the login push. */
	login?(player: Player): void;
	/** Runs at each heart beat, for what changes with time. */
	beat?(player: Player): void;
}
