import type { Load } from '#design/hooks/useLoad.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { MemberRow } from '#features/social/members/MemberRow.tsx';
import type { CommunityStats } from '#models/social/communityStats.ts';
import css from './CommunityPage.module.css';

interface CommunityPageProps {
  /** Title of the workout or program. */
  readonly title: string | undefined;
  readonly load: Load;
  readonly stats: CommunityStats | undefined;
  /** Returns a text such as "3 friends joined this program". */
  readonly summary: (count: number) => string;
  /** Name of the list in analytics. */
  readonly context: 'communityProgram' | 'communityWorkout';
  readonly testKey: string;
}

/** The friends who have completed a workout, or joined a program or class. */
export const CommunityPage = ({
  title,
  load,
  stats,
  summary,
  context,
  testKey,
}: CommunityPageProps) => (
  <PageScaffold title={title} testKey={testKey} edgeToEdge>
    <PullToRefresh loads={[load]} />
    <AsyncContent load={load} value={stats}>
      {({ topFollowings = [], followingCount = topFollowings.length }) => (
        <>
          <p className={css.summary}>{summary(followingCount)}</p>
          {topFollowings.map((member) => (
            <MemberRow key={member.userId} user={member} context={context} />
          ))}
        </>
      )}
    </AsyncContent>
  </PageScaffold>
);
