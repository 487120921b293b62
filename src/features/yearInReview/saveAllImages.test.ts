/*
 * Checks what the member sees and what is logged after saving all images, for full, partial and
 * failed saves. Each case runs the real `saveAllYearInReviewImages` inside `runTask`, while spies
 * replace the phone's photos, the snack bar and the engagement record. The analytics events are
 * collected from `trackedEvents` instead.
 */
import { expect, test, vi } from 'vitest';
import { runTask } from '#design/hooks/runTask.ts';
import * as snackBars from '#design/layer/showAppSnackBar.ts';
import * as engagement from '#features/surveys/recordPositiveEngagement.ts';
import * as sharing from '#host/sharing.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import { saveAllYearInReviewImages } from './saveAllImages.ts';

const pictures = (count: number) =>
  Promise.resolve(Array.from({ length: count }, () => new Blob()));

// `fails` holds the attempts that throw, counted from 1. A case without `says` expects no message,
// and one without `counts` expects no event.
test.each([
  { what: 'all are saved', drawing: pictures(3), says: 'All images saved', saves: 3, counts: true },
  {
    what: 'one fails',
    drawing: pictures(3),
    fails: [2],
    says: 'Image save failed',
    saves: 3,
    counts: true,
  },
  {
    what: 'none can be saved',
    drawing: pictures(2),
    fails: [1, 2],
    says: 'Image save failed',
    saves: 2,
  },
  {
    what: 'an image cannot be created',
    // This is a function so that the promise is rejected only when its case runs. A promise
    // rejected while the table is built would have no handler yet and would be reported as an
    // unhandled rejection.
    drawing: () => Promise.reject(new Error('No canvas')),
    says: 'Failed',
    saves: 0,
  },
  { what: 'the member has left', drawing: pictures(3), place: 'closed by now', saves: 0 },
])(
  'saveAllYearInReviewImages shows the result, and logs an event if at least one image was saved: $what',
  async (one) => {
    const { drawing, fails = [], place, says, saves, counts = false } = one;
    // Counts calls, not successes. With `fails: [2]` the second of three calls throws, yet the
    // count reaches 3, which proves that one failure doesn't stop the rest.
    let attempt = 0;
    vi.spyOn(sharing, 'savePicture').mockImplementation(async () => {
      attempt += 1;
      if (fails.includes(attempt)) throw new Error('No room');
    });
    const snackBar = vi.spyOn(snackBars, 'showAppSnackBar').mockReturnValue();
    const engaged = vi.spyOn(engagement, 'recordPositiveEngagement').mockResolvedValue();
    const events: object[] = [];
    const stop = trackedEvents.open(({ properties }) => events.push(properties));
    const drawn = typeof drawing === 'function' ? drawing() : drawing;
    await runTask((context) => saveAllYearInReviewImages(context, drawn), {
      failure: 'Failed',
      ...(place && { place }),
    });
    stop();
    // Comparing the whole list also catches a second message, such as one for success after one
    // for failure.
    expect(snackBar.mock.calls.map(([message]) => message)).toEqual(says ? [says] : []);
    expect(attempt).toBe(saves);
    const shared = { sharedLayout: 'Year in Review', sharedItem: 'all items', shareType: 'saved' };
    expect(events).toEqual(counts ? [shared] : []);
    expect(engaged).toHaveBeenCalledTimes(counts ? 1 : 0);
  },
);
