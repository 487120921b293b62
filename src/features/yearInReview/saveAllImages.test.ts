import { expect, test, vi } from 'vitest';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { recordPositiveEngagement } from '#features/settings/recordPositiveEngagement.ts';
import { savePicture } from '#host/sharing.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { saveAllYearInReviewImages } from './saveAllImages.ts';

vi.mock('#design/layer/showAppSnackBar.ts');
vi.mock('#features/settings/recordPositiveEngagement.ts');
vi.mock('#host/sharing.ts');
vi.mock('#telemetry/analytics.ts');

const pictures = (count: number) =>
  Promise.resolve(Array.from({ length: count }, () => new Blob()));
const here = new AbortController().signal;
const left = AbortSignal.abort();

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
    what: 'a page can not be drawn',
    drawing: () => Promise.reject(new Error('No canvas')),
    says: 'Image save error occurred. Please try again.',
    saves: 0,
  },
  { what: 'the member has left', drawing: pictures(3), visit: left, saves: 0 },
])(
  'the member hears how it went, and it counts only if pictures were saved: $what',
  async (one) => {
    const { drawing, fails = [], visit = here, says, saves, counts = false } = one;
    let attempt = 0;
    vi.mocked(savePicture).mockImplementation(async () => {
      attempt += 1;
      if (fails.includes(attempt)) throw new Error('No room');
    });
    await saveAllYearInReviewImages(typeof drawing === 'function' ? drawing() : drawing, visit);
    expect(vi.mocked(showAppSnackBar).mock.calls).toEqual(says ? [[says]] : []);
    expect(attempt).toBe(saves);
    expect(vi.mocked(logAnalyticsEvent).mock.calls).toEqual(
      counts
        ? [
            [
              'contentShared',
              { sharedLayout: 'Year in Review', sharedItem: 'all items', shareType: 'saved' },
            ],
          ]
        : [],
    );
    expect(recordPositiveEngagement).toHaveBeenCalledTimes(counts ? 1 : 0);
    vi.clearAllMocks();
  },
);
