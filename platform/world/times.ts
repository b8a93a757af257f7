const clock = new Intl.DateTimeFormat("sv-SE", {
  timeZone: "Asia/Shanghai",
  dateStyle: "short",
  timeStyle: "medium",
});

/** "2024-05-20 09:30:00", on the clock by which the platform and its engineers live. */
export const timeText = (moment: Date) => clock.format(moment);

/** "2024-05-20" on that clock. */
export const dayText = (moment: Date) => timeText(moment).slice(0, 10);

/** The moment when it shows this day and time. */
export const momentOf = (day: string, time = "00:00") => new Date(`${day}T${time}:00+08:00`);

export const minutesAfter = (moment: Date, minutes: number) => new Date(moment.getTime() + minutes * 60_000);

export const daysAfter = (day: string, days: number) => dayText(minutesAfter(momentOf(day), days * 24 * 60));

/** None once it has passed, or where there is no such moment. */
export const secondsUntil = (moment: Date | undefined, now: Date) =>
  Math.max(0, Math.round(((moment?.getTime() ?? 0) - now.getTime()) / 1000));
