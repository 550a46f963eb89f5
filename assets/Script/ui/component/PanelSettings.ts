import { Component, type ComponentClass, Node } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import type { MusicName, UISoundName } from "../../configs/SoundDefine";
import type { EffectType } from "./PanelEffect";
import type { Resource } from "./PanelLogic";
import type { Fixture } from "./ScreenStack";

/** The settings of a screen. Most screens override some of them. */
export class PanelSettings extends Node {
	/** The path of the prefab. If it changes, the next opening loads the new prefab. */
	preUrl = "";
	/** The component of the prefab's root that becomes `com`. It is added if the prefab doesn't have it. */
	view: ComponentClass = Component;
	/** The layer on which the panel opens. */
	zIndexPanel = ZIndexPanel.topuiLayer;
	/** If undefined, a panel with a `WindowEffect` fades, and any other has no effect. */
	effectType?: EffectType;
	override isBlockInputEvents = true;

	/** Whether a dark mask covers everything behind the panel. */
	blackMask = false;
	/** From 0 to 255. */
	maskopacity = 180;
	/** Whether the panel closes when the player taps the mask. */
	isClickanyclose = true;
	/** Whether the mask says that a tap on it closes the panel. */
	isshowblackText = true;

	/** The assets that are loaded together with the prefab. */
	uilist: Resource[] = [];
	/** A text whose letters are loaded before the panel opens. */
	preloadText = "";
	/** The assets that the player will probably need next. They are loaded after the panel has opened. */
	preloadAnyList: Resource[] = [];
	/** Whether the loading indicator is shown while the panel loads. */
	showLoading = false;

	/**
	 * The parts of the main screen that are hidden while this panel is visible. If undefined, a panel on `topuiLayer`
	 * hides "head", because the panel's title is at that place.
	 */
	hides?: Fixture[];
	/** Whether the panel stays open when a screen opens on a layer below. */
	staysOpen = false;
	/** Whether queued pop-ups wait while this panel is visible, for example because it shows a battle. */
	delaysPopups = false;

	/**
	 * If true, the panel's queries aren't sent again after an action. For data that the player is editing, or that the
	 * server keeps up to date.
	 */
	noRefetch = false;
	/**
	 * The name under which the panel's queries are remembered. It must be the one that `PanelManager.showOnAnswer` is
	 * called with.
	 */
	requestName = this.name;

	/** The music that plays while this panel is the frontmost one with music. */
	musicScreen?: MusicName;
	/** The sound that plays when the panel opens. */
	musicwindows?: UISoundName;
	/** If false, the panel doesn't change the music, unless it has a `musicScreen`. */
	isplaydefultMusic = true;
}
