// The orders in the hall when a world begins.
import type { Order, OrderKind } from "./orders";
import { VISIT_PERIODS } from "./ownOrders/job";
import { dayText, daysAfter, minutesAfter } from "./times";

const CUSTOMERS: [name: string, district: string, street: string, lat: number, long: number][] = [
  ["王女士", "西湖区", "古墩路 673 号瑞博国际 6 幢 1203 室", 30.3012, 120.1037],
  ["李先生", "拱墅区", "莫干山路 789 号美都广场 3 幢 801 室", 30.3067, 120.1322],
  ["张女士", "滨江区", "江南大道 588 号恒鑫大厦 15 楼", 30.2083, 120.2121],
  ["刘先生", "余杭区", "文一西路 998 号海创园 8 幢 2 单元 402 室", 30.2793, 120.0204],
  ["陈女士", "上城区", "秋涛北路 76 号中豪晴园 4 幢 1 单元 602 室", 30.2741, 120.2018],
  ["杨先生", "萧山区", "金城路 333 号东方至尊 2 幢 1705 室", 30.1862, 120.2644],
  ["赵女士", "西湖区", "紫荆花路 2 号联合大厦旁紫荆家园 9 幢 301 室", 30.2824, 120.1089],
  ["黄先生", "钱塘区", "学林街 160 号文鼎苑 11 幢 902 室", 30.3125, 120.3546],
  ["周女士", "临平区", "南苑街 103 号时代广场 7 幢 1501 室", 30.4189, 120.2993],
  ["吴先生", "拱墅区", "东新路 855 号新天地尚座 5 幢 1108 室", 30.3301, 120.1752],
  ["徐女士", "滨江区", "滨盛路 1777 号钱江湾花园 18 幢 2201 室", 30.2136, 120.1903],
];

type Work = [category: number, type: number, product: string, price: number, remark: string];

const WORK: Record<OrderKind, Work[]> = {
  grab: [
    [1, 1, "全自动智能锁 K20 Pro", 120, "木门，门厚 50mm，需要带开孔工具"],
    [2, 1, "电动窗帘 3.6 米直轨", 160, "石膏板吊顶，客厅窗帘盒内安装"],
    [4, 1, "LED 吸顶灯三件套", 90, "层高 2.8 米，请自带人字梯"],
    [1, 0, "指纹锁 V5", 80, "指纹识别不灵敏，偶尔无法开门"],
    [3, 1, "电动晾衣机 X3", 110, "阳台为混凝土顶"],
    [5, 1, "恒温花洒套装", 85, "旧花洒需拆除"],
    [1, 1, "人脸识别智能锁 F9", 150, "防盗门，带天地钩"],
    [5, 0, "智能马桶盖 S2", 95, "不出水，指示灯闪烁"],
    [4, 0, "餐厅吊灯", 70, "其中两路不亮"],
    [2, 0, "电动窗帘电机", 75, "遥控无反应"],
    [7, 1, "滚筒洗衣机 10 公斤", 60, "需要连接上下水"],
    [9, 1, "厨下式净水器 600G", 80, "橱柜内有电源"],
    [12, 1, "1.5 匹壁挂空调", 180, "已有空调孔，外机位在阳台侧面"],
    [6, 1, "四门衣柜", 200, "电梯房，货已到家"],
  ],
  offer: [
    [1, 1, "别墅大门智能锁", 380, "铜门，需现场确认开孔位置"],
    [2, 1, "全屋电动窗帘 6 副", 900, "两层复式，客厅挑高 5.6 米"],
    [4, 1, "客厅水晶大吊灯", 450, "吊灯 40 公斤，需要两人"],
    [5, 1, "淋浴房 900×1200", 420, "弧形玻璃，墙面已贴砖"],
    [3, 1, "隐形晾衣机 2 台", 260, "蜂窝板吊顶，需要加固"],
    [1, 2, "防盗门换锁测量", 60, "请拍锁体侧面尺寸"],
    [2, 2, "窗帘测量 4 个窗户", 80, "周末全天在家"],
    [1, 0, "智能锁批量检修 5 把", 320, "公寓房源，钥匙在前台"],
    [5, 0, "卫生间漏水排查", 260, "楼下反映渗水，需带检测工具"],
    [4, 0, "商铺轨道灯检修", 180, "晚上九点后施工"],
    [13, 2, "全屋智能方案测量", 150, "毛坯房，120 平方米"],
    [11, 1, "风暖浴霸", 360, "集成吊顶，旧浴霸需拆除"],
    [14, 1, "7kW 家用充电桩", 580, "车位距电表箱约 35 米"],
    [8, 1, "卧室墙纸 32 平方米", 640, "墙面已做基膜"],
    [10, 1, "燃气热水器 16 升", 150, "旧机需拆除，烟管改位"],
  ],
  exclusive: [
    [1, 1, "智能锁 K20 Pro 2 把", 260, "老客户指定师傅"],
    [2, 1, "电动窗帘 2 副", 320, "上次服务满意，希望同一位师傅"],
    [4, 1, "书房护眼灯带", 140, "可配合客户周末上门"],
  ],
};

