const clock = new Intl.DateTimeFormat("sv-SE", {
  timeZone: "Asia/Shanghai",
  dateStyle: "short",
  timeStyle: "medium",
});

/** Returns Beijing time, such as "2024-05-20 09:30:00". */
export const timeText = (moment: Date) => clock.format(moment);

/** Returns the day in Beijing, such as "2024-05-20". */
export const dayText = (moment: Date) => timeText(moment).slice(0, 10);

/** Returns the moment at which it is this day and time in Beijing. */
export const momentOf = (day: string, time = "00:00") => new Date(`${day}T${time}:00+08:00`);

export const minutesAfter = (moment: Date, minutes: number) => new Date(moment.getTime() + minutes * 60_000);

export const daysAfter = (day: string, days: number) => dayText(minutesAfter(momentOf(day), days * 24 * 60));

/** Returns the seconds left until `moment`; 0 if it has passed or is undefined. */
export const secondsUntil = (moment: Date | undefined, now: Date) =>
  Math.max(0, Math.round(((moment?.getTime() ?? 0) - now.getTime()) / 1000));
