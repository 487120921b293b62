/*
 * Shows promoted programs as pages in a scrollable row, with a progress bar for each page. No
 * timer is involved: when the animation of a bar ends, the row scrolls to the next page, and the
 * scroll events then update `current`, which moves the highlight to the next bar. A swipe to
 * another page or keyboard focus on a program halts this, until the page's visibility or the
 * programs change.
 */
import type { CSSProperties } from 'react';
import { useRef, useState } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { useOnChange } from '#design/hooks/useEffectWhen.ts';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { useDominantColor } from '#design/images/palette/dominantColor.ts';
import { scrollToPage, visiblePageIndex } from '#design/measure/visiblePage.ts';
import { scrollBehavior } from '#design/motion/reducedMotion.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import { workoutFactsLine } from '#l10n/workoutFacts.ts';
import type { Program } from '#models/catalogue/program.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { usePageVisible } from '#navigation/pageContext.ts';
import { useFromStore } from '#store/appStore.ts';
import css from './PromotedPrograms.module.css';

interface PromotionProps {
  readonly program: Program;
  readonly breadcrumbs: EventBreadcrumbs;
  /** Called when the program gets the keyboard focus. */
  readonly onReached: () => void;
}

/** A promoted program. The background has the dominant color of its image. */
function Promotion({ program, breadcrumbs, onReached }: PromotionProps) {
  const { id: programId, name, assetId, promotion } = program;
  // Undefined while no color is known. The picture waits for it, so that it doesn't appear before
  // its matching background.
  const color = useDominantColor(assetId);
  const open = () =>
    goTo('programDetails', {
      programId,
      fromWhere: 'Promoted Content',
      fullScreenDialog: true,
      extra: { breadcrumbs },
    });
  // A tap can focus the button too. The test for `:focus-visible` leaves such focus out, so that
  // only focus the browser would indicate halts the carousel.
  return (
    <Tappable
      label={name}
      className={css.program}
      style={{ '--picture': color } as CSSProperties}
      onTap={open}
      onFocus={({ target }) => target.matches(':focus-visible') && onReached()}
    >
      {color !== undefined && (
        <span className={css.picture}>
          <AssetImage assetId={assetId} />
        </span>
      )}
      <span className={css.text}>
        {promotion?.publishState === 'draft' && (
          <TagChip text={browseTexts.draftPromotion} className={css.draft} />
        )}
        <span className={css.name}>{name}</span>
        {promotion && <span className={css.description}>{promotion.description}</span>}
        <span className={css.facts}>{workoutFactsLine(program)}</span>
      </span>
    </Tappable>
  );
}

/**
 * A shared constant, because a new empty array for each read would look like a change of the
 * programs to `useOnChange`.
 */
const none: readonly Program[] = [];

/** A carousel of promoted programs. It advances automatically until the member swipes. */
export function PromotedPrograms() {
  const programs = useFromStore(({ promotedPrograms = none }) => promotedPrograms);
  const isVisible = usePageVisible();
  const pages = useRef<HTMLUListElement>(null);
  const [current, show] = useState(0);
  const [isHalted, setHalted] = useState(false);
  /** True if the member is scrolling, and not the carousel itself. */
  const isByHand = useRef(false);
  // The mark is cleared before scrolling, since the scroll events that follow come from the
  // carousel and must not halt it. Without programs there is no list element, and nothing scrolls.
  const passTo = (page: number) => {
    isByHand.current = false;
    if (pages.current) scrollToPage(pages.current, page, scrollBehavior());
  };
  // Leaving the page also triggers this, but the animation is paused then, so the carousel goes on
  // when the member returns.
  useOnChange(isVisible, () => setHalted(false));
  // The old position may not exist among the new programs, so the carousel starts over at the
  // first page.
  useOnChange(programs, () => {
    setHalted(false);
    passTo(0);
  });
  // This has to follow the hooks above, because React needs the same hooks in the same order in
  // each render.
  if (programs.length === 0) return undefined;

  // Touching the row or turning the wheel only marks the scrolling as the member's. The carousel
  // halts later, in `followScroll`, and only if another page is reached.
  const take = () => (isByHand.current = true);
  const followScroll = (row: HTMLElement) => {
    // The index can lie between two pages while the row moves. Rounding switches halfway, so 1.4
    // still counts as page 1 and 1.6 as page 2.
    const page = Math.round(visiblePageIndex(row));
    if (page !== current && isByHand.current) setHalted(true);
    show(page);
  };
  const breadcrumbs = {
    fromWhereTab: commonTexts.explore,
    fromWherePage: 'Program - Promo',
    fromWhereRow: 'Promoted Content',
    fromWhereRowNumber: 1,
    numDisplayed: programs.length,
  };
  // The remainder leads from the last page back to the first: with three programs, page 2 is
  // followed by (2 + 1) % 3 = 0. A single program gets no progress bar, so nothing advances.
  return (
    <div data-testid="e2e:program-promo-view" className={css.promotions}>
      <ul
        ref={pages}
        className={css.pages}
        onPointerDown={take}
        onWheel={take}
        onScroll={({ currentTarget }) => followScroll(currentTarget)}
      >
        {programs.map((program, index) => (
          <li key={program.id}>
            <Promotion
              program={program}
              onReached={() => setHalted(true)}
              breadcrumbs={{ ...breadcrumbs, fromWhereRankWithinRow: index + 1 }}
            />
          </li>
        ))}
      </ul>
      {programs.length > 1 && (
        <div aria-hidden className={`${css.progress} ${isHalted ? css.halted : ''}`}>
          {programs.map(({ id }, index) => (
            <span key={id} className={index === current ? css.current : ''}>
              <span
                style={{ animationPlayState: isVisible ? 'running' : 'paused' }}
                onAnimationEnd={() => passTo((current + 1) % programs.length)}
              />
            </span>
          ))}
        </div>
      )}
    </div>
  );
}
