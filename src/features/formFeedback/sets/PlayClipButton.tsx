import { Check, Play } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import { ClipThumbnail } from '../cards/ClipThumbnail.tsx';
import type { SetClip } from '../setClips.ts';
import css from './PlayClipButton.module.css';

interface PlayClipButtonProps {
  readonly clips: readonly SetClip[];
  /** True if the member has selected these clips. Undefined if they aren't selecting clips. */
  readonly isPicked: boolean | undefined;
  readonly onTap: () => void;
}

/** Thumbnails of the clips of a set. A tap plays or selects them. */
export function PlayClipButton({ clips, isPicked, onTap }: PlayClipButtonProps) {
  const [front, back] = clips;
  if (!front) return undefined;
  return (
    <Tappable
      label={back ? formFeedbackTexts.playClips : formFeedbackTexts.playClip}
      aria-pressed={isPicked}
      onTap={onTap}
      className={`${css.button} ${back ? css.pair : ''}`}
    >
      {back && (
        <span className={css.back}>
          <ClipThumbnail clip={back} />
        </span>
      )}
      <span className={css.front}>
        <ClipThumbnail clip={front} />
      </span>
      <span className={`${css.mark} ${isPicked === false ? css.open : ''}`}>
        {isPicked !== false && (
          <Icon of={isPicked ? Check : Play} size={12} className={isPicked ? '' : css.play} />
        )}
      </span>
    </Tappable>
  );
}
