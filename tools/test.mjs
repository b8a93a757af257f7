// Sets up what the tests need, runs them all and counts them in the last line.
import { spawn } from "node:child_process";
import { mkdtempSync, readFileSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { prepare, root } from "./setup.mjs";

prepare();
const { findChromium, installChromium } = await import("./chromium.mjs");

const reports = mkdtempSync(join(tmpdir(), "test-reports-"));
const total = { passed: 0, failed: 0 };

/** Runs a tool of the project; resolves with whether it succeeded and what it printed. */
function run(name, args, { env, show = false } = {}) {
  return new Promise((resolve) => {
    let printed = "";
    const child = spawn("npx", ["--no-install", ...args], {
      cwd: root,
      env: { ...process.env, FORCE_COLOR: "0", ...env },
    });
    for (const stream of [child.stdout, child.stderr])
      stream.on("data", (text) => {
        printed += text;
        if (show) process.stdout.write(text);
      });
    child.on("close", (code) => {
      console.log(`${code === 0 ? "ok    " : "FAILED"} ${name}`);
      if (code !== 0 && !show) console.log(printed);
      resolve({ ok: code === 0, printed });
    });
  });
}

function count({ passed, failed }, { ok }) {
  total.passed += passed;
  // A tool that ends badly without a failed test has failed all the same.
  total.failed += failed || (ok ? 0 : 1);
}

const readReport = (name) => {
  try {
    return JSON.parse(readFileSync(join(reports, name), "utf8"));
  } catch {
    return undefined;
  }
};

async function check(name, args) {
  const outcome = await run(name, args);
  count({ passed: outcome.ok ? 1 : 0, failed: 0 }, outcome);
}

async function unitTests() {
  const file = join(reports, "unit.json");
  const outcome = await run("unit tests", [
    "vitest",
    "run",
    "--reporter=default",
    "--reporter=json",
    `--outputFile=${file}`,
  ]);
  const report = readReport("unit.json");
  count({ passed: report?.numPassedTests ?? 0, failed: report?.numFailedTests ?? 0 }, outcome);
}

async function journeys() {
  if (!findChromium() && !installChromium()) {
    console.log("FAILED journeys: there is no Chromium. Install one, or name it in CHROMIUM_PATH.");
    total.failed += 1;
    return;
  }
  const outcome = await run("journeys", ["tsx", "tools/journeys.ts"], {
    env: { JOURNEY_REPORT: join(reports, "journeys.json") },
    show: true,
  });
  const stats = readReport("journeys.json")?.stats;
  count({ passed: (stats?.expected ?? 0) + (stats?.flaky ?? 0), failed: stats?.unexpected ?? 0 }, outcome);
}

await Promise.all([
  check("types", ["vue-tsc", "--noEmit"]),
  check("format", ["prettier", "--check", "--log-level=warn", "."]),
  check("lint", ["eslint", ".", "--max-warnings=0"]),
  unitTests(),
]);
const built = await run("build", ["vite", "build"]);
if (built.ok) await journeys();
else total.failed += 1;

rmSync(reports, { recursive: true, force: true });
console.log(`${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed > 0 || total.passed === 0 ? 1 : 0;
