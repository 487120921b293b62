import { memberFactsLine } from '#l10n/memberFacts.ts';
import { ageInYears, dayIn } from '#models/kernel/calendarDay.ts';
import type { Profile, SocialPermission } from '#models/social/member.ts';
import { joinFirstAndLastName } from '#models/social/member.ts';
import css from './AboutLine.module.css';

interface AboutLineProps {
  readonly profile: Profile | undefined;
  readonly shown: ReadonlySet<SocialPermission>;
}

/** "Ana Lopez", "F • 30s • Lisbon": as much as somebody shows. */
export function AboutLine({ profile, shown }: AboutLineProps) {
  if (!profile) return null;
  const birthday = dayIn(profile.dateOfBirth);
  const facts = memberFactsLine(
    shown.has('gender') ? profile.gender : undefined,
    shown.has('age') && birthday ? ageInYears(birthday) : undefined,
  );
  const place = shown.has('location') ? profile.location : undefined;
  const lines = [
    shown.has('fullName') ? joinFirstAndLastName(profile) : undefined,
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
