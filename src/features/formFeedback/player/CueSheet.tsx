/*
 * Shows the text of the current cue on a card and, unless the movement is generic, a drawer with
 * tips below it. The parent owns whether the drawer is open: a tap and a finished swipe both only
 * call onTurned, and the new isExpanded then comes back as a prop. During a swipe, usePull
 * supplies a temporary height that takes precedence over the open or closed one.
 */
import { ChevronUp, Play } from 'lucide';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { currentScreenTitle } from '#design/buttons/reportTap.ts';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { RowPicture } from '#design/rows/RowPicture.tsx';
import { openMovementDemoDialog } from '#features/player/MovementDemoDialog.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import type { CoachingCue } from '../coachingCues.ts';
import { coachingCuesForMovement } from '../coachingCuesForMovement.ts';
import css from './CueSheet.module.css';
import { usePull } from './usePull.ts';

/** Height of the open tips, in pixels. */
const ADVICE_HEIGHT = 200;

function watchDemo({ id, name }: Movement): void {
  logAnalyticsEvent('lumeroWatchMovementTapped', { movementId: id });
  // The title is read at the moment of the tap, and the dialog isn't awaited.
  void openMovementDemoDialog({ id, name, screenTitle: currentScreenTitle() ?? '' });
}

/** Tips for the correct form of a movement. */
function Advice({ movement }: { readonly movement: Movement }) {
  // The list uses the text of each tip as its key, so the tips of one movement must differ. If
  // there are none, a hint to watch the demo takes their place.
  const tips = coachingCuesForMovement(movement.id);
  return (
    <div className={css.advice}>
      <div className={css.movement}>
        <RowPicture assetId={movement.imageAssetId} />
        <div className={css.movementText}>
          <p className={css.movementName}>{movement.name}</p>
          <p className={css.caption}>{commonTexts.movementDemo}</p>
        </div>
        <AppButton
          label={formFeedbackTexts.watch}
          size="xSmall"
          minWidth={0}
          leadingIcon={<Icon of={Play} size={12} />}
          onTap={() => watchDemo(movement)}
        />
      </div>
      {tips.length > 0 ? (
        <ol className={css.tips}>
          {tips.map((tip) => (
            <li key={tip}>{tip}</li>
          ))}
        </ol>
      ) : (
        <p>{formFeedbackTexts.reviewMovementDemo}</p>
      )}
    </div>
  );
}

interface CueSheetProps {
  /**
   * Without a cue the sheet stays mounted but inert, so the live region already exists when the
   * next text arrives.
   */
  readonly cue: CoachingCue | undefined;
  readonly movement: Movement | undefined;
  readonly isExpanded: boolean;
  /**
   * Must switch between open and closed. usePull stops the click that follows a swipe, because it
   * would turn the drawer a second time.
   */
  readonly onTurned: () => void;
}

/** Appears with a cue. A tap or a swipe up shows tips for the movement. */
export function CueSheet({ cue, movement, isExpanded, onTurned }: CueSheetProps) {
  // Undefined for a generic or absent movement. The card then loses its tap, swipe handlers, arrow
  // and drawer together, and only shows the cue.
  const advised = movement?.isGeneric ? undefined : movement;
  // Pulling a closed drawer up by 60 pixels gives a height of 60. A slow release there closes it
  // again, because it must pass 100, half of the height; a quick swipe goes by its direction
  // instead.
  const { pulled, handle } = usePull({ isOpen: isExpanded, height: ADVICE_HEIGHT, onTurned });
  return (
    <section
      aria-label={formFeedbackTexts.coachingCue}
      inert={!cue}
      className={`${css.sheet} ${cue ? '' : css.away}`}
    >
      <Tappable
        onTap={advised && onTurned}
        aria-expanded={advised && isExpanded}
        className={css.card}
        {...(advised && handle)}
      >
        <span className={css.text} aria-live="polite">
          <b className={css.label}>{formFeedbackTexts.coachingCue}</b>
          {cue?.text}
        </span>
        {advised && (
          <span className={`${css.handle} ${isExpanded ? css.open : ''}`}>
            <Icon of={ChevronUp} size={16} />
          </span>
        )}
      </Tappable>
      {cue && advised && (
        <div
          inert={!isExpanded}
          className={`${css.drawer} ${pulled === undefined ? '' : css.pulled}`}
          style={{ height: pulled ?? (isExpanded ? ADVICE_HEIGHT : 0) }}
        >
          <Advice movement={advised} />
        </div>
      )}
    </section>
  );
}
