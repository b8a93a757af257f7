// Uploading, opening and deleting files.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { refuse } from "../refusal";
import { files, issuePolicy, VIDEO_COVER_QUERY } from "../world/storage";

export default [
  answer(catalogue.uploadOss, ({ world, origin, body }) => ({
    ...issuePolicy(world, origin, body.subDir),
    // With a callback, the storage service answers an upload with the file's address.
    callback: "stand-in",
  })),
  answer(catalogue.uploadGoOssPolicyApi, ({ world, origin, body }) =>
    issuePolicy(world, origin, body.subDir),
  ),

  answer(catalogue.getOssObjectApi, ({ world, body, fileAddress }) => {
    if (!files(world).has(body.object)) refuse("文件不存在");
    return { url: fileAddress(body.object) };
  }),
  answer(catalogue.delOssObjectApi, ({ world, body }) => {
    files(world).delete(body.object);
  }),
  answer(catalogue.getVideoCoverApi, ({ world, body, fileAddress }) => {
    if (!files(world).has(body.object)) refuse("视频不存在");
    return `${fileAddress(body.object)}?${VIDEO_COVER_QUERY}`;
  }),
];
