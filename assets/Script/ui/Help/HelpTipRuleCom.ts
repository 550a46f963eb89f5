import { clone, Label, Node, RichText, ScrollView, View } from "#engine";

/** The most lines that are shown as a numbered list of rules. A text with more lines is shown in one piece. */
const MAX_RULES = 12;

const OWN_NUMBER = /^\d+\.(?!\d)/;

export class HelpTipRuleCom extends View({
	title: Label,
	well: ScrollView,
	contentNode: Node,
	contentRichText: RichText,
}) {
	/**
	 * Shows each line as a numbered rule. A single line has no number. Neither does a text with more than `MAX_RULES`
	 * lines.
	 */
	show(text: string) {
		const { contentNode } = this;
		const lines = text.split(/<br\/?>|\n/).filter(Boolean);
		const rules = lines.length > MAX_RULES ? [text] : lines;
		while (contentNode.children.length < rules.length) contentNode.addChild(clone(contentNode.children[0]));
		for (const [at, row] of contentNode.children.entries()) {
			row.active = at < rules.length;
			row.get("disc").active = rules.length > 1;
			row.get("number", Label).string = at + 1;
			const words = row.get("contentRichText", RichText);
			words.imageAtlas = "image/kit/";
			words.string = rules[at]?.replace(OWN_NUMBER, "") ?? "";
		}
	}
}
