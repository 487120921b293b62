/*
 * Builds the timelines that tell the player what to show and when. For a workout, the sets become
 * scenes with start and end times in seconds, and the sections, the voice timings and the film are
 * all derived from those scenes, so they stay in step. Previews, demos and info videos have no
 * sets: they list film scenes and pass them to `timelineResponse`, which adds up the length. Times
 * stay plain seconds until `section` and `timing` convert them with `at`.
 */
import { endpoints } from '#api/endpoints.ts';
import type { InfoVid } from '#models/catalogue/infoVid.ts';
import { WorkoutSet } from '#models/catalogue/movementSet.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { PlayerWorkoutSet } from '#models/player/playerWorkoutSet.ts';
import type { SectionName } from '#models/player/section.ts';
import { Section, Timing } from '#models/player/section.ts';
import { timeFraction } from '#models/player/timeFraction.ts';
import { TimelineFull } from '#models/player/timeline.ts';
import type { Catalogue } from '../data/catalogue/catalogue.ts';
import { coaches } from '../data/catalogue/coaches.ts';
import { infoVids, lengthOf } from '../data/catalogue/infoVids.ts';
import { completeSets } from '../data/catalogue/sets.ts';
import { groupBy, sumOf } from '../data/lists.ts';
import { randomFrom } from '../data/random.ts';
import type { Scene as FilmScene } from '../media/film.ts';
import type { MockRequest, MockResponse } from './handler.ts';
import { handler, jsonResponse, notFound } from './handler.ts';
import { anyScene, sceneOf, talkOf, videoUrl } from './media.ts';
import { findWorkout } from './workouts.ts';

/**
 * Used only for sets that state no duration: 12 reps take 36 seconds.
 */
const SECONDS_A_REP = 3;
const SHORTEST_REST = 15;
const DEMO = 10;
const SUPERCUT_SCENE = 5;
const INFO_VID_SCENE = 15;

/**
 * `BigInt` throws on a number with decimals, so the rounding is required: 12.6 becomes 13/1.
 */
const at = (seconds: number) => timeFraction(BigInt(Math.round(seconds)), 1n);

/** A set on the timeline, and the rest after it. */
interface Scene {
  readonly set: PlayerWorkoutSet;
  readonly title: string;
  readonly isTwoSided: boolean;
  /**
   * Seconds since the start of the video, like the other times here.
   */
  readonly start: number;
  /** Time at which the set ends and the rest starts. */
  readonly end: number;
  /**
   * Time at which the rest ends and the next set starts; for the last set, the end of the video.
   */
  readonly next: number;
}

/**
 * Works in two passes, because the length of a rest depends on the total length of all sets: the
 * first pass measures the sets, the second places them.
 */
function scenesOf(workout: Workout, catalogue: Catalogue): readonly Scene[] {
  const sets = completeSets(workout).map((workoutSet) => {
    // The second default uses the first, so their order matters. A set with neither reps nor a
    // duration lasts 10 * 3 = 30 seconds.
    const { prescribedReps = 10, prescribedDuration = prescribedReps * SECONDS_A_REP } = workoutSet;
    const set = PlayerWorkoutSet.read(WorkoutSet.write({ ...workoutSet, prescribedDuration }));
    const movement = catalogue.movement(set.movementId);
    const isTwoSided = movement?.isTwoSided ?? false;
    const title = movement?.name ?? 'Something New';
    // The duration applies to each side, so a two-sided set of 30 seconds takes 60.
    return { set, title, isTwoSided, length: (isTwoSided ? 2 : 1) * prescribedDuration };
  });
  // The rests fill the remaining time, so that the video is as long as the workout's stated
  // duration, if possible.
  const left = (workout.duration ?? 0) - sumOf(sets, ({ length }) => length);
  // Three sets of 40 seconds in a workout of 300 leave 180, so each rest is 60. If the sets alone
  // fill the time, the rests are 15 and the video runs longer than stated. Without sets this
  // divides by zero, but the result is never used.
  const rest = Math.max(SHORTEST_REST, Math.ceil(left / sets.length));
  // Moves forward with each set, so the callback below must run in order.
  let start = 0;
  return sets.map(({ length, ...about }) => {
    const end = start + length;
    const scene = { ...about, start, end, next: end + rest };
    start = scene.next;
    return scene;
  });
}

