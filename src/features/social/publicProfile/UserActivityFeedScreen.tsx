/*
 * Shows a user's activity feed, with a test key for this route.
 */
import type { PageProps } from '#navigation/routes.ts';
import { MemberActivityFeed } from './MemberActivityFeed.tsx';

export const UserActivityFeedScreen = ({ userId }: PageProps<'userActivityFeed'>) => (
  <MemberActivityFeed userId={userId} testKey="user-activity-feed" />
);
