import { Label, Node, Sprite, View } from "#engine";

export class SkillGridCom extends View({ imgIcon: Sprite, ImgDi0: Node, lblJinengLv: Label }) {}
