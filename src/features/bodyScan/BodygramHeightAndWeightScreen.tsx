/*
 * Lets the member confirm or correct height and weight before a scan, and saves them to the
 * profile. The pickers and the conversions to and from the profile come from the shared
 * `profileQuestions`. A successful save replaces this page with the instructions or directly with
 * the camera, depending on the flags it was opened with.
 */
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { useTask } from '#design/hooks/useTask.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PageHeading } from '#design/text/PageHeading.tsx';
import { profileQuestions } from '#features/profile/profileQuestions.tsx';
import { saveProfile } from '#features/profile/saveProfile.ts';
import { bodyScanTexts } from '#l10n/bodyScan.ts';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember, useMemberId } from '#store/member.ts';
import css from './BodygramHeightAndWeightScreen.module.css';

const { height: heightQuestion, weight: weightQuestion } = profileQuestions;
/**
 * Renamed with a capital letter because JSX treats a lower-case tag as an HTML element, not as a
 * component.
 */
const { picker: HeightPicker } = heightQuestion;
const { picker: WeightPicker } = weightQuestion;

/** Asks for the member's current height and weight, which the scan needs for correct results. */
export function BodygramHeightAndWeightScreen({
  needToOpenInstructions,
  needToOpenBodygramHome,
}: PageProps<'bodygramHeightAndWeight'>) {
  const memberId = useMemberId();
  const member = useFromStore(selectSignedInMember);
  // Undefined means that the member hasn't touched the picker, so the profile's value still
  // applies, even if it arrives after the first render.
  const [chosenHeight, setHeight] = useState<number>();
  const [chosenWeight, setWeight] = useState<number>();
  // Takes the member's choice, then the profile, then 0 for unknown. For a new member who picks 70
  // as the height, the height is 70 and the weight 0, so Continue stays disabled until a weight is
  // chosen as well.
  const height = chosenHeight ?? (member && heightQuestion.read(member)) ?? 0;
  const weight = chosenWeight ?? (member && weightQuestion.read(member)) ?? 0;
  const [, save] = useTask(
    async (context) => {
      // Both values go into one patch, including those the member left unchanged, so a single
      // request saves them.
      const patch = { ...heightQuestion.patch(height), ...weightQuestion.patch(weight) };
      // Navigation waits for the save. If it fails, the page stays open with the chosen values,
      // and Continue can be tapped again.
      await context.save(() => saveProfile(memberId, patch));
      // The way through the instructions always asks for `bodygramHome` after the scan. The direct
      // way passes on the flag of this page, and without it the camera simply closes when it is
      // done.
      if (needToOpenInstructions)
        context.replace('bodygramInstructions', {
          needToOpenCamera: true,
          needToOpenBodygramHome: true,
        });
      else context.replace('bodygramCamera', { needToOpenBodygramHome });
    },
    [commonTexts.error, socialTexts.failedToUpdatePersonalInfo],
  );
  return (
    <PageScaffold
      testKey="e2e:bodygram-height-and-weight-screen"
      bottom={
        <AppButton
          label={commonTexts.continueText}
          minWidth={149}
          onTap={height > 0 && weight > 0 ? () => void save() : undefined}
        />
      }
    >
      <PageHeading className={css.title}>{bodyScanTexts.checkYourHeightAndWeight}</PageHeading>
      <p className={css.explanation}>{bodyScanTexts.checkYourHeightAndWeightDescription}</p>
      <h2 className={css.label}>{commonTexts.height}</h2>
      <div data-testid="e2e:height-selector">
        <HeightPicker value={height} onChange={setHeight} />
      </div>
      <h2 className={css.label}>{commonTexts.weight}</h2>
      <div data-testid="e2e:weight-selector">
        <WeightPicker value={weight} onChange={setWeight} />
      </div>
    </PageScaffold>
  );
}
