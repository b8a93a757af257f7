/** How a course that has to be studied is watched: in order, and to its end. Places and lengths are in seconds. */

/** How far beyond the furthest place watched he may be before it counts as skipping. */
const MAX_SEEK_OFFSET = 2;
/** The film tells its place several times a second; a larger step forward than this is a jump. */
const JUMP_THRESHOLD = 3;
const SAVE_INTERVAL = 5;
/** Nobody has to watch the closing titles before he may look things up in the film. */
const COMPLETE_RATIO = 0.95;

/** What the phone keeps of a course, in whole seconds. */
export interface Progress {
  /** The furthest place watched. */
  currentTime: number;
  duration: number;
  completed: boolean;
}

export interface Watching {
  maxReachedTime: number;
  lastCurrentTime: number;
  lastSavedTime: number;
  videoDuration: number;
  /** He has just been put back, so the next place told is no jump. */
  isSeekRecovery: boolean;
  /** From now on he may go wherever he likes. */
  isCompleted: boolean;
}

/** What the page has to do about it. */
type Step = "pullBack" | "save";
type Next = [Watching, Step?];

export const getStorageKey = (courseId: string) => `video_progress_${courseId}`;

/** A place at which the film would have been completed was reached in another film. */
export function beginWatching(known: Partial<Progress> | "", videoDuration: number): Watching {
  const { currentTime = 0, completed = false } = known || {};
  const maxReachedTime = completed || currentTime >= videoDuration * COMPLETE_RATIO ? 0 : currentTime;
  return {
    maxReachedTime,
    // The player continues there.
    lastCurrentTime: maxReachedTime,
    lastSavedTime: 0,
    videoDuration,
    isSeekRecovery: false,
    isCompleted: completed,
  };
}

const isTooFar = ({ maxReachedTime }: Watching, place: number) => place > maxReachedTime + MAX_SEEK_OFFSET;

export function afterSeek(watching: Watching, target: number): Next {
  if (watching.isCompleted) return [watching];
  if (!isTooFar(watching, target)) return [{ ...watching, lastCurrentTime: target }];
  return [{ ...watching, isSeekRecovery: true }, "pullBack"];
}

export function afterTime(watching: Watching, place: number, length: number): Next {
  if (watching.isCompleted || !(length > 0)) return [watching];
  const now = { ...watching, videoDuration: length, lastCurrentTime: place, isSeekRecovery: false };
  if (watching.isSeekRecovery) return [now];
  // Only what was played counts: otherwise many short drags would skip the whole film.
  const played = place - watching.lastCurrentTime;
  if (played > 0 && played <= JUMP_THRESHOLD) {
    now.maxReachedTime = Math.max(now.maxReachedTime, Math.min(place, now.maxReachedTime + played));
  }
  if (isTooFar(now, place)) return [{ ...now, isSeekRecovery: true }, "pullBack"];
  if (place / length >= COMPLETE_RATIO) return [{ ...now, isCompleted: true }, "save"];
  if (place - watching.lastSavedTime < SAVE_INTERVAL) return [now];
  return [{ ...now, lastSavedTime: place }, "save"];
}

export function progressOf({ maxReachedTime, videoDuration, isCompleted }: Watching): Progress {
  const duration = Math.floor(videoDuration);
  return {
    currentTime: isCompleted ? duration : Math.floor(maxReachedTime),
    duration,
    completed: isCompleted,
  };
}
