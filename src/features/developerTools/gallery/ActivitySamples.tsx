/*
 * Shows how a friend's activity looks, as a user panel with a workout card below it, and then the
 * reaction icons. The sample models are built once, when the module loads, and are shared by both
 * components. Three activities go through the same markup, from richly filled to empty, to show
 * how the layout copes with absent data.
 */
import { ActivityUserPanel } from '#features/content/ActivityUserPanel.tsx';
import { ActivityWorkoutCard } from '#features/content/ActivityWorkoutCard.tsx';
import { ReactionIcon } from '#features/social/reactions/ReactionIcon.tsx';
import { reactionTypes } from '#features/social/reactions/reactionMetrics.ts';
import { WorkoutActivityCard } from '#models/activity/workoutHistory.ts';
import { now } from '#models/kernel/dateTime.ts';
import { UserAchievement } from '#models/progress/achievements.ts';
import { User } from '#models/social/member.ts';
import { Sample, SampleGroup } from './Sample.tsx';

/**
 * The id 'ada' is passed again as userId to each workout card, so panel and card concern the same
 * member.
 */
const user = User.make({ userId: 'ada', username: 'ada', following: true });
/**
 * Each achievement derives its name and icon from one id: 'streak-4' gets the icon
 * 'icon-streak-4'.
 */
const activity = WorkoutActivityCard.make({
  id: 'done',
  workoutId: 'push-day',
  workoutTitle: 'Upper Body',
  programName: 'Three Strong Weeks',
  coachName: 'Ada Abel and Ben Boon',
  assetId: 'push-day',
  beginTime: now(),
  totalVolume: 12_345,
  totalWork: 98_765,
  targetArea: 'upper',
  level: 'intermediate',
  workoutNumber: 3,
  achievements: ['streak-4', 'volume-10'].map((id) =>
    UserAchievement.make({ achievementId: id, name: id, iconAssetId: `icon-${id}` }),
  ),
});
/**
 * An external activity has no title, coach or volume here, only its type and duration.
 */
const run = WorkoutActivityCard.make({
  id: 'run',
  workoutId: 'run',
  activityType: 'external',
  externalWorkoutType: 'trailRunning',
  totalDuration: 3_725,
});

export const ActivitySamples = () => (
  <SampleGroup title="What friends did">
    <Sample title="On the trainer, elsewhere, and nothing known">
      {[activity, run, WorkoutActivityCard.make({})].map((one, index) => (
        <div key={index} style={{ width: '100%' }}>
          <ActivityUserPanel user={user} activity={one} />
          <ActivityWorkoutCard activity={one} userId="ada" breadcrumbs={{}} />
        </div>
      ))}
    </Sample>
    <Sample title="Reactions">
      {reactionTypes.map((type) => (
        <ReactionIcon key={type} type={type} size={39} />
      ))}
    </Sample>
  </SampleGroup>
);
