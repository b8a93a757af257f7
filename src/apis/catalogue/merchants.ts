import { post } from "../endpoint";
import type { ServerList } from "../serverList";
import type { ServerRecord } from "../types";

export const getBindChannelList = post<void, { list: ServerList<ServerRecord & { name: string }> }>(
  "/tvd/appchannel/getBindChannelList",
);
export const bindChannel = post<{ bindCode: string; channelName: string }>("/tvd/appchannel/bindChannel");

/** Returns the code with which merchants add this service provider. */
export const getServiceCode = post<void, { code: string; mobile: string }>("/tvd/appchannel/getServiceCode");
