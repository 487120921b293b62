import type { ReactionType } from '#models/social/feed.ts';
import { SharingRecord } from '#models/social/sharing.ts';
import type { Catalogue } from './catalogue/catalogue.ts';
import { catalogueOf, sampleCatalogue } from './catalogue/catalogue.ts';
import { composeCustomWorkout } from './catalogue/customWorkouts.ts';
import { community } from './members/community.ts';
import type { Member } from './members/member.ts';
import { newMember } from './members/newMember.ts';
import { samples } from './members/samples.ts';

/** Everything that the local cloud remembers, until it is made anew. */
export interface World {
  readonly catalogue: Catalogue;
  /** By id. */
  readonly members: Map<string, Member>;
  /** By activity and member. */
  readonly reactions: Map<string, Map<string, ReactionType>>;
  /** What members have shared by a link, by its id. */
  readonly sharedWorkouts: Map<string, SharingRecord>;
  /** By article and member. */
  readonly articleLikes: Map<string, Map<string, string>>;
}

/** Ada has shared a workout under `/custom-workout/adas-favourite`. */
function sampleSharings(): Map<string, SharingRecord> {
  const id = 'adas-favourite';
  const about = {
    id,
    title: 'Ada’s Favourite',
    userId: 'ada',
    minutes: 25,
    targetArea: 'full',
  } as const;
  const workoutSnapshot = composeCustomWorkout(about, { type: 'customSnapshot' });
  return new Map([[id, SharingRecord.make({ id, sharerUserId: 'ada', workoutSnapshot })]]);
}

const worldOf = (catalogue: Catalogue, members: readonly Member[]): World => ({
  catalogue,
  members: new Map(members.map((member) => [member.userInfo.id, member])),
  reactions: new Map(),
  articleLikes: new Map(),
  sharedWorkouts: new Map(),
});

function sampleWorld(): World {
  const catalogue = sampleCatalogue();
  const members = [...samples(catalogue), ...community(catalogue)];
  return { ...worldOf(catalogue, members), sharedWorkouts: sampleSharings() };
}

/** Nothing has been published, and the only two members have not done anything. */
export function emptyWorld(): World {
  const nothing = {
    coaches: [],
    movements: [],
    workouts: [],
    programs: [],
    programWorkouts: [],
    live: [],
  };
  const about = { lastName: 'Sample', joinedDaysAgo: 0 };
  return worldOf(catalogueOf(nothing), [
    newMember('active-member', { ...about, firstName: 'Alex' }),
    newMember('new-member', { ...about, firstName: 'Nora' }),
  ]);
}

const worlds = { sample: sampleWorld, empty: emptyWorld };
const { WORLD = 'sample' } = process.env;
if (!(WORLD in worlds)) throw new Error(`WORLD is one of ${Object.keys(worlds).join(', ')}`);

/** The world that a new cloud begins with: `WORLD=empty npm start`. */
export const startWorld: () => World = worlds[WORLD as keyof typeof worlds];
