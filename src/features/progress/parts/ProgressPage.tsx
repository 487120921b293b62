import type { ReactNode } from 'react';
import { ShareAction } from '#design/buttons/ShareAction.tsx';
import { NumberWithUnitText } from '#design/figures/NumberWithUnitText.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { slugify } from '#design/testKey.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import type { ShareContent } from '#models/social/sharing.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import css from './ProgressPage.module.css';

interface ProgressPageProps {
  /** Title in the top bar, if it differs from the caption. */
  readonly title?: string | undefined;
  /** Description of the main value. */
  readonly caption: string;
  readonly figure: number | undefined;
  readonly unit?: string | undefined;
  /**
   * Returns the content to share. Undefined while it is loading. Members of a clinic can't share.
   */
  readonly share?: (() => ShareContent) | undefined;
  /** Shown in the bottom bar. */
  readonly bottom?: ReactNode;
  /** Replaces the main value. */
  readonly header?: ReactNode;
  /** Test key of the content. The test key of the page is based on the caption. */
  readonly contentTestKey?: string | undefined;
  /** Content without page margins. */
  readonly children: ReactNode;
}

/** A page with one main value of the member's progress, and its details below. */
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
  const testKey = `e2e:${slugify(caption)}-screen`;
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

/** A section with a large heading. It has margins, which wide content must remove. */
export const ProgressSection = ({ title, children }: ProgressSectionProps) => (
  <section className={css.section}>
    <h2 className={css.heading}>{title}</h2>
    {children}
  </section>
);
