// What only happens in the phone app. Its code is the same as that of the web build, and chooses the plug-ins itself.
import gcoord from "gcoord";
import { accounts, addressOf, bar, button, expect, tapUntil, test } from "./app";
import { customer } from "./doorstep";
import { photosIn, row } from "./forms";
import { simulatePhone } from "./phoneBridge";

test("signs in at the door on an iPhone after a permission for one use has ended and a first position has failed", async ({
  page,
  open,
  signIn,
  otherSide,
  sentTo,
}) => {
  const [longitude, latitude] = gcoord.transform([customer.long, customer.lat], gcoord.GCJ02, gcoord.WGS84);
  const position = (timestamp: number, more = {}) => ({
    timestamp,
    coords: { longitude, latitude, accuracy: 12, ...more },
  });
  let location = "prompt";
  // After a failure, the plug-in sends nothing until a watch is cleared.
  let failures = 0;
  let isStuck = false;
  await simulatePhone(page, {
    platform: "ios",
    answers: {
      "Geolocation.checkPermissions": () => ({ location, coarseLocation: location }),
      // The plug-in only asks the first time.
      "Geolocation.requestPermissions": () => new Promise(() => {}),
      "PhoneExtras.askForPosition": () => void (location = "granted"),
      "Geolocation.getCurrentPosition": () => new Promise(() => {}),
      "Geolocation.watchPosition"(_, notify) {
        if (isStuck) return;
        isStuck = failures++ === 0;
        if (isStuck) return notify(null);
        // At first the phone reports where it was an hour ago.
        notify(position(Date.now() - 3_600_000, { longitude: 0 }));
        notify(position(Date.now()));
      },
      "Geolocation.clearWatch": () => void (isStuck = false),
    },
  });
  const arrivals = sentTo("arriveSignIn");
  const orderNo = "8600000097";
  await otherSide("giveOrder", { mobile: accounts.complete, orderNo, stage: "appointed", customer });
  await signIn();
  await open("pages/order/doorClock", { orderNo });
  await tapUntil(page, "上门打卡", page.getByRole("heading", { name: "打卡成功" }));
  expect(Number(arrivals[0].longitude)).toBeCloseTo(customer.long, 4);
  expect(Number(arrivals[0].latitude)).toBeCloseTo(customer.lat, 4);
});

test("says that location is switched off, instead of asking for a permission", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const isOff = () => {
    throw { message: "Location services are not enabled.", code: "OS-PLUG-GLOC-0007" };
  };
  await simulatePhone(page, {
    answers: { "Geolocation.checkPermissions": isOff, "Geolocation.requestPermissions": isOff },
  });
  const orderNo = "8600000094";
  await otherSide("giveOrder", { mobile: accounts.complete, orderNo, stage: "appointed", customer });
  await signIn();
  await open("pages/user/serviceAddress");
  await tapUntil(page, "定位", page.getByText("请打开手机的定位服务"));
  await open("pages/order/doorClock", { orderNo });
  await tapUntil(page, "上门打卡", page.getByText("请打开手机的定位服务，或使用打卡码打卡"));
});

test("records a video on Android, whose web view only offers the album by itself", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await simulatePhone(page, { answers: { "Camera.requestPermissions": () => ({ camera: "granted" }) } });
  const order = { mobile: accounts.complete, orderNo: "8600000095", stage: "signedIn", category: 1, type: 0 };
  await otherSide("giveOrder", order);
  await signIn();
  await open("pages/order/orderDetail", { orderNo: order.orderNo });
  await tapUntil(page, "核销", button(page, "点击此处上传视频"));
  await button(page, "点击此处上传视频").tap();
  const picker = page.waitForEvent("filechooser");
  await page.getByRole("dialog", { name: "选择视频来源" }).getByRole("button", { name: "拍摄" }).tap();
  expect(await (await picker).element().getAttribute("capture")).toBe("environment");
  await (await picker).setFiles("tools/gallery/clip.mp4");
  await expect(button(page, "删除视频")).toBeVisible();
});

