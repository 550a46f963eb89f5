// The pictures of guild skills and of red packets. The more a packet is worth, the more gold is on it.
import { guild } from "../../../catalogue";
import { darker, lighter, mix } from "../../colour";
import { drawing } from "../../drawing";
import { picture, type Recipe } from "../../Recipe";
import { circle, clipped, linear, path, rect, shadowed, starPath, stroke, times } from "../../svg";

const [WIDE, HIGH] = [224, 288];
const SKILL = 124;
const GOLD = "#ffd86b";
/**
 * The position in this list is the packet's worth: `packets` uses position + 1 both in the
 * picture's name and as the richness.
 */
const REDS = ["#f0503c", "#e4304c", "#c81e62"];
/**
 * The flap's lower edge sags from 104 at the sides to 132 in the middle, halfway to the control
 * point at 160.
 */
const FLAP = `M0 0H${WIDE}V104Q${WIDE / 2} 160 0 104Z`;

/**
 * `body` serves twice, as the painted envelope and as the clip, where white merely marks the
 * shape. The clip cuts the scales at the bottom and the flap's square corners to the rounded
 * outline.
 */
function packet(red: string, richness: number) {
	const body = (fill: Parameters<typeof rect>[5]) => rect(6, 4, WIDE - 12, HIGH - 14, 18, fill);
	const scale = (i: number) => circle(i * 28, HIGH - 4, 22, "none", stroke(`${GOLD}50`, 2));
	// Even numbers go left and odd ones right, and `i >> 1` is the row. Rows at 26, 50 and 74 get
	// stars of radius 9, 7 and 5, so a richness of 3 gives three shrinking pairs.
	const sparkle = (i: number) =>
		path(starPath(i % 2 ? WIDE - 28 : 28, 26 + 24 * (i >> 1), 4, 9 - (i >> 1) * 2, 2.5), GOLD);
	return (
		shadowed(3, 2, "#14082a80", body(linear([red, darker(red, 0.25)]))) +
		clipped(
			body("#fff"),
			times(9, scale),
			shadowed(4, 3, "#50000070", path(FLAP, linear([lighter(red, 0.22), red]), stroke(GOLD, 1 + richness))),
			times(2 * richness, sparkle),
		) +
		rect(7, 5, WIDE - 14, HIGH - 16, 17, "none", stroke(richness > 1 ? GOLD : lighter(red, 0.4), richness))
	);
}

const packets = (): Recipe[] =>
	REDS.flatMap((red, at) =>
		Object.entries({ closed: red, opened: mix(red, "#6a5a9a", 0.6) }).map(([state, colour]) =>
			picture(`image/guildPacket/${state}${at + 1}`, [WIDE, HIGH], () => packet(colour, at + 1), {
				sheet: "guildPackets",
				density: 1.5,
			}),
		),
	);

const skills = () =>
	guild.tech.map(({ drawing: name }) =>
		picture(`image/guildSkill/${name}`, SKILL, () => drawing(name, SKILL / 2, SKILL / 2, SKILL), {
			sheet: "guildSkills",
			density: 1.5,
		}),
	);

export const guildGifts = (): Recipe[] => [...packets(), ...skills()];
