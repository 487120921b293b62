import type { ReactNode } from 'react';
import { ShareAction } from '#design/buttons/ShareAction.tsx';
import { NumberWithUnitText } from '#design/figures/NumberWithUnitText.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { inTestKey } from '#design/testKey.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import type { ShareContent } from '#models/social/sharing.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import css from './ProgressPage.module.css';

interface ProgressPageProps {
  /** In the bar, unless it says the same as the caption. */
  readonly title?: string | undefined;
  /** What the figure counts. */
  readonly caption: string;
  readonly figure: number | undefined;
  readonly unit?: string | undefined;
  /** What the member can share, once it is known. A clinic's patients share nothing. */
  readonly share?: (() => ShareContent) | undefined;
  /** The page's button. */
  readonly bottom?: ReactNode;
  /** In place of the figure. */
  readonly header?: ReactNode;
  /** Of all that it shows; the page itself has one by its caption. */
  readonly contentTestKey?: string | undefined;
  /** Goes from edge to edge. */
  readonly children: ReactNode;
}

/** One figure of the member's progress, and below it how it came about. */
export function ProgressPage({
  caption,
  title = caption,
  figure,
  unit,
  share,
  bottom,
  header,
  contentTestKey,
  children,
}: ProgressPageProps) {
  const isClinic = useFromStore(selectIsClinicAccount);
  const testKey = `e2e:${inTestKey(caption)}-screen`;
  const openShare = () => goTo('mediaShare', { extra: { title: commonTexts.share, ...share!() } });
  return (
    <PageScaffold
      title={title}
      isTitleInContent
      edgeToEdge
      testKey={testKey}
      rightActions={share && !isClinic && <ShareAction onTap={openShare} />}
      bottom={bottom}
    >
      <div data-testid={contentTestKey} className={css.content}>
        {header ?? (
          <div className={css.header}>
            <p data-testid={`${testKey}-header-text`}>
              <NumberWithUnitText size="large" value={formatWholeNumber(figure)} unit={unit} />
            </p>
            <p className={css.caption}>{caption}</p>
          </div>
        )}
        {children}
      </div>
    </PageScaffold>
  );
}

interface ProgressSectionProps {
  readonly title: string;
  readonly children: ReactNode;
}

/** A part of the page with a large heading. What goes from edge to edge takes the margins off again. */
export const ProgressSection = ({ title, children }: ProgressSectionProps) => (
  <section className={css.section}>
    <h2 className={css.heading}>{title}</h2>
    {children}
  </section>
);
