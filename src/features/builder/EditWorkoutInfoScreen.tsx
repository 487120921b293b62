/*
 * Lets the member edit the name and description of the current draft workout. The fields work on
 * local copies, and the shared draft changes only when Done is tapped, so leaving the page in
 * another way keeps the old texts.
 */
import { useState } from 'react';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { changeDraft, readDraft } from '#features/workoutDraft/currentDraft.ts';
import { MAX_NAME } from '#features/workoutDraft/workoutName.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { change } from '#models/kernel/record.ts';
import type { PageProps } from '#navigation/routes.ts';
import css from './EditWorkoutInfoScreen.module.css';
import { problemOfWorkoutDescription, problemOfWorkoutName } from './names.ts';

const MAX_DESCRIPTION = 255;

/** Edits the name and description of the draft workout. */
export function EditWorkoutInfoScreen({ close }: PageProps<'editWorkoutInfo'>) {
  // React calls the function once, on the first render. The texts from that moment stay fixed, and
  // the edits are compared with them.
  const [known] = useState(readDraft);
  const [title, setTitle] = useState(known.title ?? '');
  const [description, setDescription] = useState(known.description ?? '');
  // An unchanged name is not checked, so a name that the draft already had shows no error and
  // doesn't block an edit of the description.
  const titleProblem = title === known.title ? undefined : problemOfWorkoutName(title);
  const descriptionProblem =
    description === known.description ? undefined : problemOfWorkoutDescription(description);
  // The name must contain more than spaces even if it is unchanged. Done has no action until this
  // is true.
  const isReady = title.trim() !== '' && !titleProblem && !descriptionProblem;
  const save = () => {
    // Spaces at the ends are cut, so "  Legs " is saved as "Legs". A blank description becomes
    // undefined instead of an empty text.
    const texts = { title: title.trim(), description: description.trim() || undefined };
    // Applies the texts to the draft as it is now and not to the copy read at the start, so other
    // changes made in between are kept.
    changeDraft((draft) => change(draft, texts));
    close();
  };
  return (
    <PageScaffold
      title={detailsTexts.editYourWorkout}
      testKey="edit-workout-info-screen"
      rightActions={
        <HeaderTextAction
          label={commonTexts.done}
          onTap={isReady ? save : undefined}
          testKey="edit-workout-info-done-button"
        />
      }
    >
      <div className={css.fields}>
        <AppTextField
          autofocus
          label={builderTexts.workoutName}
          value={title}
          onChange={setTitle}
          errorText={titleProblem}
          maxLength={MAX_NAME}
          autoCapitalize="words"
          enterKeyHint="next"
          onSubmitted="nextField"
          testKey="e2e:workout_name_input"
        />
        <AppTextField
          label={commonTexts.description}
          value={description}
          onChange={setDescription}
          errorText={descriptionProblem}
          maxLength={MAX_DESCRIPTION}
          maxLines={4}
          autoCapitalize="sentences"
          testKey="e2e:description_input"
        />
      </div>
    </PageScaffold>
  );
}
