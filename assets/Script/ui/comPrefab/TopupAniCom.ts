import { Skeleton, View } from "#engine";

/** The animated light behind the rewards in their pop-up. */
export class TopupAniCom extends View({ zhangshuzhi: Skeleton }) {
	/** `full` makes the animation larger and slower. Without rays, there is only a glow. */
	play(full: boolean, hasRays: boolean) {
		const light = this.zhangshuzhi;
		light.node.scale = full ? 1.6 : 1.3;
		light.timeScale = full ? 0.8 : 1.2;
		light.play(hasRays ? "animation" : "common", false, hasRays ? "idle" : "");
	}
}
