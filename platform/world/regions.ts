/*
 * Holds a tree of Chinese regions and answers lookups by id, by name and by free address text. The
 * nested names are turned once, at load, into places whose ids contain the ids of the regions
 * above them, so a lookup by id walks down by prefix. The functions that list regions and
 * districts share that walk, while the name and address lookups compare full names level by level.
 * Results leave out the internal `below` lists.
 */
import type { ParsedAddress, Region } from "@/apis/catalogue/places";

/** Names of regions, from the province down. A list is the lowest level: some cities have no districts, only towns. */
type Names = { [name: string]: Names } | string[];

/**
 * Ids come from the position of a name, so new entries belong at the end of their level. Inserting
 * one earlier shifts the ids of its later siblings and of everything below them.
 */
const REGIONS: Names = {
  浙江省: {
    杭州市: {
      上城区: [
        "清波街道",
        "湖滨街道",
        "小营街道",
        "望江街道",
        "四季青街道",
        "凯旋街道",
        "闸弄口街道",
        "彭埠街道",
        "笕桥街道",
        "九堡街道",
      ],
      拱墅区: [
        "米市巷街道",
        "湖墅街道",
        "小河街道",
        "和睦街道",
        "拱宸桥街道",
        "大关街道",
        "上塘街道",
        "祥符街道",
        "半山街道",
        "康桥街道",
      ],
      西湖区: [
        "北山街道",
        "西溪街道",
        "灵隐街道",
        "翠苑街道",
        "文新街道",
        "古荡街道",
        "转塘街道",
        "留下街道",
        "蒋村街道",
        "三墩镇",
        "双浦镇",
      ],
      滨江区: ["西兴街道", "长河街道", "浦沿街道"],
      萧山区: ["城厢街道", "北干街道", "蜀山街道", "新塘街道", "闻堰街道", "宁围街道", "临浦镇", "瓜沥镇"],
      余杭区: ["余杭街道", "仓前街道", "闲林街道", "五常街道", "良渚街道", "瓶窑镇", "径山镇"],
      临平区: ["临平街道", "东湖街道", "南苑街道", "星桥街道", "乔司街道", "塘栖镇"],
      富阳区: ["富春街道", "鹿山街道", "银湖街道", "新登镇"],
    },
    宁波市: {
      海曙区: ["南门街道", "江厦街道", "西门街道", "月湖街道", "鼓楼街道", "高桥镇"],
      江北区: ["中马街道", "白沙街道", "孔浦街道", "文教街道", "庄桥街道"],
      鄞州区: ["百丈街道", "东胜街道", "明楼街道", "钟公庙街道", "首南街道", "邱隘镇"],
    },
    温州市: {
      鹿城区: ["五马街道", "松台街道", "滨江街道", "南汇街道"],
      瓯海区: ["景山街道", "梧田街道", "新桥街道", "茶山街道"],
    },
  },
  上海市: {
    上海市: {
      黄浦区: ["南京东路街道", "外滩街道", "豫园街道", "老西门街道", "淮海中路街道"],
      徐汇区: ["天平路街道", "湖南路街道", "斜土路街道", "漕河泾街道", "田林街道", "虹梅路街道"],
      浦东新区: ["陆家嘴街道", "洋泾街道", "塘桥街道", "花木街道", "川沙新镇", "张江镇", "金桥镇"],
      闵行区: ["江川路街道", "古美路街道", "莘庄镇", "七宝镇", "虹桥镇"],
    },
  },
  江苏省: {
    南京市: {
      玄武区: ["梅园新村街道", "新街口街道", "玄武门街道", "锁金村街道"],
      鼓楼区: ["宁海路街道", "华侨路街道", "湖南路街道", "中央门街道"],
      江宁区: ["东山街道", "秣陵街道", "汤山街道", "淳化街道"],
    },
    苏州市: {
      姑苏区: ["平江街道", "金阊街道", "沧浪街道", "双塔街道"],
      吴中区: ["长桥街道", "越溪街道", "木渎镇", "甪直镇"],
      昆山市: ["玉山镇", "巴城镇", "周市镇", "花桥镇"],
    },
  },
  广东省: {
    广州市: {
      越秀区: ["洪桥街道", "北京街道", "六榕街道", "东山街道"],
      天河区: ["五山街道", "石牌街道", "天河南街道", "林和街道", "珠吉街道"],
      番禺区: ["市桥街道", "大石街道", "洛浦街道", "南村镇"],
    },
    东莞市: [
      "莞城街道",
      "南城街道",
      "东城街道",
      "万江街道",
      "石龙镇",
      "虎门镇",
      "长安镇",
      "厚街镇",
      "寮步镇",
      "塘厦镇",
    ],
    深圳市: {
      福田区: ["南园街道", "园岭街道", "福田街道", "香蜜湖街道"],
      南山区: ["南头街道", "南山街道", "西丽街道", "粤海街道"],
      宝安区: ["新安街道", "西乡街道", "福永街道", "沙井街道"],
    },
  },
};

