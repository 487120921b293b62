import type { FunctionComponent } from 'react';
import { createElement, memo, useDeferredValue, useRef } from 'react';
import { TapShield } from '#design/buttons/TapShield.tsx';
import { useFocusOnTop } from '#design/focus/useFocusOnTop.ts';
import { Coverable } from '#design/screen/Coverable.tsx';
import { useDarkStatusBar } from '#design/screen/useDarkStatusBar.ts';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { closePage, replacePage } from '#navigation/navigator.ts';
import { headingIdOf, questionIdOf, usePageOnTop, usePageTitle } from '#navigation/pageLife.ts';
import type { Page } from '#navigation/pages.ts';
import { transitionOf } from '#navigation/transitions.ts';
import { screenOf } from '../routes/screens.ts';
import type { Frame } from './frames.ts';
import { isOpen } from './frames.ts';
import { LoadedScreen, Troubles } from './LoadedScreen.tsx';
import css from './PageFrame.module.css';
import { useLateInert } from './useLateInert.ts';

/** "yearInReview" is the "Year In Review": for a page without a heading. */
const titleOf = ({ name }: Page): string | undefined =>
  name && capitalizeWords(name.replace(/(?=[A-Z])/g, ' '));

/** Stands before the page, which may know a better one. */
function UsualTitle({ page }: { readonly page: Page }) {
  usePageTitle(titleOf(page));
  return undefined;
}

const isDarkPage = ({ route, values }: Page): boolean =>
  route.isDark?.(values as never) ?? route.dark === 'page';

function DarkStatusBar() {
  useDarkStatusBar();
  return undefined;
}

/** Drawn once a page: what moves or covers it does not draw its screen again. */
const PageContent = memo(function PageContent({ page }: { readonly page: Page }) {
  const { name = '', screen } = page;
  const close = (result?: unknown) => closePage(page, result);
  const replace = replacePage.bind(undefined, page);
  const given: object = { ...page.values, close, replace };
  if (screen) return <Troubles>{createElement(screen as FunctionComponent, given)}</Troubles>;
  return (
    <LoadedScreen load={screenOf(name)} given={given} hasPicture={page.route.dark === 'header'} />
  );
});

/** By then the page above has arrived, however slowly it fades in. */
const ARRIVED_MS = 1_000;
/** By then a slow phone has begun to move a page away from the one below. */
const LEAVING_MS = 50;

interface PageFrameProps {
  readonly frame: Frame;
  readonly isTop: boolean;
  readonly isAlive: boolean;
  readonly onMoved: () => void;
}

/** One page of a stack. Covered ones stay laid out, out of reach. */
export const PageFrame = memo(function PageFrame(props: PageFrameProps) {
  const { frame, isTop, isAlive, onMoved } = props;
  const { page, movement } = frame;
  const element = useRef<HTMLElement>(null);
  useFocusOnTop(element, usePageOnTop() && isTop);
  // Where a deep address opens several pages at once, the member first sees the top one.
  const isDrawn = useDeferredValue(isAlive, isTop);
  const isLeaving = movement === 'leaving';
  const isDark = isDarkPage(page);
  const isInert = useLateInert(isTop, isLeaving ? LEAVING_MS : ARRIVED_MS);
  return (
    <section
      ref={element}
      tabIndex={-1}
      role="group" // oxlint-disable-line jsx-a11y/prefer-tag-over-role -- that tag is for fields
      aria-labelledby={`${headingIdOf(page.id)} ${questionIdOf(page.id)}`}
      aria-label={titleOf(page)}
      aria-hidden={!isTop}
      inert={isInert}
      data-frame
      data-page={page.name}
      data-transition={transitionOf(page)}
      data-movement={movement}
      className={`${css.page} ${isDark ? css.dark : ''} ${isTop || isLeaving ? '' : css.covered}`}
      onAnimationEnd={(event) => event.target === event.currentTarget && onMoved()}
    >
      <Coverable isOnTop={isTop} place={page.id} isLeft={!isOpen(frame)}>
        <UsualTitle page={page} />
        {isDark && <DarkStatusBar />}
        {isDrawn && <PageContent page={page} />}
        {isDrawn && movement === 'entering' && <TapShield />}
      </Coverable>
    </section>
  );
});
