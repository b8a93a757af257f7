// Notices for the engineer before booking a visit.
import type { Work } from "./work";

/** Returns a notice if the customer pays for the work or for a modification. */
export function feeNotice({ baseFee, refitFee }: Work["order"]): string | undefined {
  if (Number(baseFee) === 2) {
    return [
      "1、该订单为客户自费单，所有费用均需要客户自己承担，系统不支持申请附加费；",
      "2、预约时请与客户确认是否愿意承担费用，如客户不愿意，请联系平台客服处理。",
    ].join("\n");
  }
  if (Number(baseFee) === 1 && Number(refitFee) === 2) {
    return [
      "1、该订单为客户改装自费单，改装费用需要客户自己承担，系统不支持申请附加费；",
      "2、预约时请与客户确认若发生改装，是否愿意承担相关改装费用，如客户不愿意，请联系平台客服处理。",
    ].join("\n");
  }
  return undefined;
}

/** Returns a warning for the first change of a visit, and from the fourth change on. */
export function warningOfChange({ changeAppointTimes }: Work["order"]): string | undefined {
  const changes = Number(changeAppointTimes);
  if (changes === 0) return "请师傅谨慎改约，虚假改约可能导致投诉并产生罚款。";
  if (changes >= 3) {
    return "此单改约已超过3次，若客户暂时无法确认安装时间，可操作异常挂起。多次改约易引发投诉，从而产生罚款，需谨慎处理。";
  }
  return undefined;
}