/**
 * The id combines name and start, so two sections with the same name must not start at the same
 * second.
 */
const section = (name: SectionName, from: number, to: number, more: Partial<Section> = {}) =>
  Section.make({ id: `${name}-${from}`, name, start: at(from), end: at(to), ...more });

/** Returns the sections for countdowns and sounds, which each side has. */
const effort = (from: number, to: number): readonly Section[] => [
  section('durationGoal', from, to),
  section('prescribedDuration', from, to, { intValue: to - from }),
  section('circularCountdown', from, to),
  section('startSound', from, from + 1),
  section('countdownSound', to - 3, to),
];

/**
 * Sections overlap on purpose. A two-sided set from 0 to 60 with a rest until 75 has sides at 0–30
 * and 30–60, each with its own countdown, under one `workoutSet` from 0 to 60 and a `rest` from 60
 * to 75.
 */
function sectionsOf({ set, title, isTwoSided, start, end, next }: Scene): readonly Section[] {
  const middle = (start + end) / 2;
  return [
    section('workoutSet', start, end, { title, workoutSetId: set.id, workoutSet: set }),
    section('sectionTitle', start, end, { title }),
    ...(isTwoSided
      ? [
          section('side', start, middle, { intValue: 0 }),
          ...effort(start, middle),
          section('side', middle, end, { intValue: 1 }),
          ...effort(middle, end),
        ]
      : effort(start, end)),
    // "Previous" goes to the latest chapter that started before the section of the button.
    section('nextButton', start + 1, next, { title: 'Next Move' }),
    ...(start > 0 ? [section('prevButton', start, next, { title: 'Previous Move' })] : []),
    section('rest', end, next, { title: 'Rest' }),
  ];
}

/**
 * `start` and `end` are positions on the timeline, while the media plays from its own beginning:
 * 40 and 70 become the media's seconds 0 to 30, inserted at 40.
 */
const timing = (id: string, start: number, end: number, subtitle?: string): Timing =>
  Timing.make({
    id,
    mediaId: 'clock',
    start: at(0),
    end: at(end - start),
    insertion: at(start),
    subtitle,
  });

function timelineOf(request: MockRequest, workout: Workout): TimelineFull {
  const scenes = scenesOf(workout, request.db.catalogue);
  // A workout without sets still gets a short video, of 10 seconds.
  const length = scenes.at(-1)?.next ?? DEMO;
  const blocks = [...groupBy(scenes, ({ set }) => set.blockNumber).values()];
  // Each block reaches to the end of its last rest, so that consecutive blocks leave no gap. This
  // expects the sets of a block to follow each other.
  const progressBlocks = blocks.map((block) =>
    section('progressBlock', block[0]!.start, block.at(-1)!.next),
  );
  const talk = talkOf(workout.coachId);
  // The film shows the movement during the set and the coach during the rest. Both parts together
  // last `next - start`, so the film is as long as the timeline.
  const filmed = scenes.flatMap(({ title, start, end, next }) => [
    { shows: sceneOf(title), seconds: end - start },
    { shows: talk, seconds: next - end },
  ]);
  return TimelineFull.make({
    id: `timeline-${workout.id}`,
    workoutId: workout.id,
    approximateDuration: length,
    masterPlaylistUrl: videoUrl(
      request.origin,
      filmed.length > 0 ? filmed : [{ shows: talk, seconds: length }],
    ),
    videoTimings: [timing('video', 0, length)],
    audioTimings: scenes.map(({ title, start, end }, index) =>
      timing(`voice-${index}`, start, end, `${title}. Take your time.`),
    ),
    sections: [...scenes.flatMap(sectionsOf), ...progressBlocks],
  });
}

