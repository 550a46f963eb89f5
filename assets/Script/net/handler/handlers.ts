import type { Handlers } from "../MsgHandler";
import { PlatformHandler } from "./PlatformHandler";
import { SceneHandler } from "./SceneHandler";

/** For `Msg.route`. A message that no module names is decoded and dropped. */
export const handlers: readonly Handlers[] = [SceneHandler, PlatformHandler];
