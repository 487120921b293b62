import { Bluetooth, SkipBack, SkipForward } from 'lucide';
import { useEffect, useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { FittedText } from '#design/text/FittedText.tsx';
import { openHrmPicker } from '#features/devices/heartRate/openHrmPicker.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatClockDuration } from '#l10n/format.ts';
import { playerTexts } from '#l10n/player.ts';
import { coachDisplayName } from '#models/catalogue/coach.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { Duration } from '#models/kernel/dateTime.ts';
import type { AnalyticsEventName } from '#models/telemetry/eventNames.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { ControlsLayer, PlayerButton } from '../controls/ControlsLayer.tsx';
import type { Controls } from '../controls/useControls.ts';
import type { TimelinePlayer } from '../video/TimelinePlayer.ts';
import { useSection } from '../video/useSection.ts';
import { ClosedCaptionsButton } from './Captions.tsx';
import { nextChapter, previousChapter } from './chapters.ts';
import css from './MobilePlayerScreen.module.css';
import type { ClosedCaptions } from './useClosedCaptions.ts';
import { momentProperties, playedWorkoutProperties } from './workoutProperties.ts';

/** Shows the duration of the current pause. */
function RestLabel() {
  const [seconds, setSeconds] = useState(0);
  useEffect(() => {
    const began = performance.now();
    const timer = setInterval(
      () => setSeconds(Math.round((performance.now() - began) / 1_000)),
      1_000,
    );
    return () => clearInterval(timer);
  }, []);
  return (
    <p className={css.rest}>
      <span className={css.restTime}>{formatClockDuration(seconds)}</span>
      <span className={css.label}>{commonTexts.rest}</span>
    </p>
  );
}

/** Pauses the video and opens the list of heart-rate monitors. */
function HrmPlayerButton({ player }: { readonly player: TimelinePlayer }) {
  const [, choose] = useTask(openHrmPicker);
  const pauseAndChoose = () => {
    player.pause();
    void choose();
  };
  return (
    <Tappable label={playerTexts.hrmBluetooth} onTap={pauseAndChoose} className={css.monitor}>
      <Icon of={Bluetooth} />
    </Tappable>
  );
}

function WorkoutCoachLabel({ workout: { title, coachId = '' } }: { readonly workout: Workout }) {
  const coach = useFromStore((state) => state.coaches?.get(coachId));
  return (
    <p className={css.workout}>
      <span className={css.title}>
        <FittedText lines={3} smallest={20}>
          {title ?? ''}
        </FittedText>
      </span>
      {coach && <span className={css.coach}>{coachDisplayName(coach)}</span>}
      {coach?.instagramHandle && <span className={css.handle}>@{coach.instagramHandle}</span>}
    </p>
  );
}

interface TransportControlsProps {
  readonly player: TimelinePlayer;
  readonly controls: Controls;
  readonly workout: Workout;
  readonly captions: ClosedCaptions;
  /** Returns the duration of the workout so far. */
  readonly elapsedDuration: () => Duration;
  readonly onEndWorkout: () => void;
}

/** The controls of a workout, with buttons for its chapters and its end. */
export function TransportControls({
  player,
  controls,
  workout,
  captions,
  elapsedDuration,
  onEndWorkout,
}: TransportControlsProps) {
  const next = useSection(player, 'nextButton');
  const previous = useSection(player, 'prevButton');
  const { sections, audioTimings } = player.timeline() ?? {};
  const hasCaptions =
    useFeatureFlag('mobile_closed_caption') &&
    audioTimings?.some(({ subtitle }) => subtitle?.trim());

  const hasMonitors = useFeatureFlag('mobile_hrm_and_aw');

  const report = (event: AnalyticsEventName, action?: string) =>
    logAnalyticsEvent(event, {
      ...selectFromStore((state) => ({
        ...momentProperties(state, workout, player.progress.getState(), elapsedDuration()),
        ...playedWorkoutProperties(state, workout),
      })),
      action,
    });
  const goToNext = () => {
    controls.stay();
    // The next button of the last chapter ends the workout.
    if (next === sections?.findLast(({ name }) => name === 'nextButton')) return onEndWorkout();
    const start = nextChapter(sections, player.position());
    if (start !== undefined) player.seekTo(start);
    report('workoutFastForwarded', 'Next');
  };
  const goToPrevious = () => {
    controls.stay();
    player.seekTo(previousChapter(sections, player.position()));
    report('workoutRewinded', 'Previous');
  };
  return (
    <ControlsLayer
      player={player}
      controls={controls}
      label={workout.title ?? ''}
      onPlay={() => report('workoutResumed')}
      onPause={() => report('workoutPaused')}
      onJump={(isForward) =>
        isForward
          ? report('workoutFastForwarded', 'FF10sec')
          : report('workoutRewinded', 'Rewind10sec')
      }
    >
      {hasMonitors && <HrmPlayerButton player={player} />}
      {controls.isPaused ? <RestLabel /> : <WorkoutCoachLabel workout={workout} />}
      {previous && (
        <PlayerButton
          icon={SkipBack}
          label={previous.title ?? playerTexts.previousChapter}
          place="first"
          isNamed={previous.title !== undefined}
          onTap={goToPrevious}
        />
      )}
      {next && (
        <PlayerButton
          icon={SkipForward}
          label={next.title ?? playerTexts.nextChapter}
          place="fifth"
          isNamed={next.title !== undefined}
          onTap={goToNext}
        />
      )}
      <div className={css.foot}>
        {hasCaptions && <ClosedCaptionsButton captions={captions} />}
        <AppButton
          label={playerTexts.endWorkout}
          kind="secondary"
          cta={{ buttonText: playerTexts.endWorkout }}
          onTap={onEndWorkout}
          className={css.end}
        />
      </div>
    </ControlsLayer>
  );
}
