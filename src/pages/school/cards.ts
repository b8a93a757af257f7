import type { Ref } from "vue";
import type { SchoolCard } from "@/apis/catalogue";
import { goOtherPage, type NavRequest } from "@/common/utils";
import { useIsCurrentPage } from "@/kit";

type CardId = SchoolCard["id"];

/** Opens the text behind a card and counts the reading at once; the servers count it when the text is shown. */
export function useCardOpening<Card extends SchoolCard>(rows: Ref<Card[]>) {
  const isOnTop = useIsCurrentPage();

  function change(id: CardId, counts: (card: Card) => Partial<SchoolCard>) {
    rows.value = rows.value.map((card) => (card.id === id ? { ...card, ...counts(card) } : card));
  }

  function open(id: CardId, request: NavRequest) {
    if (!isOnTop()) return;
    goOtherPage(request);
    // A tap right after another one opens nothing.
    if (!isOnTop()) change(id, ({ readCount }) => ({ readCount: Number(readCount ?? 0) + 1 }));
  }
  return { change, open };
}
