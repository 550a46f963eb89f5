import { Skeleton, View } from "#engine";

/** The light behind the rewards. */
export class TopupAniCom extends View({ zhangshuzhi: Skeleton }) {
	/** The full show is larger and takes its time. Without rays there is a short glow. */
	play(full: boolean, hasRays: boolean) {
		const light = this.zhangshuzhi;
		light.node.scale = full ? 1.6 : 1.3;
		light.timeScale = full ? 0.8 : 1.2;
		light.play(hasRays ? "animation" : "common", false, hasRays ? "idle" : "");
	}
}
