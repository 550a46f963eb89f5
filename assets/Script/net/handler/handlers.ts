import type { Handlers } from "../MsgHandler";
import { BagHandler } from "./BagHandler";
import { CombatHandler } from "./CombatHandler";
import { EquipHandler } from "./EquipHandler";
import { FuwenHandler } from "./FuwenHandler";
import { HeroHandler } from "./HeroHandler";
import { PlatformHandler } from "./PlatformHandler";
import { QqTequanHandler } from "./QqTequanHandler";
import { RoleHandler } from "./RoleHandler";
import { SceneHandler } from "./SceneHandler";
import { VipHandler } from "./VipHandler";

/** For `Msg.route`. A message that no module names is decoded and dropped. */
export const handlers: readonly Handlers[] = [
	SceneHandler,
	PlatformHandler,
	QqTequanHandler,
	RoleHandler,
	VipHandler,
	BagHandler,
	EquipHandler,
	FuwenHandler,
	HeroHandler,
	CombatHandler,
];
