/*
 * Shows the activity feed of the given user, under its own test key.
 */
import type { PageProps } from '#navigation/routes.ts';
import { MemberActivityFeed } from './MemberActivityFeed.tsx';

export const MyActivityFeedScreen = ({ userId }: PageProps<'myActivityFeed'>) => (
  <MemberActivityFeed userId={userId} testKey="my-activity-feed" />
);
