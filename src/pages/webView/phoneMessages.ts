import { nextTick, ref } from "vue";
import { isUrl, toast } from "@/common/utils";
import { mixinLocation, type MapRequest } from "@/config/mixin";
import { downloadFile, phone } from "@/kit";
import type { Handlers, Sender } from "./protocol";

/** What a web page may ask of the phone. */
export function usePhoneMessages(openPermissionPopup: () => void) {
  const { longitude, latitude, getLocation, openMapApp } = mixinLocation();
  const permissionID = ref("");
  let asker: Sender | undefined;

  /** Without a position there is no answer, and no route. */
  const withPosition = (use: () => void) => void getLocation().then(use, () => {});

  /** The right is held now. */
  function changeAuthFun() {
    asker?.answer("appPlusNativeAuthMsg", permissionID.value);
  }

  const phoneMessages: Handlers = {
    getLocation: (_, { answer }) =>
      withPosition(() => {
        const data = { longitude: Number(longitude.value), latitude: Number(latitude.value) };
        answer("appPlusPostMsgToH5", JSON.stringify({ msgType: "getLocation", data }));
      }),
    openMapApp: ({ data }) => withPosition(() => openMapApp((data ?? {}) as MapRequest)),
    saveImage: ({ imageUrl }) => void saveImageToLocal(String(imageUrl)),
    getAuthForApp({ authName }, sender) {
      permissionID.value = String(authName);
      asker = sender;
      // The popup reads the id from its property.
      void nextTick(openPermissionPopup);
    },
  };

  return { phoneMessages, permissionID, changeAuthFun };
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
