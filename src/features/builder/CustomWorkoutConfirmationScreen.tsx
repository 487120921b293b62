/*
 * Shows a custom workout that was just saved and lets the member share it or leave. Opening the
 * page requests the workout, but the card and the buttons are drawn from the store's list of own
 * workouts, so they appear once the workout is found there. The member record decides whether
 * sharing is offered at all, and the way the workout was created decides where leaving leads. The
 * outcome of sharing lives in the local state of the share buttons and is forgotten when the page
 * closes.
 */
import { ChevronRight, X } from 'lucide';
import { useState } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { CloseAction } from '#design/buttons/HeaderAction.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { ContentCard } from '#design/cards/ContentCard.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { shareWorkout } from '#features/details/workout/shareWorkout.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import { useBackHandler } from '#navigation/backHandlers.ts';
import { goTo, goToOnly } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import css from './CustomWorkoutConfirmationScreen.module.css';

function loadSaved(id: string) {
  // The user info is requested alongside and not awaited, so the state of the page depends on the
  // workout request alone.
  void apiRequest(endpoints.userInfo);
  return apiRequest(endpoints.userWorkout, { params: { id } });
}

/** Explains why the workout can't be shared, with a link to the guidelines. */
const SharingRefusal = ({ onClose }: { readonly onClose: () => void }) => (
  <section className={css.refusal}>
    <p className={css.reason}>{sharingTexts.unableToShareText}</p>
    <Tappable className={css.guidelines} onTap={() => goTo('sharingWorkoutsGuidelines', {})}>
      {sharingTexts.sharingWorkoutsGuidelines}
      <Icon of={ChevronRight} size={16} />
    </Tappable>
    <Tappable
      label={commonTexts.close}
      cta={{ buttonText: 'Close an unable to share a custom workout panel' }}
      className={css.close}
      onTap={onClose}
    >
      <Icon of={X} size={20} />
    </Tappable>
  </section>
);

/**
 * Closes the page in two cases: when sharing is not offered, and after a successful share, when a
 * refusal label would no longer make sense.
 */
const OkButton = ({ onTap }: { readonly onTap: () => void }) => (
  <AppButton
    label={commonTexts.ok}
    cta={{ buttonText: commonTexts.ok }}
    testKey="confirmation-okay-button"
    onTap={onTap}
  />
);

interface ShareOfferProps {
  readonly workout: Workout;
  /** Label of the button that leaves the page without sharing. */
  readonly refusal: string;
  /**
   * Called both by the refusal button and by the OK button that replaces it after sharing.
   */
  readonly onLeave: () => void;
}

/**
 * The buttons to share the workout. They stay after sharing, so that the member can share it again.
 */
function ShareOffer({ workout, refusal, onLeave }: ShareOfferProps) {
  // The two flags are independent. A member who has shared once and is refused on a second try
  // sees the refusal panel together with the OK button. Closing the panel resets only this flag,
  // which brings the share button back for another try.
  const [isBanned, setBanned] = useState(false);
  const [isShared, setShared] = useState(false);
  const [, share] = useTask(async (context) => {
    // A truthy result means that sharing was refused. If the call throws, neither flag changes,
    // and the buttons stay as they were.
    if (await shareWorkout(context, workout)) setBanned(true);
    else setShared(true);
  });
  const label = commonTexts.share;
  return (
    <div className={css.buttons}>
      {isBanned ? (
        <SharingRefusal onClose={() => setBanned(false)} />
      ) : (
        <AppButton label={label} cta={{ buttonText: label }} onTap={() => runWhenOnline(share)} />
      )}
      {isShared ? (
        <OkButton onTap={onLeave} />
      ) : (
        <AppButton kind="text" label={refusal} cta={{ buttonText: refusal }} onTap={onLeave} />
      )}
    </div>
  );
}

/** Confirms that a new workout is saved, and offers to share it. */
export function CustomWorkoutConfirmationScreen({
  workoutId,
  howCreated,
}: PageProps<'customWorkoutConfirmation'>) {
  const load = useLoad(loadSaved, workoutId);
  // Undefined until the store holds the workout. Until then the bottom of the page stays empty, so
  // there is nothing to tap that would need the workout.
  const workout = useFromStore(({ userWorkouts }) =>
    userWorkouts?.find(({ id }) => id === workoutId),
  );
  // Sharing is allowed unless the member record says otherwise. Without a signed-in member the
  // optional chain gives undefined, which also counts as allowed.
  const mayShare = !useFromStore(selectSignedInMember)?.sharingCustomWorkoutsDisabled;
  const isOfChat = howCreated === 'generatedFromChatbot';
  // The close button, the back handler and the buttons at the bottom all use this function, so
  // each of them ends at the same place: the chatbot for a workout that was generated there,
  // otherwise the app's main page. A new way out should use it too.
  const leave = () => (isOfChat ? goToOnly('chatbot', {}) : goTo('app', {}));
  useBackHandler(leave, true);
  return (
    <PageScaffold
      title={builderTexts.customWorkout}
      leftAction={<CloseAction onTap={leave} />}
      testKey="custom-workout-confirmation-screen"
      bottom={
        workout &&
        (mayShare ? (
          <ShareOffer
            workout={workout}
            refusal={isOfChat ? builderTexts.returnToRuvi : commonTexts.notNow}
            onLeave={leave}
          />
        ) : (
          <OkButton onTap={leave} />
        ))
      }
    >
      <AsyncContent load={load} value={workout}>
        {({ title = '', assetId, duration }) => (
          <div className={css.saved}>
            <div className={css.card}>
              <ContentCard
                size="card"
                view={{
                  title,
                  assetId,
                  minutes: durationMinutes(duration),
                  isCustomWorkout: true,
                }}
                onTap={() => goTo('workoutDetails', { workoutId, fullScreenDialog: true })}
              />
            </div>
            <p className={css.text}>{builderTexts.workoutConfirmation}</p>
          </div>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
