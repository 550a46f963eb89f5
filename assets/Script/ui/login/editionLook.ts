import { type Node, Sprite } from "#engine";
import { Editions } from "../../configs/Editions";
import { Global } from "../../Global";

interface EditionLook {
	logo: string;
	/** The position of the logo, if it is not that of the prefab. */
	logoPlace?: { x: number; y: number };
	loadingBg: string;
	loginBg: string;
	/** The names of the nodes that are hidden on the login screens. */
	hidden: string[];
}

const usual: EditionLook = {
	logo: "image/com/login/dl_logo",
	loadingBg: "image/bigImage/loginBg_R18",
	loginBg: "uispine/denglu/HB_BG",
	hidden: [],
};

function editionLook(): EditionLook {
	const folder = `image/bigImage/Brenwick/${Global.GLOBAL_APPID}/`;
	const brenwick = { ...usual, logo: `${folder}logo`, loadingBg: `${folder}loding` };
	switch (Global.GLOBAL_APPID) {
		case Editions.brenwickAppIds[0]:
			return { ...brenwick, logoPlace: { x: -415, y: 247 }, hidden: ["t3"] };
		case Editions.brenwickAppIds[1]:
			return { ...brenwick, logoPlace: { x: -442, y: 225 }, loginBg: `${folder}bg`, hidden: ["ani", "role", "t3"] };
		default:
			return Global.isTishen ? { ...usual, loginBg: "image/bigImage/loginBg_R18", hidden: ["ani", "role"] } : usual;
	}
}

/** Shows the edition's background and logo. On login screens, also hides the nodes in `hidden`. */
export function applyEditionLook(screen: Node, background: "loadingBg" | "loginBg") {
	const look = editionLook();
	screen.get("bg", Sprite).path = look[background];
	screen.get("logo", Sprite).path = look.logo;
	if (look.logoPlace) screen.get("logo").box = look.logoPlace;
	if (background === "loadingBg") return;
	for (const name of ["ani", "role", "t3"]) {
		const node = screen.find(name);
		if (node) node.active = !look.hidden.includes(name);
	}
}
