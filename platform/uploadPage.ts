import { html, raw } from "hono/html";
import { listIn } from "./world/lists";
import { fileUrl } from "./world/storage";

const MEDIA = ["image", "video", "audio"];

/** Returns the file types that the file chooser offers. An empty text allows all: documents have no common type. */
function acceptOf({ fileType, extension }: Record<string, string>): string {
  const kinds = listIn(fileType);
  if (!kinds.every((kind) => MEDIA.includes(kind))) return "";
  return [...kinds.map((kind) => `${kind}/*`), ...listIn(extension).map((one) => `.${one}`)].join();
}

function addressesIn(files = '""', origin: string): string[] {
  const keys: unknown = JSON.parse(files);
  return String(keys)
    .split(",")
    .filter(Boolean)
    .map((key) => fileUrl(origin, key));
}

const SCRIPT = `
const { token, folder, files } = document.querySelector("main").dataset;
const input = document.querySelector("input");
const list = document.querySelector("ul");
const output = document.querySelector("output");
const fileList = JSON.parse(files);

function draw() {
  list.replaceChildren(
    ...fileList.map((address, place) => {
      const row = document.createElement("li");
      const remove = document.createElement("button");
      remove.textContent = "删除";
      remove.onclick = () => {
        fileList.splice(place, 1);
        report();
      };
      row.append(decodeURI(address).split("/").at(-1).replace(/^\\d{13}-/, ""), remove);
      return row;
    }),
  );
}
function report() {
  draw();
  // Report each change at once, because the engineer may leave with the title bar's arrow.
  window.parent.postMessage({ msgType: "uploadFile", data: { fileList } }, "*");
}
async function upload(file) {
  const answer = await fetch("/tvd/wxupload/oss", {
    method: "POST",
    headers: { qlvnAppToken: token },
    body: new URLSearchParams({ subDir: "userImage", folderName: folder }),
  });
  const { success, msg, data } = await answer.json();
  if (!success) throw new Error(msg);
  const form = new FormData();
  const name = Date.now() + "-" + file.name.replace(/[\\s+,]/g, "");
  const fields = { key: "userImage/" + folder + "/" + name, policy: data.policy, signature: data.signature, callback: data.callback };
  for (const [field, value] of Object.entries(fields)) form.append(field, value);
  form.append("file", file);
  const stored = await fetch(data.host, { method: "POST", body: form });
  if (!stored.ok) throw new Error(await stored.text());
  fileList.push((await stored.json()).url);
}
input.onchange = async () => {
  try {
    for (const [place, file] of [...input.files].entries()) {
      output.textContent = "正在上传 " + (place + 1) + "/" + input.files.length;
      await upload(file);
    }
    output.textContent = "";
  } catch (error) {
    output.textContent = "上传失败：" + error.message;
  }
  input.value = "";
  report();
};
document.querySelector("#done").onclick = () => window.parent.postMessage({ webView: "goBack" }, "*");
draw();
`;

/** Stand-in for the page of the web front end on which engineers choose files for a page of the app. */
export const uploadPage = (query: Record<string, string>, origin: string) =>
  html`<!doctype html>
    <html lang="zh-CN">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <title>上传附件</title>
      <style>
        body {
          margin: 0;
          padding: 16px 16px 96px;
          font:
            16px/1.5 system-ui,
            sans-serif;
          color: #303133;
          background: #f5f6fa;
          overflow-wrap: anywhere;
        }
        label,
        #done {
          display: block;
          width: 100%;
          padding: 14px;
          box-sizing: border-box;
          border: 0;
          border-radius: 24px;
          font: inherit;
          text-align: center;
          color: #fff;
          background: #3858f0;
        }
        label {
          border: 1px dashed #3858f0;
          border-radius: 8px;
          color: #3858f0;
          background: #fff;
        }
        input {
          position: absolute;
          opacity: 0;
        }
        ul {
          padding: 0;
          list-style: none;
        }
        li {
          display: flex;
          align-items: center;
          justify-content: space-between;
          margin-bottom: 8px;
          padding-left: 12px;
          border-radius: 8px;
          background: #fff;
        }
        li button {
          flex-shrink: 0;
          min-height: 48px;
          padding: 0 16px;
          border: 0;
          font: inherit;
          color: #c8400f;
          background: none;
        }
        #done {
          position: fixed;
          bottom: 24px;
          left: 16px;
          width: calc(100% - 32px);
        }
      </style>
      <main
        data-token="${query.token}"
        data-folder="${query.inputName}"
        data-files="${JSON.stringify(addressesIn(query.files, origin))}"
      >
        <label>选择文件 <input type="file" multiple accept="${acceptOf(query)}" /></label>
        <output></output>
        <ul></ul>
        <button id="done">完成</button>
      </main>
      <script type="module">
        ${raw(SCRIPT)};
      </script>
    </html>`;
