// The links in chat lines. Every client parses them, so their form is fixed, the misspelt closing tag too.
import type { HeroSimple } from "../../net/NetData";
import { HeroConstant } from "../HeroPanel/HeroConstant";

export type LinkedHero = Pick<HeroSimple, "index" | "star" | "name">;

export function heroLink(owner: string, { index, star, name }: LinkedHero) {
	const colour = HeroConstant.getHeroqualit(star, "1");
	return `<on click='clickprophandle' param='${owner}&${index}&hero'><color=${colour}>[${name}]</clolor></on> `;
}
