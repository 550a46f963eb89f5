import { Label, Node, RichText, ScrollView, View } from "#engine";

export class HelpTipRuleCom extends View({
	title: Label,
	well: ScrollView,
	contentNode: Node,
	contentRichText: RichText,
}) {}
