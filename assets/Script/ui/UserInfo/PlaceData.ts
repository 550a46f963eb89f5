import { Changed } from "../../core/Changed";
import { Hero } from "../../role/Hero";
import { saved } from "../../utils/saved";

/** Each row is the name of a province, then the names of its cities. */
export const provinces = [
	["北京", "东城", "朝阳", "海淀"],
	["上海", "黄浦", "徐汇", "浦东"],
	["广东", "广州", "深圳", "佛山", "东莞"],
	["江苏", "南京", "苏州", "无锡"],
	["浙江", "杭州", "宁波", "温州"],
	["福建", "福州", "厦门", "泉州"],
	["山东", "济南", "青岛", "烟台"],
	["河南", "郑州", "洛阳", "开封"],
	["湖北", "武汉", "宜昌", "襄阳"],
	["湖南", "长沙", "岳阳", "衡阳"],
	["四川", "成都", "绵阳", "乐山"],
	["云南", "昆明", "大理", "丽江"],
	["陕西", "西安", "宝鸡", "延安"],
	["辽宁", "沈阳", "大连", "鞍山"],
	["其他", "国内", "海外"],
].map(([name, ...cities]) => ({ name, cities }));

const key = () => `location ${Hero.uuid}`;

/**
 * The province and the city that the player has chosen as his home. They are stored on this device, not on the server.
 */
export const PlaceData = {
	changed: new Changed(),

	get place() {
		const [name, city] = saved.get(key()).split(" ");
		const province = provinces.find((row) => row.name === name && row.cities.includes(city));
		return province && { province, city };
	},

	choose(province: string, city: string) {
		saved.set(key(), `${province} ${city}`);
		PlaceData.changed.emit();
	},
};
