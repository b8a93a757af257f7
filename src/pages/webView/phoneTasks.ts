import { nextTick, ref } from "vue";
import { isUrl, toast } from "@/common/utils";
import { mixinLocation, type MapRequest } from "@/config/mixin";
import { downloadFile, phone, type WebPageRight } from "@/kit";
import { albumFailure } from "@/pages/common/media/albumFailure";
import type { Sender } from "./protocol";

/** What a web page may use with a permission of the phone, by the permission's name. */
const rights: Partial<Record<string, WebPageRight>> = { CAMERA: "camera", ACCESS_FINE_LOCATION: "position" };

/** Returns functions by which a web page uses the phone, such as its position or a map app. */
export function usePhoneTasks(openPermissionPopup: () => void) {
  const { longitude, latitude, getLocation, openMapApp } = mixinLocation();
  const permissionID = ref("");
  let asker: Sender | undefined;

  /** Runs `use` once the position is known. Does nothing if it cannot be determined. */
  const withPosition = (use: () => void) => void getLocation().then(use, () => {});

  return {
    permissionID,
    rightOf: (permission: unknown) => rights[String(permission)],
    getRight(permission: string, sender: Sender) {
      permissionID.value = permission;
      asker = sender;
      // Wait until the popup has received the id as a prop.
      void nextTick(openPermissionPopup);
    },
    /** Tells the page that the permission was granted. */
    answerRight: () => asker?.answer("appPlusNativeAuthMsg", permissionID.value),

    sendPosition: ({ answer }: Sender) =>
      withPosition(() => {
        const data = { longitude: Number(longitude.value), latitude: Number(latitude.value) };
        answer("appPlusPostMsgToH5", JSON.stringify({ msgType: "getLocation", data }));
      }),
    openMap: (request: MapRequest) => withPosition(() => openMapApp(request)),

    async saveImage(imageUrl: string) {
      if (!isUrl(imageUrl) || !(await phone.permissions.request("WRITE_EXTERNAL_STORAGE"))) return;
      const download = await downloadFile({ url: imageUrl }).catch(() => undefined);
      if (download?.statusCode !== 200) return;
      await phone.media.saveToAlbum(download.tempFilePath).then(
        () => toast("保存成功"),
        (failure) => toast(albumFailure(failure, "保存失败")),
      );
    },
  };
}
