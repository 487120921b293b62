import { AvatarStack } from '#design/cards/AvatarStack.tsx';
import { TappableCoachAvatar } from '#design/cards/CoachAvatar.tsx';
import { CoachHeaderRow } from '#design/cards/CoachHeaderRow.tsx';
import type { MemberFace } from '#design/cards/MemberAvatar.tsx';
import { MemberAvatar } from '#design/cards/MemberAvatar.tsx';
import { Coach } from '#models/catalogue/coach.ts';
import { Sample, SampleGroup } from './Sample.tsx';

const members: readonly MemberFace[] = [
  { userId: 'ada', username: 'ada' },
  { userId: 'bo', firstName: 'Bo', lastName: 'Lindqvist' },
  { userId: 'cleo', username: '👩‍👩‍👧 cleo' },
  { userId: 'dan' },
];
const coach = Coach.make({
  id: 'mara',
  name: 'Mara Castellanos-Oyelaran (Guest)',
  assetId: 'coach-mara',
});

export const PeopleSamples = () => (
  <SampleGroup title="People">
    <Sample title="Members">
      {members.map((member, at) => (
        <MemberAvatar key={member.userId} member={member} size={[24, 40, 64, 120][at]!} />
      ))}
    </Sample>
    <Sample title="One, two and many">
      {[1, 2, 1_234].map((count) => (
        <AvatarStack key={count} members={members.slice(0, count)} count={count} label="Friends" />
      ))}
    </Sample>
    <Sample title="A coach">
      <TappableCoachAvatar coach={coach} size={48} />
      <CoachHeaderRow coach={coach} />
    </Sample>
  </SampleGroup>
);
