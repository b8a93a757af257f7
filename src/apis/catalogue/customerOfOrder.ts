import { post } from "../endpoint";

export const addServicesRemark = post<{ orderNo: string; remark: string }>("/tvd/apporder/addServicesRemark");

/** Changes the customer's address. `city` holds the names of the regions, joined by "|". */
export const editCustomerAddressApi = post<{ orderNo: string; city: string; address: string }>(
  "/tvd/apporder/editAddress",
);

export const modifyCustomerPhoneApi = post<{ orderNo: string; phone: string }>(
  "/tvd/apporder/modifyCustomerPhone",
);