/** Returns the timeline of a video without sets. */
function timelineResponse(
  request: MockRequest,
  id: string,
  scenes: readonly FilmScene[],
  more: Partial<TimelineFull> = {},
): MockResponse {
  // Taken from the scenes themselves, so the stated duration matches the film.
  const length = scenes.reduce((sum, { seconds }) => sum + seconds, 0);
  const timeline = TimelineFull.make({
    id: `timeline-${id}`,
    approximateDuration: length,
    masterPlaylistUrl: videoUrl(request.origin, scenes),
    videoTimings: [timing('video', 0, length)],
    ...more,
  });
  return jsonResponse(TimelineFull, timeline);
}

/** Returns the timeline of a preview with a few seconds of each movement. */
function supercut(request: MockRequest, workout: Workout | undefined): MockResponse {
  if (!workout) return notFound;
  // A `Set` keeps the order of first appearance, so a repeated movement appears once, where it
  // first occurs. A workout without a list of sets gives no ids.
  const ids = [...new Set(workout.sets?.map(({ movementId = '' }) => movementId))];
  // The third movement, for example, has its title from 10 to 15 seconds.
  const sections = ids.map((id, index) => {
    const title = request.db.catalogue.movement(id)?.name;
    return section('sectionTitle', index * SUPERCUT_SCENE, (index + 1) * SUPERCUT_SCENE, { title });
  });
  // Without movements, one scene remains so that the film isn't empty, but it gets no title
  // section.
  const scenes = (ids.length > 0 ? ids : ['']).map((id) => ({
    shows: sceneOf(request.db.catalogue.movement(id)?.name),
    seconds: SUPERCUT_SCENE,
  }));
  return timelineResponse(request, `supercut-${workout.id}`, scenes, {
    workoutId: workout.id,
    sections,
  });
}

/**
 * Returns scenes that alternate between a talking coach and an exercise, for the length of the
 * video.
 */
function scenesAbout(infoVid: InfoVid): readonly FilmScene[] {
  const random = randomFrom(infoVid.title);
  // Prefers the coach whose `infoVidId` points to this video, and picks one only if there is none.
  const coach = coaches.find(({ infoVidId }) => infoVidId === infoVid.id) ?? random.pick(coaches);
  const length = lengthOf(infoVid);
  // A video of 40 seconds gives three scenes of 15, 15 and 10 seconds: coach, exercise, coach. The
  // last scene takes what remains.
  return Array.from({ length: Math.ceil(length / INFO_VID_SCENE) }, (_, index) => {
    // The second scene is the first with an exercise, and shows what the title names. The later
    // ones are picked.
    const exercise = index === 1 ? sceneOf(infoVid.title) : anyScene(random);
    const shows = index % 2 === 0 ? talkOf(coach.id) : exercise;
    return { shows, seconds: Math.min(INFO_VID_SCENE, length - index * INFO_VID_SCENE) };
  });
}

/**
 * The two `post` endpoints for workouts read the whole workout from the request body, so it
 * needn't be in the catalogue. Only the lookup by id can pass undefined to `supercut`, which then
 * answers with `notFound`.
 */
export const timelineHandlers = [
  handler(endpoints.timeline, 'post', (request) =>
    jsonResponse(TimelineFull, timelineOf(request, Workout.read(request.body))),
  ),
  handler(endpoints.workoutSupercutTimeline, 'post', (request) =>
    supercut(request, Workout.read(request.body)),
  ),
  handler(endpoints.workoutSupercutTimelineFromId, 'get', (request) =>
    supercut(request, findWorkout(request.db, request.params['workoutId']!)),
  ),
  handler(endpoints.demoTimeline, 'get', (request) => {
    const movement = request.db.catalogue.movement(request.query.get('MovementId') ?? '');
    if (!movement) return notFound;
    const scene = { shows: sceneOf(movement.name), seconds: DEMO };
    return timelineResponse(request, `demo-${movement.id}`, [scene], { movementId: movement.id });
  }),
  handler(endpoints.infoVidTimeline, 'get', (request) => {
    const infoVid = infoVids.find(({ id }) => id === request.params['infoVidId']);
    if (!infoVid) return notFound;
    return timelineResponse(request, infoVid.id, scenesAbout(infoVid), { infoVidId: infoVid.id });
  }),
];
