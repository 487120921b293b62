/*
 * Lets the member choose among the photos, send them to a destination, and leave. Two lists drive
 * the page: `chosen` is what the next tap sends, and `unsaved` is what would be lost on leaving.
 * Sending shrinks `unsaved`, and leaving asks for confirmation while it has entries. Saving has
 * its own button, so it is taken out of the row of other destinations.
 */
import { Check, Download } from 'lucide';
import { useEffect, useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { useUnsaved } from '#design/fields/useUnsaved.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { offerReturn } from '#design/layer/offerReturn.ts';
import type { StoryApp } from '#host/sharing.ts';
import { checkStoryApps } from '#host/sharing.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import type { Selfie } from '#models/social/sharing.ts';
import { useBackHandler, useInterruptionHandler } from '#navigation/backHandlers.ts';
import { goTo } from '#navigation/navigator.ts';
import { useMemberId } from '#store/member.ts';
import type { DestinationName } from '../destinations.ts';
import { destinationOf, destinationsFor } from '../destinations.ts';
import { awardSelfieAchievement, deleteSelfies } from '../selfieRequests.ts';
import { share } from '../share.ts';
import { Photo } from './Photo.tsx';
import css from './ShareSelfies.module.css';

interface ShareSelfiesProps {
  readonly selfies: readonly Selfie[];
  /** Name of the card on the photos, for analytics. */
  readonly filter: string | undefined;
}

/**
 * The first button gives true and the second has no action, so `leave` goes on only after the
 * first.
 */
const deletion = {
  title: detailsTexts.areYouSure,
  message: sharingTexts.exitShareSelfieScreenDescription,
  buttons: [
    { label: sharingTexts.closeAndDelete, action: () => true },
    { label: commonTexts.back },
  ],
};

/**
 * Shows photos to save or share. They are deleted when the member leaves, after a confirmation if
 * one wasn't saved or shared.
 */
export function ShareSelfies({ selfies, filter }: ShareSelfiesProps) {
  const userId = useMemberId();
  // Starts with all photos selected. Both lists hold the same objects as `selfies` and are
  // compared by identity, so copying a photo object would break the selection and the unsaved
  // check.
  const [chosen, choose] = useState<readonly Selfie[]>(selfies);
  const [unsaved, setUnsaved] = useState<readonly Selfie[]>(selfies);
  // Empty until the check is done, so the story destinations appear a moment after the others.
  const [storyApps, setStoryApps] = useState<readonly StoryApp[]>([]);
  useEffect(() => void checkStoryApps().then(setStoryApps), []);

  const [, leave] = useTask(async (context) => {
    // Stops before anything is deleted if the member goes back. With no unsaved photos, the page
    // closes without a question.
    if (unsaved.length > 0 && !(await context.showModal(deletion))) return;
    // Deletes all photos of the page, including those that weren't selected. The page doesn't wait
    // for this before it closes.
    deleteSelfies(userId, selfies);
    // Also makes `isOnlyHere` false, so the warnings about unsaved photos end with the page.
    setUnsaved([]);
    context.close();
  });
  useBackHandler(() => void leave(), true);
  // Opens this page again with the same photos, for a member who was interrupted and wants to
  // return.
  const openPhotos = () =>
    goTo('shareSelfie', { extra: selfies, selectedOverlayName: filter, fullScreenDialog: true });
  // The server keeps the photos from the trainer.
  const isOnlyHere = unsaved.some(({ uploadId }) => uploadId === undefined);
  useInterruptionHandler(() => void offerReturn(deletion, openPhotos), isOnlyHere);
  useUnsaved(isOnlyHere);

  const [sending, send] = useTask(async (context, to: DestinationName) => {
    const item = {
      pictures: chosen.map(({ photo }) => Promise.resolve(photo)),
      fileName: 'wexal_selfie.png',
      title: sharingTexts.shareWorkoutPhoto,
      properties: { sharedItem: 'Selfie', filter: filter?.trim() || undefined },
    };
    await share(context, item, to);
    // Runs after `share` has finished, and not if it throws. Of photos A, B and C, sending A and C
    // leaves B, so leaving still asks for confirmation.
    setUnsaved(unsaved.filter((one) => !chosen.includes(one)));
    // Saving to the phone doesn't count for the achievement. The request isn't awaited, so the
    // buttons don't stay busy for it.
    if (to !== 'save') void awardSelfieAchievement(userId);
  });
  // Gives no handler while nothing is selected or a task is running, which prevents sending the
  // same photos twice at once.
  const tap = (to: DestinationName) =>
    chosen.length > 0 && !sending.busy ? () => void send(to) : undefined;
  // Adds a photo by filtering `selfies`, which keeps the original order: with A and C selected,
  // tapping B gives A, B, C instead of A, C, B.
  const toggle = (selfie: Selfie) =>
    choose(
      chosen.includes(selfie)
        ? chosen.filter((one) => one !== selfie)
        : selfies.filter((one) => one === selfie || chosen.includes(one)),
    );
  // A single photo is shown without a toggle, so it stays selected and the destinations remain
  // available.
  const [only] = selfies;

  return (
    <>
      <div className={css.photos}>
        {only && selfies.length === 1 ? (
          <Photo file={only.photo} />
        ) : (
          <ContentRow>
            {selfies.map((selfie, index) => (
              <Tappable
                key={index}
                feedback="scale"
                label={`${sharingTexts.photo} ${index + 1}`}
                aria-pressed={chosen.includes(selfie)}
                onTap={() => toggle(selfie)}
                className={css.choice}
              >
                <Photo file={selfie.photo} />
                <span className={css.mark}>
                  {chosen.includes(selfie) && <Icon of={Check} size={16} />}
                </span>
              </Tappable>
            ))}
          </ContentRow>
        )}
      </div>
      <div className={css.destinations}>
        {destinationsFor(storyApps, chosen.length)
          .filter((name) => name !== 'save')
          .map((name) => (
            <Tappable key={name} onTap={tap(name)} className={css.destination}>
              <Icon of={destinationOf(name).icon} size={32} />
              {destinationOf(name).label}
            </Tappable>
          ))}
      </div>
      <AppButton
        label={chosen.length > 1 ? sharingTexts.saveImages : sharingTexts.saveImage}
        leadingIcon={<Icon of={Download} />}
        fullWidth
        loading={sending.busy}
        onTap={tap('save')}
      />
    </>
  );
}
