import { MemberAvatar } from '#design/cards/MemberAvatar.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { Loaded } from '#design/screen/Loaded.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import type { Load } from '#design/screen/useLoad.ts';
import type { CommunityStats } from '#models/social/communityStats.ts';
import { goTo } from '#navigation/navigator.ts';
import css from './CommunityPage.module.css';

interface CommunityPageProps {
  /** The workout or program. */
  readonly title: string | undefined;
  readonly load: Load;
  readonly stats: CommunityStats | undefined;
  /** "3 friends joined this program" */
  readonly summary: (count: number) => string;
  readonly testKey: string;
}

/** Whom of those that the member follows has done something. */
export const CommunityPage = ({ title, load, stats, summary, testKey }: CommunityPageProps) => (
  <PageScaffold title={title} testKey={testKey} edgeToEdge>
    <PullToRefresh loads={[load]} />
    <Loaded load={load} value={stats}>
      {({ topFollowings = [], followingCount = topFollowings.length }) => (
        <>
          <p className={css.summary}>{summary(followingCount)}</p>
          {topFollowings.map((member) => (
            <ListRow
              key={member.userId}
              leading={<MemberAvatar member={member} size={48} />}
              title={member.username}
              facts={[[member.firstName, member.lastName].filter(Boolean).join(' ')]}
              onTap={() => goTo('publicProfile', { userId: member.userId })}
            />
          ))}
        </>
      )}
    </Loaded>
  </PageScaffold>
);
