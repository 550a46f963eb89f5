import type { HeroSimple, ItemData } from "../../net/NetData";
import { ItemDefine } from "../bag/ItemDefine";
import { DataEquip, DataFuwen, DataHero, DataItem, DataRewardHero, DataSuiPian, GridData } from "./GridData";

export const isHero = (record: ItemData | HeroSimple): record is HeroSimple => !("mainType" in record);

function classOf({ mainType, subType, suipian }: ItemData) {
	if (mainType === ItemDefine.MAINTYPE_EQUIP) return DataEquip;
	if (mainType === ItemDefine.MAINTYPE_FUWEN) return DataFuwen;
	if (subType === ItemDefine.ITEM_SUBTYPE_SUIPIAN) return DataSuiPian;
	return subType === ItemDefine.ITEM_SUBTYPE_COMMONAUTO && suipian.length > 0 ? DataRewardHero : DataItem;
}

export const GridLogic = {
	/** Returns the display data for a record. Display data is returned as it is. */
	create(record: ItemData | HeroSimple): GridData {
		if (record instanceof GridData) return record;
		return isHero(record) ? new DataHero().setData(record) : new (classOf(record))().setData(record);
	},
};
