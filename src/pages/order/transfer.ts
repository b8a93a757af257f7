import { onScopeDispose } from "vue";

const CODE_MS = 10 * 60_000;
const CHECK_MS = 1000;

interface Watched {
  hasPaid(): Promise<boolean>;
  paid(): void;
  /** The code has grown too old. */
  renew(): void;
}

/** Watches for the payment by a code that the customer scans. */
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
    // The next one asks again.
    const isPaid = await hasPaid().catch(() => false);
    if (!isPaid || isOver) return;
    end();
    paid();
  }

  /** Begins anew with each code. */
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

  /** A pause stops only the checks: should the next code fail to come, the renewal still tries again. */
  return { start, pause };
}
