/*
 * Keeps one connection to the flag service, for the user last put into `flagUsers`. Each new user
 * closes the previous client and pauses the answers to text requests until the new flags are ready
 * or the wait is over. `client` tells which connection is current, and whatever an older one still
 * delivers is dropped.
 */
import { appBuildInfo } from '#host/device.ts';
import { waitAtMost } from '#host/timeouts.ts';
import { FeatureFlagType } from '#models/account/featureFlags.ts';
import type { FlagUser } from '../featureFlags.ts';
import { flagUsers, textFlagRequests } from '../featureFlags.ts';
import { namedLogger } from '../logger.ts';
import type { ConnectFlags, FlagClient, FlagContext } from '../outside/services.ts';

const log = namedLogger('LaunchDarklyUtils');
const MAX_WAIT_MS = 16_000;

const contextKey = ({ member, installationId }: FlagUser): string => member?.id ?? installationId;

function contextOf(user: FlagUser): FlagContext {
  const { member, installationId, featureGroups, environment } = user;
  const { version, buildNumber } = appBuildInfo;
  const attributes = {
    email: member?.email,
    name: member?.username,
    versionName: version,
    versionCode: String(buildNumber),
    buildNumber,
    os: 'android',
    timestamp: Date.now(),
    isInternalBuild: false,
    uniqueId: installationId,
    isDebugBuild: false,
    platform: 'mobile',
    userId: member?.id,
    featureGroups,
    UserAgent: /\w+\/\d+\.\d+\.\d+/.exec(navigator.userAgent)?.[0],
  };
  return {
    environment,
    email: member?.email?.toLowerCase(),
    user: { key: contextKey(user), anonymous: !member, attributes },
  };
}

/** Other keys that the service may use for some flags, from former names of an accessory. */
const secondKeys: Partial<Record<FeatureFlagType, string>> = {
  mobile_kestrune_promo: 'mobile_ruredad_ozuva_promo',
  mobile_kestrune_promo_banner: 'mobile_ruredad_ozuva_promo_banner',
  mobile_kestrune_pre_order: 'mobile_ruredad_ozuva_pre_order',
  mobile_kestrun: 'mobile_dezizov_uzuv',
  mobile_kestrun_new_chip: 'mobile_dezizov_uzuv_new_chip',
};

/**
 * The key that the model writes, then the former one if there is any. A flag is on if the service
 * turns on either of them.
 */
const keysOf = (flag: FeatureFlagType): readonly string[] =>
  [FeatureFlagType.write(flag) as string, secondKeys[flag]].filter((key) => key !== undefined);

const flags = FeatureFlagType.values.filter((flag) => flag !== 'other');
/**
 * Leads from both keys to the same flag, so a change reported as `mobile_dezizov_uzuv` updates
 * `mobile_kestrun`.
 */
const flagOf = new Map(flags.flatMap((flag) => keysOf(flag).map((key) => [key, flag])));

/** Loads the flags of the current user, and calls `update` for each value and each later change. */
export function startFeatureFlags(
  connect: ConnectFlags,
  update: (flag: FeatureFlagType, isOn: boolean) => void,
): void {
  let client: FlagClient | undefined;
  let identified: string | undefined;
  let stopAnswering = (): void => {};

  async function identify(user: FlagUser): Promise<void> {
    // The groups count in their order, so the same groups in another order cause a new request.
    const identity = JSON.stringify([contextKey(user), user.featureGroups, user.environment]);
    if (identity === identified && !user.force) return;
    identified = identity;

    stopAnswering(); // wait for the flags of the new user
    client?.close();
    log.debug(`Starting ${user.member ? 'for a member' : 'without a member'}`);
    const copy = (keys: Iterable<string>): void => {
      if (client !== mine) return; // the user has changed in the meantime
      for (const key of keys) {
        const flag = flagOf.get(key);
        if (flag)
          update(
            flag,
            keysOf(flag).some((name) => mine.isOn(name)),
          );
      }
    };
    // `connect` must not call `copy` before it returns, because `copy` reads `mine`, which has no
    // value until then.
    const mine = connect(contextOf(user), copy);
    client = mine;
    // After the timeout, all flags without a value are off.
    await waitAtMost(MAX_WAIT_MS, mine.ready);
    // Another user may have been identified during the wait; that call then reports the flags and
    // answers the requests.
    if (client !== mine) return;
    copy(flagOf.keys());
    stopAnswering = textFlagRequests.open(({ flag, resolve }) => resolve(mine.textOf(flag)));
  }

  flagUsers.open(identify);
}
