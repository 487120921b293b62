/*
 * Runs `startFeatureFlags` against a mock service whose clients respond on command, so that a test
 * decides which user's response arrives first. Users and text requests go through the module's
 * shared channels, while each call of `recordingService` creates new records of clients and
 * values. The last test compares the catalogue with `FeatureFlagType` instead.
 */
import { expect, test, vi } from 'vitest';
import { FeatureFlagType } from '#models/account/featureFlags.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import type { FlagUser } from '../featureFlags.ts';
import { identifyFeatureFlagUser, textOfFlag } from '../featureFlags.ts';
import type { FlagContext } from '../outside/services.ts';
import { featureFlagCatalogue } from './catalogue.ts';
import { startFeatureFlags } from './startFeatureFlags.ts';

const nobody: FlagUser = {
  member: undefined,
  installationId: 'phone',
  featureGroups: undefined,
  environment: 'prod',
};
/**
 * The capital letters in the address show that the context has it in lower case, while the
 * attributes keep it unchanged.
 */
const member: FlagUser = {
  ...nobody,
  member: UserInfo.make({ id: 'alex', email: 'Alex@Wexal.test' }),
};

/**
 * Starts feature flags with a mock service, which records its clients. A client responds when the
 * test calls `answer`.
 */
function recordingService() {
  // Has one entry for each connection, in order, so its length tells how often the flags were
  // requested.
  const clients: {
    readonly context: FlagContext;
    readonly close: ReturnType<typeof vi.fn>;
    answer(flags: readonly string[]): void;
  }[] = [];
  const values = new Map<FeatureFlagType, boolean>();
  startFeatureFlags(
    (context, onChange) => {
      let on: readonly string[] = [];
      // A placeholder for the type checker. The promise below runs its callback at once, so the
      // real function is in place before `answer` can be called.
      let resolve = () => {};
      const ready = new Promise<void>((done) => (resolve = done));
      const close = vi.fn<() => void>();
      // Sets `on` first, because `onChange` reads the flags through `isOn` before it returns.
      const answer = (flags: readonly string[]) => {
        on = flags;
        resolve();
        onChange(flags);
      };
      clients.push({ context, close, answer });
      // `textOf` ignores the name of the flag and returns the whole answer, so `['1.0.0']` reads
      // as `1.0.0`.
      return { ready, isOn: (flag) => on.includes(flag), textOf: () => on.join(), close };
    },
    (flag, isOn) => values.set(flag, isOn),
  );
  return { clients, values };
}

test('startFeatureFlags ignores the flags of the previous user after sign-in', () => {
  const { clients, values } = recordingService();
  identifyFeatureFlagUser(nobody);
  identifyFeatureFlagUser(member);
  const [first, second] = clients;
  expect(first?.context.user).toMatchObject({ key: 'phone', anonymous: true });
  expect(first?.close).toHaveBeenCalled();
  expect(second?.context).toMatchObject({
    email: 'alex@wexal.test',
    user: { key: 'alex', anonymous: false, attributes: { email: 'Alex@Wexal.test' } },
  });
  second!.answer(['mobile_chatbot_v2', 'program-workout-elevation-experiment', 'unknown']);
  first!.answer(['mobile_bodygram']);
  // There are no entries with false yet: the copy of all flags waits for `ready`, and this test
  // never yields to it.
  expect([...values]).toEqual([
    ['mobile_chatbot_v2', true],
    ['program_workout_elevation_experiment', true],
  ]);
});

test('startFeatureFlags turns a flag on if the service uses its other key', () => {
  const { clients, values } = recordingService();
  identifyFeatureFlagUser(member);
  clients[0]!.answer(['mobile_dezizov_uzuv']);
  expect([...values]).toEqual([['mobile_kestrun', true]]);
});

test('textOfFlag waits for the flags of the current user', async () => {
  const { clients } = recordingService();
  identifyFeatureFlagUser(nobody);
  clients[0]!.answer(['1.0.0']);
  await expect.poll(() => textOfFlag('version')).toBe('1.0.0');
  identifyFeatureFlagUser(member);
  // Asked before the second client answers, so the request has to wait and must not get 1.0.0 from
  // the first.
  const text = textOfFlag('version');
  clients[1]!.answer(['2.0.0']);
  expect(await text).toBe('2.0.0');
});

test('identifyFeatureFlagUser requests the flags of the same user again only with force', () => {
  const { clients } = recordingService();
  const asked = [
    member,
    member,
    { ...member, featureGroups: ['beta'] },
    { ...member, force: true },
  ];
  // Reads the count without waiting, which works because `identify` connects before its first
  // `await`.
  const counts = asked.map((user) => {
    identifyFeatureFlagUser(user);
    return clients.length;
  });
  expect(counts).toEqual([1, 1, 2, 3]);
});

test('startFeatureFlags turns all flags off after a timeout, and accepts a later response', async () => {
  vi.useFakeTimers();
  const { clients, values } = recordingService();
  identifyFeatureFlagUser(member);
  // One second less than `MAX_WAIT_MS`, so nothing may have been reported yet.
  await vi.advanceTimersByTimeAsync(15_000);
  expect(values.size).toBe(0);
  await vi.advanceTimersByTimeAsync(1_000);
  expect(values.size).toBe(FeatureFlagType.values.length - 1);
  expect([...values.values()]).not.toContain(true);
  clients[0]!.answer(['mobile_bodygram']);
  expect(values.get('mobile_bodygram')).toBe(true);
});

test('featureFlagCatalogue contains every flag once, sorted by key', () => {
  const keys = featureFlagCatalogue.map(({ key }) => FeatureFlagType.write(key));
  // The set drops duplicates, so a repeated key fails here as well as a misplaced one.
  expect(keys).toEqual([...new Set(keys)].toSorted());
  expect(new Set(featureFlagCatalogue.map(({ key }) => key))).toEqual(
    new Set(FeatureFlagType.values.filter((flag) => flag !== 'other')),
  );
});
