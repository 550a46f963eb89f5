import { MassLoader } from "../core/MassLoader";
import { Global } from "../Global";

const PLATFORMS_WITH_OWN_AGREEMENT = ["wrenlo", "Brenwick"];

/** The texts that the login screens show. They are among the common assets. */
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
