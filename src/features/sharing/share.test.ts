/*
 * Runs `share` through `runTask` against a stubbed phone or browser and checks what the member and
 * analytics get to see. The table drives one picture through each outcome: success, cancellation,
 * failed drawing and failed sending. Each row states the expected event and message, and leaving
 * one out asserts that it doesn't occur. A separate test covers two pictures sent to a story app
 * one after the other.
 */
import { expect, test, vi } from 'vitest';
import { runTask } from '#design/hooks/runTask.ts';
import type { NativeHost } from '#host/channel.ts';
import { appStore } from '#store/appStore.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import type { DestinationName } from './destinations.ts';
import { share } from './share.ts';

const card = new Blob(['card'], { type: 'image/png' });

/** Mocks a phone with these responses. */
const phone = (answers: Readonly<Record<string, unknown>>): Pick<NativeHost, 'call'> => ({
  // Answers by method name alone. A method without an entry resolves to undefined, which is how
  // `phone({})` stands for a story app that accepts the image, while an `Error` entry makes the
  // call reject.
  call: async (_channel, method) => {
    const answer = method === 'writeTemporary' ? '/tmp/card.png' : answers[method];
    if (answer instanceof Error) throw answer;
    return answer;
  },
});

interface Case {
  readonly what: string;
  readonly to: DestinationName;
  /**
   * Makes the picture promise reject, so `share` stops before it sends anything and the row needs
   * neither a host nor a browser.
   */
  readonly hasNoPicture?: boolean;
  readonly host?: Pick<NativeHost, 'call'>;
  readonly browser?: (data: ShareData) => Promise<void>;
  /** Expected analytics event. Undefined if none is expected. */
  readonly event?: Readonly<Record<string, string>>;
  /**
   * Exact text of the alert. Undefined if no alert may appear, as after a cancellation.
   */
  readonly says?: string;
}

const direct = { shareType: 'shared directly' };
/**
 * Returns a function, so the rejection is created only when `navigator.share` is called.
 */
const refused = (name: string) => () => Promise.reject(new DOMException('No', name));

test.each<Case>([
  {
    what: 'the phone returns the destination',
    to: 'share',
    host: phone({ file: { success: true, destination: 'com.mail' } }),
    event: { ...direct, shareDestination: 'com.mail' },
  },
  {
    what: 'the phone returns no destination',
    to: 'share',
    host: phone({ file: { success: true, destination: 'null/null' } }),
    event: { ...direct, shareDestination: 'unknown' },
  },
  {
    what: 'the member closes the phone’s sheet',
    to: 'share',
    host: phone({ file: { success: false } }),
  },
  {
    what: 'the browser has shared the image',
    to: 'share',
    browser: async () => {},
    event: { ...direct, shareDestination: 'unknown' },
  },
  { what: 'the member closes the browser’s sheet', to: 'share', browser: refused('AbortError') },
  {
    what: 'the browser’s sheet is already open',
    to: 'share',
    browser: refused('InvalidStateError'),
  },
  {
    what: 'the browser does not allow sharing',
    to: 'share',
    browser: refused('NotAllowedError'),
    says: 'Image share error occurred. Please try again.',
  },
  {
    what: 'the image could not be created',
    to: 'save',
    hasNoPicture: true,
    says: 'Image save error occurred. Please try again.',
  },
  {
    what: 'the storage of the phone is full',
    to: 'save',
    host: phone({ save: { isSuccess: false } }),
    says: 'Image save failed',
  },
  {
    what: 'the phone has saved the image',
    to: 'save',
    host: phone({ save: { isSuccess: true } }),
    event: { shareType: 'saved' },
    says: 'Image saved',
  },
  {
    what: 'the native shell cannot save photos',
    to: 'save',
    host: phone({ save: Object.assign(new Error('No such service'), { code: 'channel-error' }) }),
    event: { shareType: 'saved' },
    says: 'Image saved',
  },
  {
    what: 'the story app has received the image',
    to: 'instagram',
    host: phone({}),
    event: { ...direct, shareDestination: 'Instagram Stories' },
  },
  {
    what: 'the story app fails',
    to: 'instagram',
    host: phone({ instagramStory: new Error('Not installed') }),
    says: 'Instagram story share failed',
  },
])('share handles this case: $what', async ({ to, hasNoPicture, host, browser, event, says }) => {
  // Rows without a host set this global to undefined, and rows without a browser do the same to
  // `navigator.share`, so each row offers only the route it describes.
  vi.stubGlobal('wexalHost', host);
  vi.stubGlobal('navigator', { share: browser });
  const events: unknown[] = [];
  // Keeps only the name and properties, the two parts that the assertion below compares.
  trackedEvents.open(({ event: name, properties }) => events.push([name, properties]));
  const picture = hasNoPicture
    ? Promise.reject(new Error('Failed to draw'))
    : Promise.resolve(card);
  const item = { pictures: [picture], fileName: 'wexal_workout.png', title: 'Workout Summary' };
  const properties = { sharedItem: 'Workout Summary' };
  await runTask((context) => share(context, { ...item, properties }, to));
  // Compares the whole list, so a duplicate event fails as well as a missing one. The properties
  // of the item must come through merged with those of the row.
  expect(events).toEqual(event ? [['contentShared', { ...properties, ...event }]] : []);
  // Without an alert the optional chain gives undefined, which equals a missing `says`.
  expect(document.querySelector('[role=alert]')?.textContent).toBe(says);
  const { occurredPositiveEngagementTypes: engagements = [] } = appStore.getState();
  // Engagement has to go together with the event: a cancelled or failed share must record neither.
  expect(engagements.length > 0).toBe(event !== undefined);
});

test('share sends the next story when the member returns, even if the phone responds later', async () => {
  const begun = vi.fn<() => void>();
  const call: NativeHost['call'] = async (_channel, method) => {
    if (method === 'writeTemporary') return '/tmp/card.png';
    begun();
    // Fires while the call is still pending, so code that began to listen only after the phone's
    // response would miss this event and not send the second story.
    document.dispatchEvent(new Event('visibilitychange'));
    return undefined;
  };
  vi.stubGlobal('wexalHost', { call });
  const pictures = [Promise.resolve(card), Promise.resolve(card)];
  const item = { pictures, fileName: 'selfie.png', title: 'Photos', properties: {} };
  await runTask((context) => share(context, item, 'instagram'));
  // One call for each of the two pictures; writing the temporary files isn't counted.
  expect(begun).toHaveBeenCalledTimes(2);
});
