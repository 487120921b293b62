/*
 * Offers a button for each sample dialog, and one for the progress display. The dialogs are plain
 * specifications in a record, whose keys become the button labels, so a new dialog needs just an
 * entry. They range from a bare notice to a text input and a message long enough to scroll.
 */
import { AppButton } from '#design/buttons/AppButton.tsx';
import type { AppModalSpec } from '#design/layer/AppModalSpec.ts';
import { showAppModal, withProgress } from '#design/layer/showAppModal.tsx';
import { commonTexts } from '#l10n/common.ts';
import { Sample, SampleGroup } from './Sample.tsx';

/**
 * Stands in for slow work: it resolves to true after two seconds, as setTimeout passes its third
 * argument on to resolve.
 */
const soon = () => new Promise<boolean>((resolve) => setTimeout(resolve, 2000, true));

/**
 * The result type is unknown because the dialogs yield different things: leaving a program gives a
 * boolean, creating one gives the name.
 */
const dialogs: Readonly<Record<string, AppModalSpec<unknown>>> = {
  Notice: {
    title: commonTexts.noInternetConnection,
    message: commonTexts.noInternetConnectionMessage,
    buttons: [{ label: 'OK' }],
  },
  Explanation: {
    title: 'Strength Score',
    message: 'How strong you are compared to others of your age.',
    showCloseButton: true,
    buttons: [{ label: 'OK' }, { label: 'Learn More' }],
  },
  Question: {
    title: 'Are you sure?',
    message:
      'If you end the program without completing all sessions, your program progress will be incomplete.',
    highlight: 'incomplete',
    buttons: [
      { label: 'Leave Program', kind: 'alert', action: soon },
      { label: 'Change schedule' },
      { label: 'Cancel', kind: 'text' },
    ],
    // Does nothing, so the choice isn't remembered.
    onDoNotShowAgain: () => {},
  },
  Input: {
    title: 'Name Your Program',
    showCloseButton: true,
    input: {
      label: 'My Custom Program',
      maxLength: 27,
      // Returns a message for a bad name and undefined for a good one: 'Push/Pull' is refused,
      // 'Push' passes.
      problemOf: (name) => (name.includes('/') ? 'Please leave out any slashes.' : undefined),
    },
    buttons: [{ label: 'Create', action: (name) => name }],
  },
  Long: {
    title: 'A heading that needs more than four lines of thirty pixels gets smaller until it fits',
    message: 'And a long message scrolls inside its dialog. '.repeat(30),
    buttons: [{ label: 'Got it' }],
  },
};

/**
 * The results aren't used, and void marks the promises as deliberately not awaited.
 */
export const DialogSamples = () => (
  <SampleGroup title="Dialogs">
    <Sample title="Tap to open">
      {Object.entries(dialogs).map(([name, dialog]) => (
        <AppButton key={name} label={name} onTap={() => void showAppModal(dialog)} />
      ))}
      <AppButton label="Progress" onTap={() => void withProgress(soon)} />
    </Sample>
  </SampleGroup>
);
