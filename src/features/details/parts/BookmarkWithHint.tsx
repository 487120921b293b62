import { useRef } from 'react';
import { useFirstHint } from '#design/layer/useFirstHint.ts';
import { BookmarkToggle } from '#features/content/BookmarkToggle.tsx';
import { detailsTexts } from '#l10n/details.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';

const titles = { workout: detailsTexts.saveThisWorkout, program: detailsTexts.saveThisProgram };

interface BookmarkWithHintProps {
  readonly contentId: string;
  readonly type: 'workout' | 'program';
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
  /**
   * True if the page was opened by a link from outside the app. Then a hint suggests saving the
   * content, to find it again.
   */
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
