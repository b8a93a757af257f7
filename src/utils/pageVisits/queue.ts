import { $apis } from "@/apis";
import { $store } from "@/store";
import { COLLECTOR_FAILURE_BREAKER, MAX_QUEUE_SIZE } from "../requestAnalytics/queue";
import type { PageNames, Source } from "./page";
import { currentSession, nextSequenceNo, sessionMetrics } from "./session";

export const APP_NAME = "tvdapp_cli";
const DEFAULT_FLUSH_INTERVAL = 6000;

/** An event to record: a stay on a page, a jump to another one, or the app moving to the background. */
interface VisitEvent {
  eventType: "page_stay" | "page_jump" | "app_background";
  page: Source;
  from: PageNames;
  target: PageNames;
  targetVisitId?: string;
  paramsJson?: string;
  stayDurationMs?: number;
  /** When the event happened, in milliseconds. The default is the current time. */
  createdAt?: number;
  flushReason: string;
}

type QueuedEvent = Record<string, unknown> & { flushReason: string };

let queue: QueuedEvent[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;
let isFlushing = false;
/**
 * Number of batches in a row that could not be sent. After several of them nothing is sent until `resumeQueue`: while
 * the collector fails, repeats would only use up the engineer's mobile data.
 */
let failures = 0;
/** Increases whenever the queue is dropped, so that a batch that fails later is not put back. */
let generation = 0;

export function queueEvent(event: VisitEvent, sendAtOnce = false) {
  const { page, from, target, flushReason } = event;
  queue.push({
    appName: APP_NAME,
    platform: $store.state.platformType || "app",
    sessionId: currentSession().id,
    sequenceNo: nextSequenceNo(),
    createdAt: new Date(event.createdAt ?? Date.now()).toISOString(),
    eventType: event.eventType,
    visitId: page.visitId,
    targetVisitId: event.targetVisitId ?? "",
    pageKey: page.pageKey,
    pageName: page.pageName,
    pagePath: page.pagePath,
    pageUrl: page.pageUrl,
    fromPageKey: from.pageKey,
    fromPageName: from.pageName,
    fromPagePath: from.pagePath,
    fromPageUrl: from.pageUrl,
    targetPageKey: target.pageKey,
    targetPageName: target.pageName,
    targetPagePath: target.pagePath,
    targetPageUrl: target.pageUrl,
    paramsJson: event.paramsJson ?? "{}",
    stayDurationMs: event.stayDurationMs ?? 0,
    flushReason,
    ...sessionMetrics(),
  });
  queue = queue.slice(-MAX_QUEUE_SIZE);
  if (sendAtOnce) void flushQueue(flushReason);
  else startTimer();
}

export function dropQueue() {
  generation += 1;
  queue = [];
  failures = 0;
  stopTimer();
}

/** Lets the queue try the collector again when the app returns to the front. */
export const resumeQueue = () => void (failures = 0);

function startTimer() {
  timer ??= setTimeout(() => void flushQueue("interval"), DEFAULT_FLUSH_INTERVAL);
}

function stopTimer() {
  clearTimeout(timer);
  timer = undefined;
}

/** Sends all queued events, but only while an engineer is signed in. Never rejects. */
export async function flushQueue(reason: string): Promise<void> {
  stopTimer();
  if (!queue.length || !$store.state.token || isFlushing || failures >= COLLECTOR_FAILURE_BREAKER) return;
  isFlushing = true;
  const startedIn = generation;
  const batch = queue;
  queue = [];
  try {
    const events = batch.map((event) => ({ ...event, flushReason: event.flushReason || reason }));
    await $apis.pageAnalyticsBatchForAppnewApi({
      flushIntervalMs: DEFAULT_FLUSH_INTERVAL,
      events: JSON.stringify(events),
    });
    failures = 0;
  } catch {
    if (startedIn === generation) {
      failures += 1;
      queue = [...batch, ...queue].slice(-MAX_QUEUE_SIZE);
    }
  }
  isFlushing = false;
  if (queue.length) startTimer();
}
