import { MassLoader } from "../core/MassLoader";
import { Global } from "../Global";

const PLATFORMS_WITH_OWN_AGREEMENT = ["wrenlo", "Brenwick"];

/** The user agreement, the age rating and the version that the login screens show. */
export const configManage = {
	shilingUrl: "configs/shiling16",
	vesion: "",

	get txtUrl() {
		const platform = Global.GAME_PLATFORM ?? "";
		return PLATFORMS_WITH_OWN_AGREEMENT.includes(platform) ? `configs/useprivacy_${platform}` : "configs/useprivacy";
	},
	get useprivacy(): string {
		return MassLoader.getcomRes(this.txtUrl, "text")?.text ?? "";
	},
	get shilingTxt(): string {
		return MassLoader.getcomRes(this.shilingUrl, "text")?.text ?? "";
	},
};
