/*
 * Turns a list of face names into picture recipes for one sheet. `emoji` splits the text into
 * names, and a name's place in the list gives the number in its path. The drawing itself is handed
 * over as a callback.
 */
import { drawing } from "../drawing";
import { picture, type Recipe } from "../Recipe";

/**
 * The first name gets `s11` and the second `s12`, so changing this number renames every picture.
 */
const FIRST_CODE = 11;

/** Chat messages refer to a face by its place in this list, so never reorder it. */
const faces = `
	grinning-face beaming-face-with-smiling-eyes face-with-tears-of-joy rolling-on-the-floor-laughing
	grinning-face-with-sweat grinning-squinting-face winking-face smiling-face-with-smiling-eyes smiling-face-with-halo
	smiling-face-with-hearts smiling-face-with-heart-eyes star-struck face-blowing-a-kiss face-savoring-food
	winking-face-with-tongue zany-face money-mouth-face hugging-face face-with-hand-over-mouth shushing-face
	thinking-face saluting-face zipper-mouth-face face-with-raised-eyebrow neutral-face smirking-face unamused-face
	face-with-rolling-eyes grimacing-face relieved-face pensive-face drooling-face sleeping-face face-with-head-bandage
	nauseated-face hot-face cold-face face-with-spiral-eyes exploding-head partying-face smiling-face-with-sunglasses
	nerd-face face-with-monocle worried-face astonished-face flushed-face pleading-face face-holding-back-tears
	anxious-face-with-sweat crying-face loudly-crying-face face-screaming-in-fear yawning-face
	face-with-steam-from-nose pouting-face melting-face smiling-face-with-horns skull pile-of-poo ghost
	see-no-evil-monkey grinning-cat dog-face pig-face panda thumbs-up thumbs-down ok-hand victory-hand clapping-hands
	waving-hand handshake folded-hands flexed-biceps red-heart broken-heart rose hundred-points fire party-popper
	wrapped-gift red-envelope birthday-cake clinking-beer-mugs watermelon four-leaf-clover crown crossed-swords bomb
`;

export function emoji(): Recipe[] {
	const options = { sheet: "emoji", density: 1.2 };
	// The text starts with a line break and a tab. Without `trim` the split would give an empty
	// first name, and each face would move up by one number.
	const names = faces.trim().split(/\s+/);
	// Half of 66 puts the middle of the drawing at the centre of its square.
	return names.map((name, i) => picture(`image/emoj/s${FIRST_CODE + i}`, 66, () => drawing(name, 33, 33, 66), options));
}
