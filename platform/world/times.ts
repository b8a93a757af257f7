/** "2024-05-20 09:30:00", on the clock by which the platform and its engineers live. */
export const timeText = (moment: Date) => moment.toLocaleString("sv-SE", { timeZone: "Asia/Shanghai" });
