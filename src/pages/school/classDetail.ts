// Rules for courses that must be watched in order and to the end. Positions and lengths are in seconds.

/** How far beyond the furthest position watched the engineer may go. */
const MAX_SEEK_OFFSET = 2;
/** The player reports its position several times a second, so a larger step forward is a jump. */
const JUMP_THRESHOLD = 3;
const SAVE_INTERVAL = 5;
/** Share of a film after which it counts as watched, because the closing titles can be skipped. */
const COMPLETE_RATIO = 0.95;

/** The progress that the phone stores for a course, in whole seconds. */
export interface Progress {
  /** The furthest position watched. */
  currentTime: number;
  duration: number;
  completed: boolean;
}

export interface Watching {
  maxReachedTime: number;
  lastCurrentTime: number;
  lastSavedTime: number;
  videoDuration: number;
  /** Whether the film was just moved back, so that the next reported position does not count as a jump. */
  isSeekRecovery: boolean;
  /** Whether the course is completed. The engineer may then go to any position. */
  isCompleted: boolean;
}

/** What the page has to do next: move the film back to the furthest position watched, or save the progress. */
type Step = "pullBack" | "save";
type Next = [Watching, Step?];

export const getStorageKey = (courseId: string) => `video_progress_${courseId}`;

/**
 * Starts at the saved position, or at 0 if the course is completed. A position near the end of an uncompleted course is
 * from another film, so it counts as 0 too.
 */
export function beginWatching(known: Partial<Progress> | "", videoDuration: number): Watching {
  const { currentTime = 0, completed = false } = known || {};
  const maxReachedTime = completed || currentTime >= videoDuration * COMPLETE_RATIO ? 0 : currentTime;
  return {
    maxReachedTime,
    // The last reported position. The player continues here, so its first report does not count as a jump.
    lastCurrentTime: maxReachedTime,
    lastSavedTime: 0,
    videoDuration,
    isSeekRecovery: false,
    isCompleted: completed,
  };
}

const isTooFar = ({ maxReachedTime }: Watching, place: number) => place > maxReachedTime + MAX_SEEK_OFFSET;

/** Returns the state after the engineer has moved the film to another position. */
export function afterSeek(watching: Watching, target: number): Next {
  if (watching.isCompleted) return [watching];
  if (!isTooFar(watching, target)) return [{ ...watching, lastCurrentTime: target }];
  return [{ ...watching, isSeekRecovery: true }, "pullBack"];
}

/** Returns the state after the player has reported its position. */
export function afterTime(watching: Watching, place: number, length: number): Next {
  if (watching.isCompleted || !(length > 0)) return [watching];
  const now = { ...watching, videoDuration: length, lastCurrentTime: place, isSeekRecovery: false };
  if (watching.isSeekRecovery) return [now];
  // Count only what was played: otherwise many short drags would skip the whole film.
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
