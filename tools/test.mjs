// Runs all tests and checks, and prints their number in the last line.
// `npm test -- hall` runs only the tests with that word in their title or file name.
import { spawn } from "node:child_process";
import { mkdtempSync, readFileSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { prepare, root } from "./setup.mjs";

prepare();
const { findChromium, installChromium } = await import("./chromium.mjs");
const { wordPattern } = await import("./wordPattern.mjs");

const word = process.argv.slice(2).join(" ");
const reports = mkdtempSync(join(tmpdir(), "test-reports-"));
const total = { passed: 0, failed: 0 };

/** Runs a tool of the project. Resolves with its output and whether it succeeded. */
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
  // If the tool itself fails without a failed test, count one failure.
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

/** Runs the unit tests and returns their number. */
async function unitTests() {
  const outcome = await run("unit tests", ["tsx", "tools/unitTests.ts", ...(word ? [word] : [])], {
    env: { UNIT_REPORT: join(reports, "unit.json") },
  });
  const { numPassedTests: passed = 0, numFailedTests: failed = 0 } = readReport("unit.json") ?? {};
  count({ passed, failed }, outcome);
  return passed + failed;
}

/** Returns the journeys that passed only when retried. */
const flakyJourneys = ({ suites = [], specs = [] }) => [
  ...specs
    .filter(({ tests }) => tests.some(({ status }) => status === "flaky"))
    .map(({ file, title }) => `${file}: ${title}`),
  ...suites.flatMap(flakyJourneys),
];

/** Runs the browser tests and returns their number. */
async function journeys() {
  if (!findChromium() && !installChromium()) {
    console.log("FAILED journeys: Chromium was not found. Install it, or set CHROMIUM_PATH to its path.");
    total.failed += 1;
    return 0;
  }
  const about = word ? [`--grep=${wordPattern(word)}`, "--pass-with-no-tests"] : [];
  const outcome = await run("journeys", ["tsx", "tools/journeys.ts", ...about], {
    env: { JOURNEY_REPORT: join(reports, "journeys.json") },
    show: true,
  });
  const report = readReport("journeys.json") ?? {};
  for (const title of flakyJourneys(report)) console.log(`flaky  ${title}`);
  const { expected = 0, flaky = 0, unexpected: failed = 0 } = report.stats ?? {};
  const passed = expected + flaky;
  count({ passed, failed }, outcome);
  return passed + failed;
}

const [built, units] = await Promise.all([
  run("build", ["vite", "build"]),
  unitTests(),
  check("types", ["vue-tsc", "--noEmit"]),
  check("lint", ["eslint", ".", "--max-warnings=0"]),
  word || check("format", ["prettier", "--check", "--cache", "--log-level=warn", "."]),
]);
const walked = built.ok ? await journeys() : 0;
if (!built.ok) total.failed += 1;
if (word && built.ok && units + walked === 0) {
  console.log(`FAILED: no test has "${word}" in its title or file name. Try another word.`);
  total.failed += 1;
}

rmSync(reports, { recursive: true, force: true });
console.log(`${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed > 0 || total.passed === 0 ? 1 : 0;