const FIRST_ORDER_NO = 8_600_010_001;
const FIRST_BARGAIN_ID = 501;

/** The engineer who gets the exclusive orders if no other one is named. */
const REGULAR_ENGINEER = 10001;

function visitTime(now: Date, number: number): string {
  const [, month, day] = daysAfter(dayText(now), 1 + (number % 4)).split("-");
  return `${Number(month)}月${Number(day)}日 ${VISIT_PERIODS[number % VISIT_PERIODS.length]}`;
}

const flagsOf = (number: number): Order["flags"] => {
  if (number % 4 === 0) return { b: ["加急"] };
  return number % 4 === 1 ? { a: ["配件已到"] } : {};
};

const tipsOf = (number: number): Order["activityTips"] => {
  if (number % 3 === 0) return ["offer"];
  return number % 6 === 1 ? ["finish", "returnEngineer"] : [];
};

/** Returns the order with this number; customer, time and extras depend on the number. */
function newOrder(number: number, kind: OrderKind, work: Work, now: Date): Order {
  const [category, type, product, price, remark] = work;
  const [name, district, street, lat, long] = CUSTOMERS[number % CUSTOMERS.length];
  return {
    orderNo: String(FIRST_ORDER_NO + number),
    kind,
    category,
    type,
    products: [{ productCode: `P${number + 1}`, productTypeName: product, batch: 1 }],
    hasPicture: number % 3 === 0,
    remark,
    customer: { name, district, street, lat, long, mobile: `139${String(10_001 + number).padStart(8, "0")}` },
    expectedTime: visitTime(now, number),
    price: price + 5 * (number % 7),
    flags: flagsOf(number),
    partnerPromise: number % 9 === 2 ? "appoint" : number % 9 === 6 ? "quickInstall" : undefined,
    activityTips: kind === "offer" ? tipsOf(number) : [],
    campaignUntil: kind === "offer" && number % 3 === 0 ? minutesAfter(now, 30) : undefined,
    placedAt: minutesAfter(now, -(number * 7 + 3)),
  };
}

/** Adds `count` older orders at the end of the list. */
export function addOrders(
  orders: Order[],
  kind: OrderKind,
  count: number,
  now: Date,
  engineerId = REGULAR_ENGINEER,
) {
  for (let index = 0; index < count; index += 1) {
    const number = orders.length;
    const order = newOrder(number, kind, WORK[kind][index % WORK[kind].length], now);
    if (kind === "exclusive") order.bargain = { id: FIRST_BARGAIN_ID + number, engineerId, refused: false };
    orders.push(order);
  }
}

/** Adds an order with the given fields. The others match its category and type. */
export function addOrder(orders: Order[], now: Date, fields: Partial<Order>): Order {
  const { category = 1, type = 1 } = fields;
  const ofCategory = Object.values(WORK)
    .flat()
    .filter((work) => work[0] === category);
  const work = ofCategory.find((one) => one[1] === type) ?? ofCategory[0] ?? WORK.grab[0];
  const order = { ...newOrder(orders.length, "grab", work, now), ...fields, category, type };
  orders.push(order);
  return order;
}

/** Returns the first orders of a world, newest first: enough for several pages of the hall. */
export function seedOrders(now: Date): Order[] {
  const orders: Order[] = [];
  addOrders(orders, "grab", 66, now);
  addOrders(orders, "offer", 36, now);
  addOrders(orders, "exclusive", 3, now);
  return orders;
}
