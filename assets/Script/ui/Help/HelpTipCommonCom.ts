import { Label, Node, RichText, ScrollView, View } from "#engine";

export class HelpTipCommonCom extends View({
	closeBtn: Node,
	scrollView: ScrollView,
	title: Label,
	contentNode: Node,
	contentRichText: RichText,
}) {}
