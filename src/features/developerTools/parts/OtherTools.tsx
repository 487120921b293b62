/*
 * Lists the remaining tools as rows that each pair a title with a tap handler. The rows are
 * constants outside the component, and only the signed-in state decides at render time whether the
 * member's row is added.
 */
import { clearImageCache } from '#design/images/imageCache.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { ListRow } from '#design/rows/ListRow.tsx';
import { Section } from '#design/screen/Section.tsx';
import { HEALTH_REFUSALS } from '#features/devices/health/healthPermissions.ts';
import { unavailable } from '#host/channel.ts';
import { crashHost } from '#host/developerTools.ts';
import { writePreference } from '#host/preferences.ts';
import { openPage } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { ExternalActivitiesScreen } from '../ExternalActivitiesScreen.tsx';
import { DesignSystemGallery } from '../gallery/DesignSystemGallery.tsx';
import { shareLogs } from '../logs.ts';
import { resetSeenUserSettings } from '../resetSeenUserSettings.ts';

/**
 * Throws on purpose and catches nothing here, so that the error leaves the tap handler.
 */
function crash(): never {
  throw new Error('Manual crash from Developer Tools');
}

/**
 * A message appears only if the host can't crash at all.
 */
async function crashNatively(): Promise<void> {
  if ((await crashHost()) === unavailable) showAppSnackBar('Only the phone app can crash natively');
}

/**
 * Stores the count as the text '0' and confirms without waiting for a result.
 */
function resetHealthConnectCounter(): void {
  writePreference(HEALTH_REFUSALS, '0');
  showAppSnackBar('Health Connect request counter was reset');
}

/**
 * Kept apart from `rows`, because it is shown only while a member is signed in.
 */
const memberRow = {
  title: 'External Activities',
  onTap: () => openPage(ExternalActivitiesScreen, {}, {}),
};
/**
 * Titles are also the React keys, so a new row needs a title of its own.
 */
const rows = [
  { title: 'Design System', onTap: () => openPage(DesignSystemGallery, {}, {}) },
  { title: 'Crash Sync', onTap: crash },
  { title: 'Crash Async', onTap: crash },
  { title: 'Native Crash', onTap: crashNatively },
  { title: 'Reset Seen User settings', onTap: resetSeenUserSettings },
  { title: 'Reset Health Connect Request Counter', onTap: resetHealthConnectCounter },
  { title: 'Share Logs', onTap: shareLogs },
  { title: 'Clear Cached Images', onTap: clearImageCache },
];

/**
 * The store hook runs on every render, before the condition is evaluated, so the order of hooks
 * stays the same when a member signs in or out.
 */
export const OtherTools = () => (
  <Section title="Other">
    {[...(useFromStore(selectSignedInMemberId) ? [memberRow] : []), ...rows].map((row) => (
      <ListRow key={row.title} {...row} />
    ))}
  </Section>
);
