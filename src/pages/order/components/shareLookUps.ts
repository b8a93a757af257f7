/**
 * Wraps `lookUp`: a second call for the same serial number waits for the running one, and another number is looked up at
 * once.
 */
export function shareLookUps<Found>(lookUp: (serial: string) => Promise<Found>) {
  const running = new Map<string, Promise<Found>>();
  return (serial: string): Promise<Found> => {
    const present = running.get(serial) ?? lookUp(serial).finally(() => running.delete(serial));
    running.set(serial, present);
    return present;
  };
}
