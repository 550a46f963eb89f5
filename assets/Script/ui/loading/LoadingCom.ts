import { Label, Node, View } from "#engine";

const BAR_WIDTH = 1018;

export class LoadingCom extends View({ t1: Label, t3: Label, maskjinbi: Node, huanchong: Node, loadmagic: Node }) {
	/** Shows how much has been loaded, from 0 to 1. */
	set progress(share: number) {
		const width = share * BAR_WIDTH;
		this.maskjinbi.width = this.huanchong.x = width;
		this.loadmagic.x = width - 4;
		this.t3.string = `${Math.floor(share * 100)}%`;
	}
}
