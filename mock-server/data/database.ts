import type { ReactionType } from '#models/social/feed.ts';
import { SharingRecord } from '#models/social/sharing.ts';
import type { Catalogue } from './catalogue/catalogue.ts';
import { catalogueOf, sampleCatalogue } from './catalogue/catalogue.ts';
import { composeCustomWorkout } from './catalogue/customWorkouts.ts';
import { community } from './members/community.ts';
import type { Member } from './members/member.ts';
import { newMember } from './members/newMember.ts';
import { samples } from './members/samples.ts';

/** The data of the mock server. Lost when it restarts. */
export interface MockDatabase {
  readonly catalogue: Catalogue;
  /** Members by id. */
  readonly members: Map<string, Member>;
  /** Reactions by activity and member. */
  readonly reactions: Map<string, Map<string, ReactionType>>;
  /** Shared workouts by the id in their link. */
  readonly sharedWorkouts: Map<string, SharingRecord>;
  /** Likes by article and member. */
  readonly articleLikes: Map<string, Map<string, string>>;
}

/** Adds a shared workout with the URL `/custom-workout/adas-favorite`. */
function sampleSharings(): Map<string, SharingRecord> {
  const id = 'adas-favorite';
  const about = {
    id,
    title: 'Ada’s Favorite',
    userId: 'ada',
    minutes: 25,
    targetArea: 'full',
  } as const;
  const workoutSnapshot = composeCustomWorkout(about, { type: 'customSnapshot' });
  return new Map([[id, SharingRecord.make({ id, sharerUserId: 'ada', workoutSnapshot })]]);
}

const databaseOf = (catalogue: Catalogue, members: readonly Member[]): MockDatabase => ({
  catalogue,
  members: new Map(members.map((member) => [member.userInfo.id, member])),
  reactions: new Map(),
  articleLikes: new Map(),
  sharedWorkouts: new Map(),
});

function sampleDatabase(): MockDatabase {
  const catalogue = sampleCatalogue();
  const members = [...samples(catalogue), ...community(catalogue)];
  return { ...databaseOf(catalogue, members), sharedWorkouts: sampleSharings() };
}

/** Creates data without any content, and with two members who haven't done anything. */
export function createEmptyDatabase(): MockDatabase {
  const nothing = {
    coaches: [],
    movements: [],
    workouts: [],
    programs: [],
    programWorkouts: [],
    live: [],
  };
  const about = { lastName: 'Sample', joinedDaysAgo: 0 };
  return databaseOf(catalogueOf(nothing), [
    newMember('active-member', { ...about, firstName: 'Alex' }),
    newMember('new-member', { ...about, firstName: 'Nora' }),
  ]);
}

const dataSets = { sample: sampleDatabase, empty: createEmptyDatabase };
const { DATA = 'sample' } = process.env;
if (!(DATA in dataSets))
  throw new Error(`Unknown DATA ${DATA}. Use one of ${Object.keys(dataSets).join(', ')}.`);

/** Creates the initial data. `DATA=empty npm start` selects another data set. */
export const createSampleDatabase: () => MockDatabase = dataSets[DATA as keyof typeof dataSets];