test("opens a form again with its photo if Android has closed the app while the camera was open", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const photo = `data:image/svg+xml;base64,${btoa('<svg xmlns="http://www.w3.org/2000/svg"/>')}`;
  const disk = new Map<unknown, unknown>();
  let isCameraOpen = false;
  await simulatePhone(page, {
    answers: {
      "App.addListener"({ eventName }, notify) {
        if (eventName !== "appRestoredResult" || !isCameraOpen) return;
        const data = { webPath: photo, path: "1.svg", format: "svg+xml" };
        notify({ pluginId: "Camera", methodName: "getPhoto", success: true, data });
      },
      "Camera.requestPermissions": () => ({ camera: "granted" }),
      "Camera.getPhoto": () => new Promise(() => (isCameraOpen = true)),
      "PhoneExtras.deletePicture": () => {},
      "Filesystem.writeFile": ({ path, data }) => void disk.set(path, data),
      "Filesystem.rename"({ from, to }) {
        disk.set(to, disk.get(from));
        disk.delete(from);
      },
      "Filesystem.deleteFile": ({ path }) => void disk.delete(path),
      "Filesystem.readdir": ({ path }) => ({
        files: [...disk.keys()].map(String).flatMap((file) => {
          const [folder, name] = file.split("/");
          return folder === path ? { name } : [];
        }),
      }),
      "Filesystem.getUri": () => ({ uri: photo }),
    },
  });
  const orderNo = "8600000093";
  await otherSide("giveOrder", { mobile: accounts.complete, orderNo, stage: "signedIn", category: 3 });
  await signIn();
  await open("pages/order/orderVerification", { orderNo, category: "3", orderType: "1" });
  await tapUntil(
    page,
    row(page, "施工前照片").getByRole("button", { name: "添加照片" }),
    button(page, "拍摄"),
  );
  await button(page, "拍摄").tap();
  await expect.poll(() => isCameraOpen).toBe(true);

  await open();
  await expect(page).toHaveURL(new RegExp(`orderVerification.*${orderNo}`));
  await expect(photosIn(page, "施工前照片")).toHaveCount(1);
  await page.goBack();
  await expect(page).toHaveURL(/home/);
});

test("lets the phone ask for notifications before it opens the phone's settings", async ({
  page,
  open,
  signIn,
}) => {
  let display = "prompt";
  const phone = await simulatePhone(page, {
    platform: "ios",
    answers: {
      "LocalNotifications.areEnabled": () => ({ value: false }),
      "LocalNotifications.checkPermissions": () => ({ display }),
      "LocalNotifications.requestPermissions": () => ({ display: (display = "denied") }),
    },
  });
  await signIn();
  await open("pages/user/subscribeMsgManage");
  const toSettings = page.getByText("打开APP通知设置");
  await toSettings.tap();
  await expect.poll(() => display).toBe("denied");
  expect(phone.openedApps).toEqual([]);
  await toSettings.tap();
  await expect.poll(() => phone.openedApps).toEqual(["app-settings:"]);
});

test("opens the link that has started the app, but not again after a reload", async ({
  page,
  open,
  signIn,
}) => {
  const target = JSON.stringify({ pageName: "setting", query: {} });
  await simulatePhone(page, { launchLink: `qlvn://router?query=${encodeURIComponent(target)}` });
  await signIn();
  await open();
  await expect(page).toHaveURL(/\/setting/);
  const other = addressOf("pages/user/feedback");
  await page.goto(other);
  const title = await bar(page).last().textContent();
  await page.reload();
  // Once the last requests of the start are done, the app has also asked for links.
  await page.waitForLoadState("networkidle");
  await expect(bar(page).last()).toHaveText(title ?? "");
  expect(page.url()).toContain(other.split("?")[0]);
});

test("downloads an update and hands it to the phone's installer", async ({
  page,
  open,
  signIn,
  otherSide,
  baseURL,
}) => {
  const downloads: unknown[] = [];
  const installed: unknown[] = [];
  await simulatePhone(page, {
    answers: {
      "Filesystem.addListener": () => {},
      "Filesystem.removeListener": () => {},
      "Filesystem.getUri": ({ directory, path }) => ({ uri: `file:///${directory}/${path}` }),
      "Filesystem.downloadFile": ({ url }) => void downloads.push(url),
      "Filesystem.rename": () => {},
      "PhoneExtras.installPackage": ({ path }) => void installed.push(path),
      "App.exitApp": () => {},
    },
  });
  const url = `${baseURL}/app.apk`;
  await otherSide("newVersion", { versionId: "99.0.0", url });
  await signIn();
  await open();
  await tapUntil(page, "立即更新", page.getByText("下载完成，准备安装"));
  await expect.poll(() => installed).toEqual([expect.stringMatching(/^file:\/\/\/DATA\/\w+\.apk$/)]);
  expect(downloads).toEqual([url]);
});
