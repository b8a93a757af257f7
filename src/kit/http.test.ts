import { createServer, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { afterAll, afterEach, beforeAll, describe, expect, it, vi } from "vitest";
import { keepFile } from "./files";
import { request, uploadFile } from "./http";

let server: Server;
let host: string;

// The server returns the request that it received.
beforeAll(async () => {
  server = createServer((incoming, answer) => {
    const parts: Buffer[] = [];
    incoming.on("data", (part) => parts.push(part));
    incoming.on("end", () => {
      if (incoming.url === "/broken" && incoming.method === "GET") answer.statusCode = 500;
      answer.setHeader("Access-Control-Allow-Origin", "*");
      answer.setHeader("Access-Control-Allow-Headers", "*");
      const body = Buffer.concat(parts).toString();
      if (incoming.url === "/text") answer.end("plain < text");
      else answer.end(JSON.stringify({ url: incoming.url, type: incoming.headers["content-type"], body }));
    });
  });
  await new Promise<void>((done) => server.listen(0, "127.0.0.1", done));
  host = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterEach(() => void vi.unstubAllGlobals());
afterAll(() => void server.close());

type Echo = { url: string; type: string; body: string };
const json = { "content-type": "application/json;charset=utf-8" };

describe("request body", () => {
  it.each([
    ["plain fields", { a: 1, b: "x y&z", c: true }, "a=1&b=x y&z&c=true"],
    [
      "lists and records",
      { list: ["a", { b: 2 }], record: { c: { d: 3 } } },
      "list[0]=a&list[1][b]=2&record[c][d]=3",
    ],
    ["empty values", { a: undefined, b: [], c: {}, d: "", e: null }, "d=&e="],
  ])("writes %s as a form", async (_, data, pairs) => {
    const { data: echo } = await request<Echo>({ url: host, method: "POST", data });
    expect(echo.type).toContain("x-www-form-urlencoded");
    const sent = [...new URLSearchParams(echo.body)].map(([name, value]) => `${name}=${value}`);
    expect(sent.join("&")).toBe(pairs);
  });

  it("sends the data unchanged as JSON if the content type is JSON", async () => {
    const data = { list: [], record: { a: null } };
    const { data: echo } = await request<Echo>({ url: host, method: "POST", data, header: json });
    expect(JSON.parse(echo.body)).toEqual(data);
  });

  it.each([
    ["/a", "/a?q=1%262"],
    ["/a?b=3", "/a?b=3&q=1%262"],
    ["/a?#top", "/a?q=1%262"],
  ])("adds the data of a GET request to the query of %s", async (url, expected) => {
    const { data: echo } = await request<Echo>({ url: host + url, data: { q: "1&2" } });
    expect(echo.url).toBe(expected);
  });
});

describe("answer", () => {
  it("resolves for every HTTP status, and returns an answer that is not JSON as text", async () => {
    expect(await request({ url: `${host}/broken` })).toMatchObject({ statusCode: 500, data: { body: "" } });
    expect((await request({ url: `${host}/text` })).data).toBe("plain < text");
  });

  it("rejects with different errors after a timeout, an abort and a network error", async () => {
    vi.stubGlobal("fetch", () => new Promise(() => {}));
    const slow = request({ url: host, timeout: 30 });
    await expect(slow).rejects.toMatchObject({
      errMsg: "request:fail abort statusCode:-1 timeout",
      statusCode: -1,
    });

    const aborted = request({ url: host });
    aborted.abort();
    await expect(aborted).rejects.toMatchObject({ errMsg: "request:fail abort" });

    // Phones also report no network in networks that work.
    vi.stubGlobal("navigator", { onLine: false });
    vi.stubGlobal("fetch", () => Promise.reject(new TypeError("Failed to fetch")));
    const unreachable = request({ url: host });
    await expect(unreachable).rejects.toMatchObject({
      errMsg: "request:fail statusCode:-1 Failed to fetch",
      statusCode: -1,
    });
  });
});

it("uploads the form fields in their order, and then the file under its own name", async () => {
  const { path, name } = keepFile(new Blob(["pixels"], { type: "image/jpeg" }));
  const formData = { key: "a/b.jpg", policy: "p", token: undefined };
  const { data } = await uploadFile({ url: host, filePath: path, name: "file", formData });
  const { body } = JSON.parse(data) as Echo;
  const parts = [...body.matchAll(/name="(\w+)"(?:; filename="([^"]+)")?/g)].map(
    ([, field, file]) => file ?? field,
  );
  expect(parts).toEqual(["key", "policy", name]);
  expect(name).toMatch(/\.jpg$/);
});

it("lets an upload take any time while it makes progress, and ends it after a minute without progress", async () => {
  vi.useFakeTimers();
  const upload = { onprogress: (_: object) => {} };
  const connection = { upload, status: 200, responseText: "stored", onload: () => {} };
  const nothing = () => {};
  const xhr = {
    ...connection,
    open: nothing,
    setRequestHeader: nothing,
    send: nothing,
    abort: nothing,
    getAllResponseHeaders: () => "",
  };
  vi.stubGlobal("XMLHttpRequest", function () {
    return xhr;
  });
  const { path } = keepFile(new Blob(["a long video"]));
  const moving = uploadFile({ url: host, filePath: path, name: "file" });
  for (const loaded of [1, 2, 3]) {
    await vi.advanceTimersByTimeAsync(50_000);
    upload.onprogress({ lengthComputable: true, loaded, total: 3 });
  }
  xhr.onload();
  await expect(moving).resolves.toMatchObject({ data: "stored" });

  const stalled = uploadFile({ url: host, filePath: path, name: "file" });
  const ended = expect(stalled).rejects.toMatchObject({ statusCode: -1 });
  await vi.advanceTimersByTimeAsync(60_000);
  await ended;
  vi.useRealTimers();
});
