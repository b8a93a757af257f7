import { create } from "qrcode";
import { $mAssetsPath } from "@/config/assets.config";
import { downloadFile } from "@/kit";

/** Content of the picture that engineers can share of a finished order. */
interface FinishedWork {
  engineer: string;
  /** Address of a photo of the work. Without one, the symbol in the background picture is shown. */
  photo?: string;
  figures: { value: string; unit: string }[];
  /** Address of the invitation page, which the QR code contains. */
  invitation: string;
}

/** Size of the drawn picture in px. Like the positions below, it matches the background picture `finishedWorkPng`. */
const SIZE = { width: 1080, height: 1640 };
const PHOTO = { x: 80, y: 350, width: 920, height: 600 };
const CODE = { right: 1020, top: 1360, side: 256 };
const FONT = "'PingFang SC','Noto Sans SC','Noto Sans CJK SC','Microsoft YaHei',sans-serif";
const LONGEST_WAIT = 10_000;

async function load(address: string): Promise<HTMLImageElement> {
  const picture = new Image();
  picture.src = address;
  await picture.decode();
  return picture;
}

/** Downloads the photo, because a canvas with a picture from another host cannot be saved. */
async function loadPhoto(address: string) {
  const { statusCode, tempFilePath } = await downloadFile({ url: address, timeout: LONGEST_WAIT });
  if (statusCode === 200) return load(tempFilePath);
}

/** Draws the photo so that it fills its frame. What doesn't fit is cut off evenly. */
function drawPhoto(pen: CanvasRenderingContext2D, photo: HTMLImageElement) {
  const { x, y, width, height } = PHOTO;
  const scale = Math.max(width / photo.naturalWidth, height / photo.naturalHeight);
  const [w, h] = [width / scale, height / scale];
  pen.drawImage(
    photo,
    (photo.naturalWidth - w) / 2,
    (photo.naturalHeight - h) / 2,
    w,
    h,
    x,
    y,
    width,
    height,
  );
}

/** Draws a number and its unit, centred together. */
function drawFigure(pen: CanvasRenderingContext2D, value: string, unit: string, middle: number) {
  const big = `700 80px ${FONT}`;
  const small = `400 32px ${FONT}`;
  pen.textAlign = "left";
  pen.font = small;
  const unitWidth = pen.measureText(unit).width + 8;
  pen.font = big;
  const left = middle - (pen.measureText(value).width + unitWidth) / 2;
  pen.fillStyle = "#4666fd";
  pen.fillText(value, left, 1252);
  const right = left + pen.measureText(value).width + 8;
  pen.font = small;
  pen.fillText(unit, right, 1252);
}

function drawCode(pen: CanvasRenderingContext2D, address: string) {
  const { size, data } = create(address, { errorCorrectionLevel: "M" }).modules;
  const dot = Math.floor(CODE.side / size);
  const left = CODE.right - size * dot;
  pen.fillStyle = "#303133";
  data.forEach((isDark, index) => {
    if (isDark)
      pen.fillRect(left + (index % size) * dot, CODE.top + Math.floor(index / size) * dot, dot, dot);
  });
}

export async function drawFinishedWork(canvas: HTMLCanvasElement, work: FinishedWork): Promise<Blob> {
  const pen = canvas.getContext("2d");
  if (!pen) throw new Error("the canvas cannot be drawn on");
  const [ground, photo] = await Promise.all([
    load($mAssetsPath.finishedWorkPng),
    work.photo ? loadPhoto(work.photo).catch(() => undefined) : undefined,
  ]);
  Object.assign(canvas, SIZE);
  pen.drawImage(ground, 0, 0, SIZE.width, SIZE.height);
  if (photo) drawPhoto(pen, photo);

  pen.fillStyle = "#fff";
  pen.textAlign = "center";
  pen.font = `600 52px ${FONT}`;
  pen.fillText(work.engineer, SIZE.width / 2, 1046, 960);
  work.figures.forEach(({ value, unit }, index) => drawFigure(pen, value, unit, 220 + index * 320));
  drawCode(pen, work.invitation);

  return new Promise((resolve, reject) => {
    const done = (picture: Blob | null) =>
      picture ? resolve(picture) : reject(new Error("no picture came"));
    canvas.toBlob(done, "image/jpeg", 0.9);
  });
}
