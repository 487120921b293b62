/*
 * Renders whole pages against a mock server and checks what a member sees and can do with the
 * clips of a workout: play, share, save and delete them, also when requests fail or the session
 * ends. Most tests first pick a suitable workout with filmedWorkout, then open a page with its
 * ids, and bend the server's replies either in `prepare`, before the page loads, or later through
 * `app.server`. The ids come from a separately created sample database, so it has to hold the same
 * data as the one behind the server.
 */
import { act, cleanup, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import * as hints from '#design/layer/openTooltip.tsx';
import * as sharing from '#host/sharing.ts';
import type { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { Movement } from '#models/catalogue/movement.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { endSession } from '#store/session.ts';
import { SessionEndedError } from '#telemetry/errorReports.ts';
import { createSampleDatabase } from '../../../mock-server/data/database.ts';
import { feedbackOn, isFilmed } from '../../../mock-server/handlers/feedback.ts';
import { setActivitiesOf } from '../../../mock-server/handlers/setActivities.ts';
import type { MockServer } from '../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { saveAllClips } from './saveClip.ts';
import { loadWorkoutClips } from './setClips.ts';

const as = 'active-member';

/** Returns a workout with coaching cues and at least one filmed set that matches `isWanted`. */
function filmedWorkout(
  isWanted: (set: WorkoutSetActivity, hasCues: boolean) => boolean = () => true,
) {
  // Used to look up ids and expectations. Changes that a page makes end up in app.server.db, not
  // here.
  const db = createSampleDatabase();
  const member = db.members.get(as)!;
  const filmedSets = (history: WorkoutHistory) =>
    setActivitiesOf({ history, member }).filter((set) => isFilmed(set, db));
  const hasCues = (set: WorkoutSetActivity) => feedbackOn(set, db).length > 0;
  // The wanted set and the set with cues may be two different ones. If no workout matches, history
  // is undefined and the helper throws before a page is rendered.
  const history = member.history.find((one) => {
    const sets = one.isInProgram ? filmedSets(one) : [];
    return sets.some((set) => isWanted(set, hasCues(set))) && sets.some(hasCues);
  })!;
  const sets = filmedSets(history);
  // Holds the values for workoutSummary. The review page needs just workoutHistoryId, so one test
  // passes the same object to both pages.
  const summary = { workoutHistoryId: history.id, workoutId: history.workoutId, userId: as };
  return { history, summary, sets, withCues: sets.filter(hasCues) };
}

beforeEach(() => {
  // Videos can't play in unit tests.
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue();
  vi.stubGlobal('Worker', undefined); // runs the worker's tasks in the test itself
});

test('WexalVisionSetFeedbackScreen explains coaching cues before the first clip', async () => {
  const { history, withCues } = filmedWorkout();
  const values = { workoutHistoryId: history.id, workoutSetActivityId: withCues[0]!.id };
  const app = await renderScreen('wexalVisionSetFeedback', values, { as });
  await app.see('Clips with coaching cues');
  await app.tap('Got it');
  await app.dontSee('Clips with coaching cues');
  await app.tap('Off');
  await app.see('Rep');
  await app.tap('Side');
  await app.see('Rep');
  // Opening the screen marks this one set as reviewed, and changing the view doesn't add a second
  // entry.
  expect(selectFromStore((state) => state.reviewedFeedbackBySetActivityId)).toEqual([
    withCues[0]!.id,
  ]);
  // The setting reaches the server some time after the tap on "Got it", so the test has to poll
  // for it.
  await expect
    .poll(() => app.server.db.members.get(as)!.settings.hasSeenCoachingCuesPopup)
    .toBe(true);
});

test('WexalVisionSetFeedbackScreen waits for a tap if the phone blocks autoplay', async () => {
  // Asks for a filmed set without cues, because the explanation of coaching cues would otherwise
  // open over the player and its Play button.
  const { history, sets, withCues } = filmedWorkout((_set, hasCues) => !hasCues);
  const { id } = sets.find((set) => !withCues.includes(set))!;
  // Browsers reject play() with an error of this name if they require a user gesture first.
  const refused = new DOMException('', 'NotAllowedError');
  const play = vi.spyOn(HTMLMediaElement.prototype, 'play').mockRejectedValue(refused);
  const values = { workoutHistoryId: history.id, workoutSetActivityId: id };
  const app = await renderScreen('wexalVisionSetFeedback', values, { as });
  await app.control('Play');
  // From here on play() succeeds, as it does in a browser once the member has tapped.
  play.mockResolvedValue();
  await app.tap('Play');
  await app.see('Pause');
});

test('WexalVisionSetFeedbackScreen plays one clip if the other is missing, and can retry if both are', async () => {
  const { history, sets } = filmedWorkout();
  const values = { workoutHistoryId: history.id, workoutSetActivityId: sets[0]!.id };
  const app = await renderScreen('wexalVisionSetFeedback', values, {
    as,
    prepare: (server) => {
      // The front video fails twice and the side video once. The first load therefore gets neither
      // and offers a retry; the second gets the side video alone.
      server.fail(endpoints.workoutSetActivityFrontUploadsVideo, 404, 2);
      server.fail(endpoints.workoutSetActivityUploadsVideo, 404, 1);
    },
  });
  await app.tap('Try Again');
  // The Delete button shows that the player has loaded. Without this wait, the next check could
  // pass on a page that is still empty.
  await app.see('Delete');
  await app.dontSee('Front');
});

test('movementSummary opens the clips of the tapped side', async () => {
  const { history, sets } = filmedWorkout((set) => set.sideNumber === 1);
  // Side numbers start at 0, so sideNumber 1 is the side that the page labels "Side 2".
  const second = sets.find(({ sideNumber }) => sideNumber === 1)!;
  const { movementId } = second;
  const app = await renderScreen(
    'movementSummary',
    { workoutHistoryId: history.id, movementId, fromWhere: 'movementTotalHistory', index: 0 },
    { as },
  );
  await app.see('Side 2');
  // Waits for a second button, because the index 1 below needs the buttons of both sides to be
  // there.
  const buttons = await waitFor(() => {
    const found = screen.getAllByLabelText('Play Clips');
    expect(found.length).toBeGreaterThan(1);
    return found;
  });
  await app.user.click(buttons[1]!);
  const { values } = await app.seePage('wexalVisionSetFeedback');
  expect(values).toMatchObject({ workoutSetActivityId: second.id });
});

test('WexalVisionSetFeedbackScreen shares the files of a set under a valid file name', async () => {
  const { history, sets } = filmedWorkout();
  const save = vi.spyOn(sharing, 'savePicture').mockResolvedValue();
  const values = { workoutHistoryId: history.id, workoutSetActivityId: sets[0]!.id };
  const app = await renderScreen('wexalVisionSetFeedback', values, {
    as,
    prepare: (server) => {
      // The share button is behind this feature flag, which has to be set before the page renders.
      storeActions().setFeatureFlagOverrides(new Map([['mobile_debug_share_lumero_set', true]]));
      const movement = server.db.catalogue.movement(sets[0]!.movementId)!;
      // The slash, the colon and the space in this name must all be gone from the file name
      // expected below.
      const body = [Movement.write({ ...movement, name: 'Up/Down: Squat' })];
      server.reply(endpoints.movements, { body }, Infinity);
    },
  });
  await app.tap('Share Lumero set');
  await expect.poll(() => save.mock.calls.length).toBe(1);
  const { name, content } = save.mock.calls[0]![0];
  expect(name).toBe(`UpDownSquat_set_1_activity_${history.id}.zip`);
  // A zip archive stores the names of its entries uncompressed, so they can be found in its text.
  // Each name occurs twice, in the entry's own header and in the central directory, hence the Set.
  // There is no side.csv, because only the front view has keypoints.
  const packed = (await content.text()).match(/\b(front|side)\.(mp4|csv)/g);
  expect(new Set(packed)).toEqual(new Set(['front.mp4', 'front.csv', 'side.mp4']));
});

// The status decides between "nothing there" and "failed". For the list of uploads, a 404 means
// that there are no clips, while a 500 offers a retry. For cues and sets, even a 404 counts as a
// failure.
test.each([
  ['no cues', endpoints.triggeredFeedback, { body: [] }, 'No Clips with Coaching Cues'],
  [
    'no clips',
    endpoints.workoutSetActivitiesUploads,
    { status: 404 },
    'No Clips with Coaching Cues',
  ],
  ['cues that fail to load', endpoints.triggeredFeedback, { status: 404 }, 'Try Again'],
  ['sets that fail to load', endpoints.workoutActivity, { status: 404 }, 'Try Again'],
  ['clips that fail to load', endpoints.workoutSetActivitiesUploads, { status: 500 }, 'Try Again'],
  [
    'metadata that fails to load',
    endpoints.workoutSetActivityUploadsFormFeedbackMetadata,
    { status: 500 },
    'Try Again',
  ],
])(
  'WexalVisionReviewFeedbackScreen shows a message for %s',
  async (_what, endpoint, reply, text) => {
    const { history } = filmedWorkout();
    const app = await renderScreen(
      'wexalVisionReviewFeedback',
      { workoutHistoryId: history.id },
      { as, prepare: (server) => server.reply(endpoint, reply, Infinity) },
    );
    await app.see(text);
  },
);

test('WexalVisionReviewFeedbackScreen shows clips that arrive while it is open', async () => {
  const { history } = filmedWorkout();
  const values = { workoutHistoryId: history.id };
  const prepare = (server: MockServer) =>
    server.fail(endpoints.workoutSetActivitiesUploads, 404, Infinity);
  const app = await renderScreen('wexalVisionReviewFeedback', values, { as, prepare });
  await app.see('No Clips with Coaching Cues');
  // Ends the 404 replies, so that the next request for uploads finds the clips.
  app.server.reset();
  // Loads the clips from outside the page, which must then update through the store. The call is
  // in act because it changes a mounted page.
  await act(() => loadWorkoutClips(as, history.id, true));
  await app.see(/coaching cues?$/);
});

test('WexalVisionReviewFeedbackScreen shows clips before their metadata exists', async () => {
  const { history } = filmedWorkout();
  const app = await renderScreen(
    'wexalVisionReviewFeedback',
    { workoutHistoryId: history.id },
    {
      as,
      prepare: (server) => {
        // A 404 means that the metadata doesn't exist yet, and the clips must appear without it. A
        // 500 from the same endpoint leads to "Try Again" in the table above.
        server.fail(endpoints.workoutSetActivityUploadsFormFeedbackMetadata, 404, Infinity);
        server.fail(endpoints.workoutSetActivityUploadsFrontFormFeedbackMetadata, 404, Infinity);
      },
    },
  );
  // The set number usually comes from the clip's metadata. Without it, selectClipItems falls back
  // to the repetition of the set.
  await app.see('Set 1');
  await app.tap(/coaching cues?$/);
  await app.see('Front');
});

test.each<[string, (server: MockServer) => void]>([
  [
    'uploaded',
    (server) =>
      server.reply(
        endpoints.workoutSetActivitiesUploads,
        { body: [{ id: 'late', userId: as, workoutSetActivityId: '', movementId: '' }] },
        Infinity,
      ),
  ],
  [
    'analyzed',
    (server) => {
      server.fail(endpoints.workoutSetActivityUploadsFormFeedbackMetadata, 404, Infinity);
      server.fail(endpoints.workoutSetActivityUploadsFrontFormFeedbackMetadata, 404, Infinity);
    },
  ],
])(
  'workoutSummary does not advertise the form camera while clips are being %s',
  async (_what, prepare) => {
    const { history, summary } = filmedWorkout();
    const app = await renderScreen('workoutSummary', summary, { as, prepare });
    // Counts all sets of the workout, filmed or not, because the page asks for the uploads of
    // every set.
    const { length } = setActivitiesOf({ history, member: app.server.db.members.get(as)! });
    const asked = () => app.server.requests(endpoints.workoutSetActivitiesUploads).length;
    // That a text is absent proves little before the page has asked about all sets, so this wait
    // comes first.
    await expect.poll(asked).toBe(length);
    await app.see('Targeted Muscles');
    await app.dontSee(/Unlock Coaching Cues/);
  },
);

test('WexalVisionReviewFeedbackScreen shows the workout, and opens the clips of a set with coaching cues', async () => {
  const { history, withCues } = filmedWorkout();
  const app = await renderScreen(
    'wexalVisionReviewFeedback',
    { workoutHistoryId: history.id },
    { as, prepare: (server) => server.reply(endpoints.coaches, { body: [] }) },
  );
  await app.see(new RegExp(`^${history.coachName}\\s•.*Workout`)); // even if the coach has left
  await app.tap(/coaching cues?$/);
  const { values } = await app.seePage('wexalVisionSetFeedback');
  // The cards keep the order of the sets, so the first card belongs to the first set with cues.
  expect(values).toMatchObject({ workoutSetActivityId: withCues[0]!.id });
});

test.each(['wexalVisionReviewFeedback', 'workoutSummary'] as const)(
  '%s still shows the clips after a reload without a connection',
  async (page) => {
    const { summary } = filmedWorkout();
    const before = await renderScreen(page, summary, { as });
    await before.see(/coaching cues?$/);
    // Unmounts the first page, so that its cards can't satisfy the check at the end.
    cleanup();
    endSession(); // clears everything outside the store, as a reload does
    const app = await renderScreen(page, summary, {
      as,
      prepare: (server) => server.fail('everything', 500, Infinity),
    });
    await app.see(/coaching cues?$/);
  },
);

test('WexalVisionSetFeedbackScreen shows the saved cues if the server fails', async () => {
  const { history } = filmedWorkout();
  const values = { workoutHistoryId: history.id };
  const app = await renderScreen('wexalVisionReviewFeedback', values, { as });
  const card = await app.control(/coaching cues?$/);
  // The failure starts after the card is visible, when the cues are already in the store. Failing
  // earlier would test a page that has no saved cues.
  app.server.fail(endpoints.triggeredFeedback, 500, Infinity);
  await app.user.click(card);
  await app.tap('Got it'); // only shown if there are cues
  await app.see('Delete');
});

test('WexalVisionSetFeedbackScreen plays a clip if the metadata of the other one fails to load', async () => {
  const { history, withCues } = filmedWorkout();
  const values = { workoutHistoryId: history.id, workoutSetActivityId: withCues[0]!.id };
  const app = await renderScreen('wexalVisionSetFeedback', values, {
    as,
    // Only the metadata of the side view fails. The review page turns such a 500 into an error,
    // but here the other clip is enough to open the player.
    prepare: (server) =>
      server.fail(endpoints.workoutSetActivityUploadsFormFeedbackMetadata, 500, Infinity),
  });
  await app.tap('Got it');
  await app.see('Delete');
});

test('WexalVisionSetFeedbackScreen closes even if the clips could not be deleted', async () => {
  const { history, sets } = filmedWorkout();
  const values = { workoutHistoryId: history.id, workoutSetActivityId: sets[0]!.id };
  const app = await renderScreen('wexalVisionSetFeedback', values, { as });
  // Limits the failure to one delete request. The message below still speaks of 2 clips, because
  // one request covers the front and side videos of a set.
  app.server.fail(endpoints.workoutSetActivitiesUploads, 500, 1, 'delete');
  await app.tap('Delete');
  await app.tap('Delete Clips');
  await app.see('There was an issue deleting 2 clips. Please try again.');
  // The change of page shows that the screen has closed in spite of the error.
  await app.seePage('notFound');
});

test('movementSummary keeps the clips selected that could not be deleted', async () => {
  const { history, sets } = filmedWorkout((set) => set.sideNumber === 1);
  const { movementId } = sets.find(({ sideNumber }) => sideNumber === 1)!;
  const app = await renderScreen(
    'movementSummary',
    { workoutHistoryId: history.id, movementId, fromWhere: 'movementTotalHistory', index: 0 },
    { as, prepare: (server) => server.fail(endpoints.workoutActivity) },
  );
  await app.tap('Try Again');
  await app.tap('Delete Clips...');
  await app.tap('Select All');
  // The button that opens the dialog and the one that confirms it have the same label. Waiting for
  // the question in between keeps the second tap from hitting the first button again.
  const remove = async (button: string) => {
    await app.tap(button);
    await app.see('Delete these clips?');
    await app.tap(button);
  };
  // The 4 clips belong to two sets, with one delete request for each set. One failure therefore
  // leaves 2 clips, which must remain selected for the second attempt.
  app.server.fail(endpoints.workoutSetActivitiesUploads, 500, 1, 'delete');
  await remove('Delete 4 clips');
  await app.see('There was an issue deleting 2 clips. Please try again.');
  await app.see('2 Selected');
  await remove('Delete 2 clips');
  await app.see('2 clips deleted');
  // With no clips left, both the play buttons and the selection mode with its Cancel button must
  // be gone.
  await app.dontSee('Play Clips');
  await app.dontSee('Cancel');
});

test('workoutSummary saves the other clips if one of them fails, and shows an error', async () => {
  const { summary, sets } = filmedWorkout();
  const app = await renderScreen('workoutSummary', summary, {
    as,
    prepare: (server) => {
      server.fail(endpoints.workoutSetActivityUploadsFormFeedbackMetadata, 404); // the metadata doesn't exist yet
      server.fail(endpoints.workoutSetActivityUploadsVideo, 404);
    },
  });
  vi.spyOn(hints, 'openTooltip').mockReturnValue(undefined); // the tooltip would cover the menu
  // Saving ends in a click on a link. The mock counts these clicks and keeps the browser from
  // following the links.
  const save = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue();
  await app.see('Coaching Cues');
  await app.tap('Utility Menu');
  await app.tap('Download All Lumero Clips');
  await app.see('Video save failed');
  // Each filmed set has two videos, and one download fails: 3 sets would give 2 * 3 - 1 = 5 saved
  // files. The missing metadata must not cost a file.
  expect(save).toHaveBeenCalledTimes(2 * sets.length - 1);
});

test('saveAllClips stops without a message after log-out', async () => {
  const { summary } = filmedWorkout();
  // The request for the video gets no answer, which keeps saveAllClips busy until the session
  // ends.
  const prepare = (server: MockServer) => server.hang(endpoints.workoutSetActivityUploadsVideo);
  const app = await renderScreen('workoutSummary', summary, { as, prepare });
  await app.see('Coaching Cues');
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue();
  const known = selectFromStore((state) => state.workoutHistoryDetails);
  const saving = saveAllClips(known!.get(summary.workoutHistoryId)!);
  const asked = () => app.server.requests(endpoints.workoutSetActivityUploadsVideo).length;
  // Log-out has to interrupt a running download, so the test waits until the request has reached
  // the server.
  await expect.poll(asked).toBe(1);
  endSession();
  // The caller can tell this error from a failed download by its class.
  await expect(saving).rejects.toBeInstanceOf(SessionEndedError);
});

test('workoutSummary shows tooltips that lead to the clips', async () => {
  const { history, summary } = filmedWorkout();
  const app = await renderScreen('workoutSummary', summary, { as });
  const hint = 'See workout movements and access Lumero clips in the Movements tab';
  // A tap on the tooltip itself dismisses it, which the next line checks.
  await app.user.click(await app.see(hint));
  await app.dontSee(hint);
  // The label of the tab contains the number of movements in the workout.
  await app.tap(`Movements (${history.movementSets?.length})`);
  await app.see('Tap on a movement to see Lumero clips');
});
