import { onScopeDispose } from "vue";

const CODE_MS = 10 * 60_000;
const CHECK_MS = 1000;

interface Watched {
  hasPaid(): Promise<boolean>;
  paid(): void;
  /** Loads a new payment code. Called when the old one has expired. */
  renew(): void;
}

/** Checks every second whether the customer has paid with the code on the screen. */
export function usePaymentWatch({ hasPaid, paid, renew }: Watched) {
  let checks: ReturnType<typeof setInterval> | undefined;
  let renewal: ReturnType<typeof setTimeout> | undefined;
  let isOver = false;

  const pause = () => clearInterval(checks);

  function end() {
    isOver = true;
    pause();
    clearTimeout(renewal);
  }
  onScopeDispose(end);

  async function check() {
    // A failed check counts as unpaid; the next one follows.
    const isPaid = await hasPaid().catch(() => false);
    if (!isPaid || isOver) return;
    end();
    paid();
  }

  /** Starts checking for the payment. Call it for each new payment code. */
  function start() {
    pause();
    clearTimeout(renewal);
    if (isOver) return;
    checks = setInterval(check, CHECK_MS);
    renewal = setTimeout(() => {
      pause();
      renew();
    }, CODE_MS);
  }

  /**
   * `start` watches the payment code on the screen. `pause` stops asking whether the customer has paid, but a new code
   * is still loaded when the old one expires, so a code that couldn't be loaded is tried again.
   */
  return { start, pause };
}
