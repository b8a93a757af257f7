import type { ApiResponse } from "@/apis/types";
import { $mConfig } from "@/config/index.config";
import { request } from "@/kit";
import { $store } from "@/store";

const COLLECTOR_PATH = "/goApi/v1/point/pageRequestAnalyticsBatchForAppnew";
const COLLECTOR_TIMEOUT_MS = 10_000;
const FLUSH_INTERVAL_MS = 3000;
export const MAX_QUEUE_SIZE = 100;
const MAX_BATCH_SIZE = 10;
const MAX_RETRY_COUNT = 3;
/** Number of failures in a row after which nothing is sent until the app returns to the front. */
export const COLLECTOR_FAILURE_BREAKER = 3;

type QueuedRecord = Record<string, unknown> & { businessSuccess: boolean };

let enabled = false;
let generation = 0;
let queue: QueuedRecord[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;
let isFlushing = false;
/** How often the last failed batch has been sent again. */
let retryCount = 0;
let collectorFailureCount = 0;
/**
 * True after several failures in a row. Nothing is sent then: a broken collector must not take connections from the
 * engineer's own requests.
 */
let collectorCircuitOpen = false;

export const isRequestAnalyticsEnabled = () => enabled;

/** Increases whenever the analytics are turned off. Requests that began before that are no longer recorded. */
export const requestAnalyticsGeneration = () => generation;

export function setPageRequestAnalyticsEnabled(value: unknown) {
  const next = String(value ?? "").trim() === "1";
  if (enabled && !next) generation += 1;
  enabled = next;
  if (!enabled) reset();
}

function reset() {
  queue = [];
  retryCount = 0;
  collectorFailureCount = 0;
  collectorCircuitOpen = false;
  stopTimer();
}

/** Lets the queue try the collector again when the app returns to the front. */
export function resumePageRequestAnalytics() {
  collectorCircuitOpen = false;
  collectorFailureCount = 0;
}

export function queueRecord(record: QueuedRecord, sendAtOnce: boolean) {
  if (!enabled) return;
  queue.push(record);
  if (queue.length > MAX_QUEUE_SIZE) {
    // Drop a success first: failures are more useful.
    const oldestSuccess = queue.findIndex(({ businessSuccess }) => businessSuccess);
    queue.splice(Math.max(oldestSuccess, 0), 1);
  }
  if (sendAtOnce || queue.length >= MAX_BATCH_SIZE) void flush();
  else startTimer(FLUSH_INTERVAL_MS);
}

function startTimer(delay: number) {
  if (!enabled || timer || collectorCircuitOpen) return;
  timer = setTimeout(() => {
    timer = undefined;
    void flush();
  }, delay);
}

function stopTimer() {
  clearTimeout(timer);
  timer = undefined;
}

async function flush() {
  if (!enabled || !queue.length || !$store.state.token || isFlushing || collectorCircuitOpen) return;
  stopTimer();
  isFlushing = true;
  const startedIn = generation;
  const batch = queue.splice(0, MAX_BATCH_SIZE);
  const taken = await post(batch);
  isFlushing = false;
  if (queue.length) startTimer(FLUSH_INTERVAL_MS);
  if (taken) {
    retryCount = 0;
    collectorFailureCount = 0;
  } else {
    handleFailure(batch, startedIn);
  }
}

function handleFailure(batch: QueuedRecord[], startedIn: number) {
  collectorFailureCount += 1;
  if (collectorFailureCount >= COLLECTOR_FAILURE_BREAKER) {
    collectorCircuitOpen = true;
    retryCount = 0;
    queue = [];
    stopTimer();
    return;
  }
  if (!enabled || startedIn !== generation) return;
  if (retryCount >= MAX_RETRY_COUNT) {
    retryCount = 0;
    return;
  }
  retryCount += 1;
  queue = [...batch, ...queue].slice(0, MAX_QUEUE_SIZE);
  startTimer(FLUSH_INTERVAL_MS * 2 ** retryCount);
}

/** Sends a batch. Does not use the request pipeline, which would record this request too. */
async function post(events: QueuedRecord[]): Promise<boolean> {
  const { platformType, token } = $store.state;
  try {
    const answer = await request<ApiResponse>({
      url: $mConfig.baseAppUrl + COLLECTOR_PATH,
      method: "POST",
      data: { events },
      timeout: COLLECTOR_TIMEOUT_MS,
      header: {
        "Content-Type": "application/json;charset=utf-8",
        clientFrom: platformType || "app",
        qlvnAppToken: token || "",
      },
    });
    return answer.statusCode === 200 && answer.data?.success === true;
  } catch {
    return false;
  }
}
