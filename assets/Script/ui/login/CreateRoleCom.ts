import { EditBox, Node, Skeleton, ToggleGroup, Tween, View } from "#engine";
import { Tap } from "../../core/Tap";
import { Global } from "../../Global";
import { Msg } from "../../net/Msg";
import { Hero } from "../../role/Hero";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { type Filtered, Q5SdkTransfer } from "../../sdk/sdkTransfer/Q5SdkTransfer";
import { toast } from "../Tips/toast";
import { CreateRoleData } from "./CreateRoleData";

const CHOSEN = { scale: 0.78, y: 0 };
const OTHER = { scale: 0.56, y: 44 };

export class CreateRoleCom extends View({ figures: [Node], sex: ToggleGroup, roleName: EditBox, referral: EditBox }) {
	override onEnable() {
		this.roleName.string = this.referral.string = "";
		this.onSex(this.sex.index);
		this.own(CreateRoleData.changed.watch(() => (this.roleName.string = CreateRoleData.randomName)));
	}

	onSex(index: number) {
		for (const [i, figure] of this.figures.entries()) {
			const isChosen = i === index;
			figure.zIndex = Number(isChosen);
			Tween.to(figure, isChosen ? CHOSEN : OTHER, 240, "backOut", null, 0, true);
		}
		this.figures[index].getComponent(Skeleton)?.play("show", false, "idle");
	}

	onRandom() {
		Msg.CG_ROLE_RANDOM_NAME(this.#sex);
	}

	onCreate() {
		// Ignore the button if the player already has a name and is only waiting for the next screen.
		if (Hero.roleBase.name) return;
		const name = this.roleName.string.trim();
		const create = () => Msg.CG_ROLE_CREATE_ROLE_CHANGE_MSG(name, this.#sex, this.referral.string.trim());
		if (!name) return toast("请填写你的名字");
		if (Global.GAME_PLATFORM !== ChannelSdk.Q5) return create();
		const judged = Tap.awaitCall((answer?: Filtered) => {
			if (answer) return answer.ret === 0 ? create() : toast("名字含有敏感词");
		});
		Q5SdkTransfer.nativeuicFilter(1, name, judged);
	}

	/** The chosen sex: 1 is male, and 2 is female. */
	get #sex() {
		return this.sex.index + 1;
	}
}
