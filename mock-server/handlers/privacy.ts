import { endpoints } from '#api/endpoints.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { Member } from '../data/members/member.ts';
import type { MockHandler } from './handler.ts';
import { pathOf } from './handler.ts';
import type { Item } from './people.ts';
import { shows } from './people.ts';

/** Endpoints that other members can read, with the data that the owner must have made public. */
const readable: readonly (readonly [Endpoint, Item?])[] = [
  // Always visible: permissions, and the relations between members.
  [endpoints.publicPermissions],
  [endpoints.userRelationshipStats],
  [endpoints.followings],
  [endpoints.followsUser],
  // Handlers for workouts check the owner themselves, because the path often contains the id of
  // another member.
  [endpoints.workoutSummary],
  [endpoints.externalWorkoutSummary],
  [endpoints.workoutSummaryMuscleUtilization],
  [endpoints.workoutActivity],
  [endpoints.workoutActivityStrengthScore],
  [endpoints.workoutCalibrationResult],
  [endpoints.reactionMetrics],
  [endpoints.reactions],
  [endpoints.userProfile, 'publicProfile'],
  [endpoints.activities, 'activity'],
  [endpoints.streaks, 'streak'],
  [endpoints.dailyMetrics, 'workoutCalendar'],
  [endpoints.currentStrengthScores, 'strengthScore'],
  [endpoints.userAchievements, 'achievements'],
  [endpoints.leaderboardMember, 'leaderboard'],
  [endpoints.statisticTotals, 'publicProfile'],
];
const itemOf = new Map(readable.map(([endpoint, item]) => [pathOf(endpoint), item]));

export function mayRead(reader: Member, { path }: MockHandler, owner: Member): boolean {
  const item = itemOf.get(path);
  return itemOf.has(path) && (item === undefined || shows(owner, item, reader));
}
