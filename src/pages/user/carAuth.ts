const REGIONS = "京津沪渝冀豫云辽黑湘皖鲁新苏浙赣鄂桂甘晋蒙陕吉闽贵粤青藏川宁琼使领";
const ENDINGS = [
  "[A-Z0-9]{4}[A-Z0-9挂学警港澳]",
  // Plates of electric vehicles have one character more.
  "[0-9]{5}[DF]",
  "[DF][A-HJ-NP-Z0-9][0-9]{4}",
];
const plate = new RegExp(`^[${REGIONS}A-Z][A-Z](${ENDINGS.join("|")})$`);

export const isPlate = (text: string) => plate.test(text);
