/*
 * Turns button descriptions into rendered buttons and runs the matching task on a tap. Label, icon
 * and analytics data are looked up by the kind of button, and the same kind selects the work in
 * act. Each button runs its own task, so their busy states are separate.
 */
import type { IconNode } from 'lucide';
import { Check, Play, Plus } from 'lucide';
import type { AppButtonKind } from '#design/buttons/AppButton.tsx';
import { AppButton } from '#design/buttons/AppButton.tsx';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { joinProgram } from '#features/programs/joinProgram.ts';
import { toggleLiveSignUp } from '#features/programs/live/liveSignUp.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import type { DetailsButton, Origin } from '../DetailsView.ts';
import {
  addSharedWorkout,
  createCustomWorkout,
  editCustomWorkout,
} from '../workout/customWorkout.ts';
import { startWorkout } from '../workout/startWorkout.ts';
import css from './DetailsButtons.module.css';

/**
 * The type requires a label for each kind, so adding a kind without one is a type error. The
 * tables below are partial, and a missing entry there is allowed.
 */
const labels: Readonly<Record<DetailsButton['kind'], string>> = {
  signUp: commonTexts.signUp,
  start: detailsTexts.startWorkout,
  addShared: detailsTexts.addCustomWorkout,
  edit: detailsTexts.editYourWorkout,
  createCustom: browseTexts.createCustomWorkout,
  join: detailsTexts.joinProgram,
  editProgram: detailsTexts.editYourProgram,
};

/**
 * Kinds without an entry are shown without an icon.
 */
const icons: Partial<Record<DetailsButton['kind'], IconNode>> = { start: Play, signUp: Plus };

/**
 * Names reported to analytics as the destination of a tap. They are data for reports and have no
 * effect on where the app goes.
 */
const destinations: Partial<Record<DetailsButton['kind'], string>> = {
  start: 'Mobile Player',
  createCustom: 'Custom Workout Draft Screen',
};

/** Analytics expects these screen titles for some buttons, on whichever page they are. */
const screenTitles: Partial<Record<DetailsButton['kind'], string>> = {
  start: detailsTexts.workoutDetails,
  createCustom: 'Workout Summary',
};

/**
 * Passes each button on with just the data that its task needs. The origin goes whole to starting
 * and joining, while other tasks get only the breadcrumbs, the source or the place.
 */
async function act(
  context: TaskContext,
  button: DetailsButton,
  origin: Origin,
  place: string,
): Promise<void> {
  switch (button.kind) {
    case 'start':
      return startWorkout(context, button.workout, origin);
    case 'signUp':
      return toggleLiveSignUp(button.live, origin.breadcrumbs);
    case 'addShared':
      return addSharedWorkout(context, button.sharingRecordId, button.workout);
    case 'edit':
      return editCustomWorkout(context, button.workoutId, origin.fromWhere);
    case 'createCustom':
      return createCustomWorkout(context, button.workout, button.title, place);
    case 'join':
      return joinProgram(context, button.program, button.form, origin);
    // The only case that navigates directly, with nothing to wait for.
    case 'editProgram':
      context.goTo('programBuilder', { programId: button.program.id, fromWhere: place });
  }
}

interface ButtonProps {
  readonly button: DetailsButton;
  readonly origin: Origin;
  readonly kind: AppButtonKind;
  /** Name of the page in analytics. */
  readonly place: string;
}

function Button({ button, origin, kind, place }: ButtonProps) {
  const [running, run] = useTask((context) => act(context, button, origin, place));
  // Only some kinds have this field, so its presence is checked before it is read.
  const isPending = 'isPending' in button && button.isPending;
  // A live class the member has signed up for keeps the same action, which toggles the sign-up,
  // but gets another label and a check mark.
  const isSignedUp = button.kind === 'signUp' && button.isSignedUp;
  const label = isSignedUp ? detailsTexts.signedUp : labels[button.kind];
  const icon = isSignedUp ? Check : icons[button.kind];
  // Reports the label as the member sees it, so a tap to undo a sign-up is told apart from a tap
  // to sign up. A fixed screen title wins over the place.
  const cta = {
    buttonText: label,
    screenTitle: screenTitles[button.kind] ?? place,
    destination: destinations[button.kind],
  };
  // Only signing up shows a loading state, although the other kinds run as tasks too. A pending
  // button is rendered without a tap handler.
  return (
    <AppButton
      label={label}
      kind={kind}
      minWidth={210}
      loading={button.kind === 'signUp' && running.busy}
      leadingIcon={icon && <Icon of={icon} />}
      onTap={isPending ? undefined : () => void run()}
      cta={cta}
    />
  );
}

/**
 * The order of the buttons sets their style: start followed by edit gives an accent button and a
 * text button, while join in first place is primary. The kind is also the React key, so a list may
 * contain each kind only once.
 */
interface DetailsButtonsProps {
  readonly buttons: readonly DetailsButton[];
  readonly origin: Origin;
  readonly place?: string | undefined;
}

/** The buttons of a details page. The first is the primary action, the others are text buttons. */
export const DetailsButtons = ({
  buttons,
  origin,
  place = detailsTexts.workoutDetails,
}: DetailsButtonsProps) => (
  <div className={css.buttons}>
    {buttons.map((button, index) => (
      <Button
        key={button.kind}
        button={button}
        origin={origin}
        kind={index > 0 ? 'text' : button.kind === 'start' ? 'accent' : 'primary'}
        place={place}
      />
    ))}
  </div>
);
