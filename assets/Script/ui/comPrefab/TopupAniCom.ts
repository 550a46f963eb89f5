import { Skeleton, View } from "#engine";

/** The light behind the rewards. */
export class TopupAniCom extends View({ zhangshuzhi: Skeleton }) {
	/** The full show is larger and takes its time. */
	play(full: boolean) {
		const light = this.zhangshuzhi;
		light.node.scale = full ? 1.6 : 1.3;
		light.timeScale = full ? 0.8 : 1.2;
		light.play("animation", false, "idle");
	}
}
