import type { FunctionComponent } from 'react';
import { createElement, memo, useDeferredValue, useRef } from 'react';
import { TapShield } from '#design/buttons/TapShield.tsx';
import { useFocusOnTop } from '#design/focus/useFocusOnTop.ts';
import { Coverable } from '#design/screen/Coverable.tsx';
import { useDarkStatusBar } from '#design/screen/useDarkStatusBar.ts';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { closePage, replacePage } from '#navigation/navigator.ts';
import { headingIdOf, questionIdOf, usePageOnTop, usePageTitle } from '#navigation/pageContext.ts';
import type { Page } from '#navigation/pages.ts';
import { transitionOf } from '#navigation/transitions.ts';
import { screenOf } from '../routes/screens.ts';
import { LazyScreen, ScreenBoundary } from './LazyScreen.tsx';
import css from './PageFrame.module.css';
import type { RenderedPage } from './renderedPages.ts';
import { isOpen } from './renderedPages.ts';
import { useLateInert } from './useLateInert.ts';

/**
 * Converts the name of a page to a title for pages without a heading: "yearInReview" becomes "Year
 * In Review".
 */
const titleOf = ({ name }: Page): string | undefined =>
  name && capitalizeWords(name.replace(/(?=[A-Z])/g, ' '));

/** Sets the title from the page's name. Rendered before the page, which can set a better one. */
function DefaultTitle({ page }: { readonly page: Page }) {
  usePageTitle(page.name === 'app' ? undefined : titleOf(page)); // tabs set their own
  return undefined;
}

const isDarkPage = ({ route, values }: Page): boolean =>
  route.isDark?.(values as never) ?? route.dark === 'page';

function DarkStatusBar() {
  useDarkStatusBar();
  return undefined;
}

/**
 * The screen of a page. Memoized, so that it doesn't render again when the page is moved or
 * covered.
 */
const PageContent = memo(function PageContent({ page }: { readonly page: Page }) {
  const { name = '', screen } = page;
  const close = (result?: unknown) => closePage(page, result);
  const replace = replacePage.bind(undefined, page);
  const props: object = { ...page.values, close, replace };
  if (screen)
    return <ScreenBoundary>{createElement(screen as FunctionComponent, props)}</ScreenBoundary>;
  return <LazyScreen load={screenOf(name)} props={props} hasImage={page.route.dark === 'header'} />;
});

/** Time in milliseconds until the page above has appeared, with any transition. */
const ARRIVED_MS = 1_500;
/** Time in milliseconds until a slow phone has started to move a closed page away. */
const LEAVING_MS = 50;

interface PageFrameProps {
  readonly frame: RenderedPage;
  readonly isTop: boolean;
  readonly isAlive: boolean;
  readonly onMoved: () => void;
}

/** A page of a stack. Covered pages keep their layout, but are inert. */
export const PageFrame = memo(function PageFrame(props: PageFrameProps) {
  const { frame, isTop, isAlive, onMoved } = props;
  const { page, movement } = frame;
  const element = useRef<HTMLElement>(null);
  useFocusOnTop(element, usePageOnTop() && isTop);
  // If a URL opens several pages at once, render the top one first.
  const isRendered = useDeferredValue(isAlive, isTop);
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
      <Coverable isOnTop={isTop} place={page.id} isClosing={!isOpen(frame)}>
        <DefaultTitle page={page} />
        {isDark && <DarkStatusBar />}
        {isRendered && <PageContent page={page} />}
        {isRendered && movement === 'entering' && <TapShield />}
      </Coverable>
    </section>
  );
});
