import type { ReactNode } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { canShareLinks } from '#host/sharing.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import css from './ReferPage.module.css';
import { ReferPicture } from './ReferPicture.tsx';

interface ReferPageProps {
  readonly title: string;
  /** Title of the page for analytics. */
  readonly screenTitle: string;
  readonly heading: string;
  readonly text: string;
  readonly onShare: () => void;
  readonly onCopy: () => void;
  /** Content below the two buttons. */
  readonly footer?: ReactNode;
  /** Content below the text. */
  readonly children?: ReactNode;
}

/** The layout of a page that shares a link with friends. */
export function ReferPage(props: ReferPageProps) {
  const { title, screenTitle, heading, text, onShare, onCopy, footer, children } = props;
  const button = (label: string, onTap: () => void, kind: 'primary' | 'secondary') => (
    <AppButton
      label={label}
      kind={kind}
      minWidth={222}
      onTap={onTap}
      cta={{ buttonText: label, screenTitle }}
    />
  );
  // Without a share sheet, the member can only copy the link.
  const canShare = canShareLinks();
  return (
    <PageScaffold
      title={title}
      header={<ReferPicture />}
      dark="header"
      bottom={
        <div className={css.buttons}>
          {canShare && button(sharingTexts.shareLink, onShare, 'primary')}
          {button(sharingTexts.copyLink, onCopy, canShare ? 'secondary' : 'primary')}
          {footer}
        </div>
      }
    >
      <h2 className={css.heading}>{heading.replace('. ', '.\n')}</h2>
      <p className={css.text}>{text}</p>
      {children}
    </PageScaffold>
  );
}
