import { useRef } from 'react';
import { useFirstHint } from '#design/layer/useFirstHint.ts';
import type { BookmarkToggleProps } from '#features/content/BookmarkToggle.tsx';
import { BookmarkToggle } from '#features/content/BookmarkToggle.tsx';
import { detailsTexts } from '#l10n/details.ts';

const titles = { workout: detailsTexts.saveThisWorkout, program: detailsTexts.saveThisProgram };

interface BookmarkWithHintProps extends BookmarkToggleProps {
  readonly type: 'workout' | 'program';
  /**
   * True if the page was opened by a link from outside the app. Then a hint suggests saving the
   * content, to find it again.
   */
  readonly isLinked: boolean;
}

export function BookmarkWithHint({ isLinked, ...bookmark }: BookmarkWithHintProps) {
  const element = useRef<HTMLSpanElement>(null);
  const hint = {
    title: titles[bookmark.type],
    text: detailsTexts.waitingOnHomeScreen,
    maxWidthPercent: 80,
  };
  useFirstHint(element, isLinked ? hint : undefined);
  return (
    <span ref={element}>
      <BookmarkToggle {...bookmark} />
    </span>
  );
}
