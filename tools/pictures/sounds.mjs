// Writes the two notification sounds as MP3, played by a synthetic bell: node tools/pictures/sounds.mjs
import fs from "node:fs";
import { createRequire } from "node:module";
import { fileURLToPath } from "node:url";

const { createMp3Encoder } = createRequire(import.meta.url)("wasm-media-encoders");
const sampleRate = 44100;

/** Notes as [start in seconds, pitch in semitones from A4, loudness]. */
const melodies = {
  // The engineer was assigned an order: four notes like a door bell.
  "dispatch_order.mp3": [
    [0, 7, 1],
    [0.2, 3, 0.9],
    [0.46, 10, 1],
    [0.6, 15, 0.8],
  ],
  // There is a new order to bid on: four quick rising notes.
  "offer_coming.mp3": [
    [0, 3, 0.8],
    [0.13, 7, 0.9],
    [0.26, 10, 1],
    [0.42, 15, 0.9],
  ],
};

/** The bell's tones: [factor of the pitch, loudness, speed of fading]. */
const overtones = [
  [1, 1, 4.5],
  [2, 0.45, 6],
  [3.01, 0.22, 9],
  [5.4, 0.12, 16],
];

function play(notes) {
  const samples = new Float32Array(Math.round(sampleRate * 1.6));
  for (const [start, pitch, loudness] of notes) {
    const hertz = 440 * 2 ** (pitch / 12);
    for (let i = Math.round(start * sampleRate); i < samples.length; i++) {
      const t = i / sampleRate - start;
      const attack = Math.min(1, t / 0.004);
      for (const [times, share, fade] of overtones) {
        samples[i] +=
          loudness * attack * share * Math.exp(-fade * t) * Math.sin(2 * Math.PI * hertz * times * t);
      }
    }
  }
  const peak = samples.reduce((max, value) => Math.max(max, Math.abs(value)), 0);
  const tail = sampleRate * 0.15;
  return samples.map((value, i) => (value / peak) * 0.9 * Math.min(1, (samples.length - i) / tail));
}

const folder = fileURLToPath(new URL("../../static/sound/", import.meta.url));
fs.mkdirSync(folder, { recursive: true });
for (const [file, notes] of Object.entries(melodies)) {
  const encoder = await createMp3Encoder();
  encoder.configure({ sampleRate, channels: 1, bitrate: 96 });
  const parts = [Buffer.from(encoder.encode([play(notes)])), Buffer.from(encoder.finalize())];
  fs.writeFileSync(folder + file, Buffer.concat(parts));
  console.log(file, `${Math.round(parts.reduce((sum, part) => sum + part.length, 0) / 1024)} kB`);
}
