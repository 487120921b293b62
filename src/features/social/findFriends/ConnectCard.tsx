/*
 * Wraps a title and an explanation around a single button, and leaves connecting to the parent,
 * which gets each tap through `onConnect` and can show progress with `busy`.
 */
import { AppButton } from '#design/buttons/AppButton.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { commonTexts } from '#l10n/common.ts';

interface ConnectCardProps {
  readonly title: string;
  readonly explanation: string;
  readonly busy?: boolean | undefined;
  readonly onConnect: () => void;
}

/** Asks the member to connect their contacts or Facebook, to find friends. */
export const ConnectCard = ({ title, explanation, busy, onConnect }: ConnectCardProps) => (
  <EmptyState title={title} subtitle={explanation}>
    <AppButton
      label={commonTexts.connect}
      loading={busy}
      cta={{ buttonText: commonTexts.connect }}
      onTap={onConnect}
    />
  </EmptyState>
);
