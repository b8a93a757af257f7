import { analyticsId } from "../analyticsId";

interface Session {
  id: string;
  startAt: number;
  sequenceNo: number;
  sequenceTick: number;
  /** How long the app was in the background during this session, without the present period. */
  backgroundDurationMs: number;
  backgroundCount: number;
  /** When the app moved to the background, in milliseconds; 0 while it is in the foreground. */
  backgroundStartAt: number;
}

let session: Session | undefined;

/** Returns the session, which lasts as long as the analytics are on, also in the background. */
export function currentSession(): Session {
  session ??= {
    id: analyticsId("session"),
    startAt: Date.now(),
    sequenceNo: 0,
    sequenceTick: 0,
    backgroundDurationMs: 0,
    backgroundCount: 0,
    backgroundStartAt: 0,
  };
  return session;
}

export function endSession() {
  session = undefined;
}

export const isInBackground = () => currentSession().backgroundStartAt > 0;

export function enterBackground() {
  const now = currentSession();
  now.backgroundStartAt = Date.now();
  now.backgroundCount += 1;
}

export function leaveBackground() {
  const now = currentSession();
  now.backgroundDurationMs += Math.max(Date.now() - now.backgroundStartAt, 0);
  now.backgroundStartAt = 0;
}

/** Returns a number that always rises, even within a millisecond, and looks like a time in microseconds. */
export function nextSequenceNo(): number {
  const now = currentSession();
  now.sequenceTick = (now.sequenceTick + 1) % 1000;
  now.sequenceNo = Math.max(now.sequenceNo + 1, Date.now() * 1000 + now.sequenceTick);
  return now.sequenceNo;
}

export function sessionMetrics() {
  const { startAt, backgroundDurationMs: finished, backgroundStartAt, backgroundCount } = currentSession();
  const projectDurationMs = Math.max(Date.now() - startAt, 0);
  const backgroundDurationMs = finished + (backgroundStartAt ? Date.now() - backgroundStartAt : 0);
  return {
    projectDurationMs,
    foregroundDurationMs: Math.max(projectDurationMs - backgroundDurationMs, 0),
    backgroundDurationMs,
    backgroundCount,
  };
}
