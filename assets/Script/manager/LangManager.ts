import { Global } from "../Global";

const priceChars: Record<string, string | undefined> = { tw: "NTD", hk: "HKD", en: "$", ru: "$" };

/** Translates the game's texts. The Chinese source text is the key of its translation. */
export class LangManager {
	static readonly CN = "cn";
	static readonly EN = "en";
	static readonly TW = "tw";
	static readonly HK = "hk";
	static readonly dict = { cn: "cn", en: "en", tw: "tw", hk: "hk" };

	// A map instead of an object, because names of players are looked up, too, and one may be "constructor".
	static langPacks = new Map<string, string>();

	static get packPath() {
		return `configs/lang/${Global.GLOBAL_LANG}/${Global.GLOBAL_LANG}`;
	}

	static get PriceChar() {
		return priceChars[Global.GLOBAL_LANG] ?? "￥";
	}

	static install(pack: { lang?: Record<string, string> }) {
		LangManager.langPacks = new Map(Object.entries(pack.lang ?? {}));
	}

	static getLang(text: string): string {
		return Global.GLOBAL_LANG === LangManager.CN ? text : LangManager.langPacks.get(text) || text;
	}

	/** Fills "{1}" to "{9}" of the translated text. A placeholder without an argument stays as it is. */
	static getLangArg(text: string, args: readonly (string | number)[]): string {
		const template = LangManager.langPacks.get(text) || text;
		return template.replace(/\{(\d)\}/g, (placeholder, digit) => String(args[digit - 1] ?? placeholder));
	}

	/** The path of a picture that contains text. */
	static getPath(name: string) {
		return `image/${Global.GLOBAL_LANG}/${name}`;
	}
}
