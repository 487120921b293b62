import type { IconNode } from 'lucide';
import { ThumbsDown, ThumbsUp } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { coachChatTexts } from '#l10n/coachChat.ts';
import css from './Thumbs.module.css';

export type Opinion = 'liked' | 'disliked';

interface Thumb {
  readonly opinion: Opinion;
  readonly label: string;
  readonly icon: IconNode;
  readonly testKey: string;
}

const thumbs: readonly Thumb[] = [
  { opinion: 'liked', label: coachChatTexts.thumbUp, icon: ThumbsUp, testKey: 'thumbs_up' },
  {
    opinion: 'disliked',
    label: coachChatTexts.thumbDown,
    icon: ThumbsDown,
    testKey: 'thumbs_down',
  },
];

interface ThumbsProps {
  /** The answer, by which a screen reader tells its thumbs from others. */
  readonly about: string;
  /** An `Opinion`, or whatever else a cloud may know. */
  readonly value: string | undefined;
  /** Told nothing when the member takes their opinion back. */
  readonly onChange: (opinion: Opinion | undefined) => void;
}

/** Whether an answer was any good. */
export const Thumbs = ({ about, value, onChange }: ThumbsProps) =>
  thumbs.map(({ opinion, label, icon, testKey }) => (
    <Tappable
      key={opinion}
      label={`${label}: ${about}`}
      aria-pressed={opinion === value}
      onTap={() => onChange(opinion === value ? undefined : opinion)}
      testKey={testKey}
      className={css.thumb}
    >
      <Icon of={icon} />
    </Tappable>
  ));
