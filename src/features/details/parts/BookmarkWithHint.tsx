import { useRef } from 'react';
import { useFirstHint } from '#design/layer/useFirstHint.ts';
import type { BookmarkToggleProps } from '#features/content/BookmarkToggle.tsx';
import { BookmarkToggle } from '#features/content/BookmarkToggle.tsx';
import { detailsTexts } from '#l10n/details.ts';

const titles = { workout: detailsTexts.saveThisWorkout, program: detailsTexts.saveThisProgram };

interface BookmarkWithHintProps extends BookmarkToggleProps {
  readonly type: 'workout' | 'program';
  /** Who came by a link doesn't find the way back to it so easily. */
  readonly isLinked: boolean;
}

export function BookmarkWithHint({ isLinked, ...bookmark }: BookmarkWithHintProps) {
  const place = useRef<HTMLSpanElement>(null);
  const hint = {
    title: titles[bookmark.type],
    text: detailsTexts.waitingOnHomeScreen,
    maxWidthPercent: 80,
  };
  useFirstHint(place, isLinked ? hint : undefined);
  return (
    <span ref={place}>
      <BookmarkToggle {...bookmark} />
    </span>
  );
}
