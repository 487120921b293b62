/*
 * Puts together the sections about the build, the member and the member's feature groups. Only the
 * app section is unconditional, since the others depend on data in the store.
 */
import { TagChip } from '#design/figures/TagChip.tsx';
import { Section } from '#design/screen/Section.tsx';
import { useFromStore } from '#store/appStore.ts';
import { DailyReminderTimeTile } from './DailyReminderTimeTile.tsx';
import { appInfoEntries, userInfoEntries } from './developerInfo.ts';
import { DeveloperInfoList } from './DeveloperInfoList.tsx';
import css from './Sections.module.css';

/** Information about the build and the signed-in member. */
export function InfoSections() {
  // Empty while no member is signed in, which hides both the user section and the reminder tile,
  // whose request needs a member id.
  const member = userInfoEntries(useFromStore((state) => state.secureStorage));
  // The fallback stands outside the selector, which would otherwise return a new array on each
  // call.
  const groups = useFromStore((state) => state.userFeatureGroups) ?? [];
  return (
    <>
      {member.length > 0 && (
        <Section title="Daily Reminder Notification">
          <DailyReminderTimeTile />
        </Section>
      )}
      <Section title="App Info">
        <DeveloperInfoList entries={appInfoEntries()} />
      </Section>
      {member.length > 0 && (
        <Section title="User Info">
          <DeveloperInfoList entries={member} />
        </Section>
      )}
      {groups.length > 0 && (
        <Section title="User Feature Groups">
          <div className={css.groups}>
            {groups.map(({ featureGroup: { name } }) => (
              <TagChip key={name} text={name} />
            ))}
          </div>
        </Section>
      )}
    </>
  );
}
