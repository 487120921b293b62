/*
 * Picks one of four outcomes for a finished workout: nothing, an offer to learn about the form
 * camera, a row of cards, or a notice that leads to the Movements tab. The exported section tests
 * them in that order, so an earlier reason hides the later ones. Whether cues exist is read from
 * the workout history, but the cards come from the set activities, movements and videos in the
 * store. The two sources can disagree, and then the row renders nothing.
 */
import { ChevronRight, Play } from 'lucide';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { InfoButton } from '#design/buttons/InfoButton.tsx';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { Section } from '#design/screen/Section.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { AppState } from '#models/AppState.ts';
import { trainingTypes } from '#models/catalogue/workoutValues.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { openSetFeedback } from '../openSetFeedback.ts';
import { ClipCard } from './ClipCard.tsx';
import { selectClipItems } from './clipItems.ts';
import { ClipNotice } from './ClipNotice.tsx';
import css from './CoachingCueClipsSection.module.css';
import { unlockCoachingCues } from './unlockCoachingCues.ts';

function explain(): void {
  logAnalyticsEvent('lumeroInfoTapped');
  void showAppModal({
    title: formFeedbackTexts.clipsWithCoachingCuesTitle,
    message: formFeedbackTexts.clipsWithCoachingCuesDialog,
    buttons: [{ label: commonTexts.gotIt }],
  });
}

function Clips({ history }: { readonly history: WorkoutHistory }) {
  const { id, utcTimestamp: doneAt } = history;
  const items = useFromStore((state) => selectClipItems(state, id, doneAt));
  // The history can report cues while no set passes the filters of selectClipItems, for example
  // because its video isn't in the store or it began more than a day from doneAt. The heading is
  // then left out too.
  if (items.length === 0) return undefined;
  return (
    <Section
      title={formFeedbackTexts.coachingCuesTitle}
      action={<InfoButton about={formFeedbackTexts.coachingCuesTitle} onTap={explain} cta={{}} />}
    >
      <ContentRow itemWidth={214}>
        {items.map((item) => (
          <div key={item.workoutSetActivityId} className={css.card}>
            <ClipCard item={item} onTap={() => openSetFeedback(id, item.workoutSetActivityId)} />
          </div>
        ))}
      </ContentRow>
    </Section>
  );
}

/**
 * Selects whether a workout can have coaching cues. Partner workouts, types such as meditation, and
 * clinic accounts have none.
 */
const selectIsAboutForm =
  (history: WorkoutHistory) =>
  (state: AppState): boolean => {
    // Sets that aren't in the store count as no sets, so until they are there, only the training
    // types and the account can rule the workout out.
    const sets = state.workoutActivityData?.get(history.id)?.workoutSetActivity ?? [];
    // One listed type is enough to exclude a workout: with the types "strength" and "yoga", the
    // result is false.
    const types = trainingTypes(history);
    return (
      !sets.some(({ partnerActivityId }) => partnerActivityId !== undefined) &&
      !types.some((type) => ['meditation', 'theragun', 'yoga'].includes(type)) &&
      !selectIsClinicAccount(state)
    );
  };

interface CoachingCueClipsSectionProps {
  readonly history: WorkoutHistory;
  readonly hasClips: boolean;
  /**
   * Called when the member taps the button for the Movements tab. Undefined if the workout has no
   * movements.
   */
  readonly onGoToMovements: (() => void) | undefined;
}

/** The clips with coaching cues from the member's own workout, or the reason why there are none. */
export function CoachingCueClipsSection(props: CoachingCueClipsSectionProps) {
  const { history, hasClips, onGoToMovements } = props;
  const isAboutForm = useFromStore(selectIsAboutForm(history));
  // Must come before the check of hasClips. Otherwise a meditation, which has no clips either,
  // would offer to unlock coaching cues.
  if (!isAboutForm) return undefined;
  if (!hasClips)
    return (
      <ClipNotice
        title={formFeedbackTexts.unlockCoachingCues}
        text={formFeedbackTexts.enableLumero}
      >
        <AppButton
          label={formFeedbackTexts.lumeroLearnMore}
          kind="secondary"
          size="small"
          leadingIcon={<Icon of={Play} size={16} />}
          onTap={unlockCoachingCues}
        />
      </ClipNotice>
    );
  // Missing lists count as empty. Two movements with 3 and 2 sets give one list of 5, and a single
  // set with feedback among them is enough to show the cards.
  const sets = (history.movementSets ?? []).flatMap((one) => one.sets ?? []);
  if (sets.some(({ triggeredFeedback = [] }) => triggeredFeedback.length > 0))
    return <Clips history={history} />;
  return (
    <ClipNotice title={formFeedbackTexts.noCoachingCues} text={formFeedbackTexts.viewRecordedClips}>
      <AppButton
        label={formFeedbackTexts.goToMovements}
        kind="secondary"
        size="small"
        trailingIcon={<Icon of={ChevronRight} size={16} />}
        onTap={onGoToMovements}
      />
    </ClipNotice>
  );
}
