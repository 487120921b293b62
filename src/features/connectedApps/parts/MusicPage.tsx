/*
 * Lays out a help page inside the shared scaffold: a music icon, a heading and an explanation,
 * followed by whatever the caller nests in it, so that a caller supplies only its texts, a test
 * key and optional extra content.
 */
import { Music } from 'lucide';
import type { ReactNode } from 'react';
import { Icon } from '#design/images/Icon.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PageHeading } from '#design/text/PageHeading.tsx';
import css from './MusicPage.module.css';

interface MusicPageProps {
  readonly testKey: string;
  readonly title: string;
  readonly explanation: string;
  readonly children?: ReactNode;
}

/** Explains how to play music from a service on the trainer. */
export const MusicPage = ({ testKey, title, explanation, children }: MusicPageProps) => (
  <PageScaffold testKey={testKey}>
    <div className={css.content}>
      <Icon of={Music} size={32} />
      <PageHeading className={css.title}>{title}</PageHeading>
      <p className={css.explanation}>{explanation}</p>
      {children}
    </div>
  </PageScaffold>
);
