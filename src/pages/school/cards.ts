import type { Ref } from "vue";
import type { SchoolCard } from "@/apis/catalogue";
import { goOtherPage, type NavRequest } from "@/common/utils";
import { useIsCurrentPage } from "@/kit";

type CardId = SchoolCard["id"];

/**
 * Returns functions for a list of cards. `change` updates the counts shown on a card. `open` opens the page of a card
 * and raises its read count in the list; the servers count the reading themselves.
 */
export function useCardOpening<Card extends SchoolCard>(rows: Ref<Card[]>) {
  const isCurrentPage = useIsCurrentPage();

  function change(id: CardId, counts: (card: Card) => Partial<SchoolCard>) {
    rows.value = rows.value.map((card) => (card.id === id ? { ...card, ...counts(card) } : card));
  }

  function open(id: CardId, request: NavRequest) {
    if (!isCurrentPage()) return;
    goOtherPage(request);
    // Count the reading only if the text was opened: `goOtherPage` ignores a tap right after another one.
    if (!isCurrentPage()) change(id, ({ readCount }) => ({ readCount: Number(readCount ?? 0) + 1 }));
  }
  return { change, open };
}
