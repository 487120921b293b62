/*
 * Displays the coach's captions over the course of the video, and the button that turns captions
 * on or off. Both get their state from outside: the text follows the player's progress, and the
 * button reflects the `captions` it is given.
 */
import { Check } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { FittedText } from '#design/text/FittedText.tsx';
import { playerTexts } from '#l10n/player.ts';
import type { TimelinePlayerValue } from '#models/player/playback.ts';
import { useStoreSelector } from '#store/useStoreSelector.ts';
import { captionAt } from '../video/sections.ts';
import type { TimelinePlayer } from '../video/TimelinePlayer.ts';
import css from './MobilePlayerScreen.module.css';
import type { ClosedCaptions } from './useClosedCaptions.ts';

/** Shows the captions of the coach's speech. */
export function CaptionBar({ player }: { readonly player: TimelinePlayer }) {
  // Selects the text and not the section, because equal strings compare as equal, even if the
  // section is a different object.
  const text = useStoreSelector(player.progress, ({ timelinePosition }: TimelinePlayerValue) => {
    const timeline = player.timeline();
    return timeline && captionAt(timeline, timelinePosition)?.subtitle?.trim();
  });
  // The text is undefined without a timeline or a caption, and empty if the caption has only
  // spaces. React shows nothing in either case.
  return (
    text && (
      <p className={css.captions}>
        <FittedText lines={6} smallest={12}>
          {text}
        </FittedText>
      </p>
    )
  );
}

export function ClosedCaptionsButton({
  captions: { areOn, toggle },
}: {
  readonly captions: ClosedCaptions;
}) {
  return (
    <Tappable
      aria-pressed={areOn}
      cta={{ buttonText: playerTexts.closedCaptions }}
      onTap={toggle}
      className={css.captionsButton}
    >
      {areOn && <Icon of={Check} size={16} />}
      {playerTexts.closedCaptions}
    </Tappable>
  );
}