interface Place extends Region {
  below: Place[];
}

/** Creates regions with their ids. Each level adds two digits; ids of streets and towns always have nine. */
function places(names: Names, parent = ""): Place[] {
  if (Array.isArray(names)) {
    // Streets of 上城区 (111111) start at 111111001. 东莞市 (1412) has no districts, so its id is padded
    // to 141200 and its first street becomes 141200001.
    const place = (fullname: string, index: number) => ({
      id: parent.padEnd(6, "0") + String(index + 1).padStart(3, "0"),
      fullname,
      below: [],
    });
    return names.map(place);
  }
  return Object.entries(names).map(([fullname, below], index) => {
    // Counting from 11 keeps each step at two digits for up to 89 siblings: 浙江省 is 11, 杭州市 1111
    // and 上城区 111111.
    const id = parent + String(index + 11);
    return { id, fullname, below: places(below, id) };
  });
}

const provinces = places(REGIONS);

/**
 * For "1111" the walk enters 浙江省 by the prefix 11, then meets 杭州市 exactly and returns its
 * districts. Siblings have ids of equal length, so at most one can match.
 */
function placesBelow(id: string, among = provinces): Place[] {
  const place = among.find((one) => id.startsWith(one.id));
  // An empty id matches no place and yields the starting list, the provinces. An unknown or
  // half-typed id such as "111" yields an empty list.
  if (!place) return id ? [] : among;
  return place.id === id ? place.below : placesBelow(id, place.below);
}

/** Returns the regions directly below an id, or the provinces if it is empty. */
export const regionsBelow = (id: string): Region[] =>
  placesBelow(id).map(({ id, fullname }) => ({ id, fullname }));

/**
 * The lookbehind keeps at least two characters before the suffix: 西湖区 becomes 西湖, but a name of
 * only two characters stays whole.
 */
const withShortName = ({ id, fullname }: Region) => ({
  id,
  fullname,
  name: fullname.replace(/(?<=..)(街道|[区市镇])$/, ""),
});

/** Returns the districts of a city with their streets. */
export const districtsOf = (cityId: string) =>
  placesBelow(cityId).map((district) => ({
    ...withShortName(district),
    children: district.below.map(withShortName),
  }));

/** Returns a city by province and name, such as "浙江省|杭州市". */
export function cityNamed(names: string): Region | undefined {
  // Without the "|" the city is undefined, which equals no name, so the result is undefined.
  const [province, city] = names.split("|");
  const within = provinces.find(({ fullname }) => fullname === province);
  return within?.below.find(({ fullname }) => fullname === city);
}

/** Splits an address into province, city, district and the rest, as far as the names are known. */
export function resolveAddress(text: string): ParsedAddress["address_components"] {
  // The first name in table order that occurs anywhere in the text wins, wherever it stands in the
  // text.
  const named = (among: Place[] = []) => among.find(({ fullname }) => text.includes(fullname));
  // An address may leave out its province: "杭州市西湖区" still finds 浙江省 through the city below it.
  const province = named(provinces) ?? provinces.find(({ below }) => named(below));
  // If no province is known, the default empty list makes city and district undefined too.
  const city = named(province?.below);
  const district = named(city?.below);
  // The rest starts after the lowest region found: "浙江省杭州市西湖区文三路1号" leaves "文三路1号". With no region
  // known, the whole text is the rest.
  const last = (district ?? city ?? province)?.fullname ?? "";
  return {
    province: province?.fullname ?? "",
    city: city?.fullname ?? "",
    district: district?.fullname ?? "",
    address: (last ? text.slice(text.lastIndexOf(last) + last.length) : text).trim(),
  };
}
