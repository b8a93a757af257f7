import type { UserInfo } from "@/apis/records/user";
import type { World } from "./world";

export const PASSWORD = "123456";

interface ServiceProfile {
  /** Ids of the service categories and of the order types that the engineer takes. */
  serviceCategoryList: string[];
  serviceOrderTypes: string[];
  address: string;
  /** How far from home the engineer takes orders, in kilometres. */
  serviceRadius: string;
  urgentMobile: string;
  /** Province and city, separated by "|". */
  serviceCity: string;
  /** Names of the city's districts as a JSON list, or "ALL". */
  serviceDistrict: string;
}

/** An engineer's account. Each topic keeps its own data about the engineer in a `slice`. */
export interface Engineer {
  readonly id: number;
  mobile: string;
  password: string;
  /** The user record that the app gets, without the fields that `userInfo` and the teams add. */
  info: Omit<UserInfo, "id" | "mobile" | "roleList">;
  profile: ServiceProfile;
  /** Why the engineer may not sign in; undefined if they may. */
  barred?: string;
  /** Describes the sample account on `/other-side`. */
  note: string;
}

const emptyProfile = (): ServiceProfile => ({
  serviceCategoryList: [],
  serviceOrderTypes: [],
  address: "",
  serviceRadius: "",
  urgentMobile: "",
  serviceCity: "",
  serviceDistrict: "",
});

/** Explanations of the flags on order cards. */
const FLAGS = [
  { flag: "加急", desc: "<p>客户急需上门，请在接单后<b>30 分钟内</b>联系客户约定时间。</p>" },
  { flag: "配件已到", desc: "<p>所需配件已送到客户家中，上门前请与客户<b>核对型号和数量</b>。</p>" },
];

/** Returns an account right after registration. */
export function newEngineer(id: number, mobile: string, password: string): Engineer {
  return {
    id,
    mobile,
    password,
    info: {
      name: `用户${mobile.slice(-4)}`,
      inviteCode: `Q${id}`,
      canBindInviteCode: 1,
      appRole: "engineer",
      idAuth: "0",
      aicAuth: "0",
      hasPwd: 1,
      hasWithdrawPwd: 0,
      passBaseExam: 0,
      newEngineer: true,
      vacationStatus: false,
      isOffline: false,
      autoAcceptOrderFlag: 0,
      vipServiceFlag: 0,
      depositAmount: 0,
      flagDescMap: FLAGS,
    },
    profile: emptyProfile(),
    note: "刚注册，服务资料未填写",
  };
}

/** Returns an account that can take orders: identity checked, exam passed, terms accepted. */
export function workingEngineer(id: number, mobile: string, name: string, note: string): Engineer {
  const engineer = newEngineer(id, mobile, PASSWORD);
  return {
    ...engineer,
    info: {
      ...engineer.info,
      name,
      idAuth: "1",
      hasWithdrawPwd: 1,
      passBaseExam: 1,
      newEngineer: false,
      vipServiceFlag: 1,
      isCareFreeService: 1,
      depositLevelName: "银牌保证金",
      depositAmount: 1000,
    },
    profile: {
      ...emptyProfile(),
      serviceCategoryList: ["1", "2", "3", "4", "5"],
      serviceOrderTypes: ["0", "1", "2"],
      address: "浙江省杭州市西湖区文三路 398 号翠苑一区 12 幢 502 室",
      serviceRadius: "50",
      urgentMobile: "13800000099",
    },
    note,
  };
}

export function seedEngineers(): Engineer[] {
  const complete = workingEngineer(10001, "13800000001", "陈建国", "资料齐全，无任何限制");
  complete.info.isContractService = 1;
  complete.info.couldSelfControlPageVersion = 1;

  const fresh = newEngineer(10002, "13800000002", PASSWORD);

  const barred = workingEngineer(10003, "13800000003", "周海峰", "账号已封禁，无法登录");
  barred.barred = "您的账号因多次违规已被封禁，如有疑问请联系客服";

  const limited = workingEngineer(10004, "13800000004", "李志强", "暂停接单 3 天");
  limited.info.showEngineerLimitedInfoFlag = true;

  const leader = workingEngineer(10005, "13800000005", "王五", "服务商，兼组长、派单员和工程师");
  leader.info.appRole = "service";
  leader.info.aicAuth = "1";

  const blacklisted = workingEngineer(10006, "13800000006", "赵明亮", "天猫黑名单，暂不可接天猫单");

  const offline = workingEngineer(10007, "13800000007", "孙立新", "已被拉黑，不能进入订单大厅");
  offline.info.isOffline = true;

  const unproved = workingEngineer(10008, "13800000008", "用户0008", "资料已填写，还没有实名认证");
  Object.assign(unproved.info, {
    idAuth: "0",
    hasWithdrawPwd: 0,
    vipServiceFlag: 0,
    depositLevelName: "",
    depositAmount: 0,
  });

  return [complete, fresh, barred, limited, leader, blacklisted, offline, unproved];
}

/** Members of the sample teams. */
export const seedColleagues = () =>
  ["刘国强", "孙海涛", "周小军", "吴建平", "郑伟", "冯志刚", "韩磊", "许文斌"].map((name, index) =>
    workingEngineer(10011 + index, `${13800000011 + index}`, name, "在示例团队中接单"),
  );

export const engineerByMobile = (world: World, mobile?: string) =>
  world.engineers.find((engineer) => engineer.mobile === mobile);

export const engineerById = (world: World, id?: number) =>
  world.engineers.find((engineer) => engineer.id === id);

export const serves = ({ profile }: Engineer, category: number | string) =>
  profile.serviceCategoryList.includes(String(category));

const hasServiceProfile = ({ profile }: Engineer) =>
  profile.serviceCategoryList.length > 0 && profile.address !== "";

export function userInfo(engineer: Engineer): UserInfo {
  return {
    ...engineer.info,
    id: engineer.id,
    mobile: engineer.mobile,
    hasAllRequiredInfo: hasServiceProfile(engineer),
  };
}
