/*
 * Shows a row of faces from a live class within a workout summary, and opens the full member list
 * on a tap. The members and their total come from the store under the session's id, where the list
 * page reads them too. The owner of the summary is taken out of the faces but is used to find the
 * name that the list page shows.
 */
import { ChevronRight } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { AvatarStack } from '#design/cards/AvatarStack.tsx';
import { usePagination } from '#design/hooks/usePagination.ts';
import { Icon } from '#design/images/Icon.tsx';
import { Section } from '#design/screen/Section.tsx';
import { formatWholeNumber } from '#l10n/format.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import { openPage } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { classMemberPages } from '../summaryRequests.ts';
import { faceOf } from './WorkoutMemberRow.tsx';
import css from './WorkoutMembers.module.css';
import { WorkoutMembersScreen } from './WorkoutMembersScreen.tsx';

/**
 * Limits the faces and also sets the total above which the "+" number appears.
 */
const MAX_FACES = 5;

interface WorkoutMembersSectionProps {
  readonly liveSessionId: string;
  /** Id of the member whose summary it is. */
  readonly ownerId: string;
  readonly isOwn: boolean;
}

/** Shows some of the other members in the live class. A tap opens the full list. */
export function WorkoutMembersSection({
  liveSessionId,
  ownerId,
  isOwn,
}: WorkoutMembersSectionProps) {
  // The return value isn't needed, since the members and the total are read from the store below.
  usePagination(classMemberPages, liveSessionId);
  const members = useFromStore((state) => state.liveWorkoutsMembers?.get(liveSessionId));
  const total = useFromStore((state) => state.liveWorkoutsMembersTotals?.get(liveSessionId)) ?? 0;
  const profile = useFromStore((state) => state.userProfiles?.get(ownerId));
  const owner = members?.find(({ userId }) => userId === ownerId);
  // For a summary of someone else, the nickname from the class comes first, then the username of
  // the profile. If neither is loaded the name stays undefined, and the list page leaves out its
  // count line.
  const ownerName = isOwn ? summariesTexts.you : (owner?.nickname ?? profile?.username);
  const others = members?.filter(({ userId }) => userId !== ownerId) ?? [];
  // Also hides the section while no members are loaded, or if the owner is the only one so far.
  if (others.length === 0 || total < 1) return null;
  const open = () =>
    void openPage(
      WorkoutMembersScreen,
      { liveSessionId, ownerName },
      { screenName: 'workoutMembers' },
    );
  // With a total of 12 and at least five others loaded, the row shows 5 faces and "+7". With a
  // total of 5 or less there is no "+" number.
  return (
    <Section title={summariesTexts.membersInWorkout(total)}>
      <Tappable onTap={open} cta={{ buttonText: summariesTexts.viewAll }} className={css.members}>
        <AvatarStack
          members={others.slice(0, MAX_FACES).map(faceOf)}
          count={Math.min(others.length, MAX_FACES)}
          max={MAX_FACES}
          size={32}
        />
        {total > MAX_FACES && (
          <span className={css.more}>+{formatWholeNumber(total - MAX_FACES)}</span>
        )}
        {summariesTexts.viewAll}
        <Icon of={ChevronRight} size={16} />
      </Tappable>
    </Section>
  );
}
