import { nextTick, ref } from "vue";
import { isUrl, toast } from "@/common/utils";
import { mixinLocation, type MapRequest } from "@/config/mixin";
import { downloadFile, phone, type WebPageRight } from "@/kit";
import type { Handlers, Sender } from "./protocol";

/** Permissions by which a page gets something of the phone itself. */
const rights: Partial<Record<string, WebPageRight>> = { CAMERA: "camera", ACCESS_FINE_LOCATION: "position" };

type MayUse = (right: WebPageRight, origin: string) => Promise<boolean>;

/** What a web page may ask of the phone. */
export function usePhoneMessages(openPermissionPopup: () => void, mayUse: MayUse) {
  const { longitude, latitude, getLocation, openMapApp } = mixinLocation();
  const permissionID = ref("");
  let asker: Sender | undefined;

  /** Without a position there is no answer, and no route. */
  const withPosition = (use: () => void) => void getLocation().then(use, () => {});

  /** The right is held now. */
  function answerRight() {
    asker?.answer("appPlusNativeAuthMsg", permissionID.value);
  }

  const phoneMessages: Handlers = {
    async getLocation(_, { origin, answer }) {
      if (!(await mayUse("position", origin))) return;
      withPosition(() => {
        const data = { longitude: Number(longitude.value), latitude: Number(latitude.value) };
        answer("appPlusPostMsgToH5", JSON.stringify({ msgType: "getLocation", data }));
      });
    },
    openMapApp: ({ data }) => withPosition(() => openMapApp((data ?? {}) as MapRequest)),
    saveImage: ({ imageUrl }) => void saveImageToLocal(String(imageUrl)),
    async getAuthForApp({ authName }, sender) {
      const right = rights[String(authName)];
      if (right && !(await mayUse(right, sender.origin))) return;
      permissionID.value = String(authName);
      asker = sender;
      // The popup reads the id from its property.
      void nextTick(openPermissionPopup);
    },
  };

  return { phoneMessages, permissionID, answerRight };
}

async function saveImageToLocal(imageUrl: string) {
  if (!isUrl(imageUrl) || !(await phone.permissions.request("WRITE_EXTERNAL_STORAGE"))) return;
  const download = await downloadFile({ url: imageUrl }).catch(() => undefined);
  if (download?.statusCode !== 200) return;
  await phone.media.saveToAlbum(download.tempFilePath).then(
    () => toast("保存成功"),
    () => toast("保存失败"),
  );
}
