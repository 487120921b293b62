import { memberFactsLine } from '#l10n/memberFacts.ts';
import { ageInYears, dayIn } from '#models/kernel/calendarDay.ts';
import type { NamedMember } from '#models/navigation/extras.ts';
import type { Profile, SocialPermission } from '#models/social/member.ts';
import { joinFirstAndLastName } from '#models/social/member.ts';
import css from './AboutLine.module.css';

interface AboutLineProps {
  readonly profile: Profile | undefined;
  /** Data from the list that the member came from. Used if the profile doesn't contain it. */
  readonly named: NamedMember | undefined;
  readonly shown: ReadonlySet<SocialPermission>;
}

/** Shows the public facts about a person, for example "Ana Lopez" and "F • 30s • Lisbon". */
export function AboutLine({ profile, named, shown }: AboutLineProps) {
  const birthday = dayIn(profile?.dateOfBirth);
  const age = birthday ? ageInYears(birthday) : named?.age;
  const facts = memberFactsLine(
    shown.has('gender') ? (profile ?? named)?.gender : undefined,
    shown.has('age') ? age : undefined,
  );
  const place = shown.has('location') ? profile?.location : undefined;
  const lines = [
    profile && shown.has('fullName') ? joinFirstAndLastName(profile) : undefined,
    [facts, place].filter(Boolean).join(' • '),
  ].filter(Boolean);
  return (
    lines.length > 0 && (
      <p className={css.about}>
        {lines.map((line) => (
          <span key={line}>{line}</span>
        ))}
      </p>
    )
  );
}
