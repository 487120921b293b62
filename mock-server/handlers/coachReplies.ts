/*
 * Turns the text of a member into the contents of the coach's answer, without changing the chat.
 * `replyTo` extracts the requirements for a workout and passes them to the first topic whose
 * pattern matches. If no topic matches, it searches the catalogue for workouts, or gives general
 * advice if the text isn't about a workout. Answers combine spoken text with tiles for workouts
 * and programs, which come from the catalogue, the member's enrollment or a newly composed
 * workout.
 */
import { randomUUID } from 'node:crypto';
import { ProgramTile } from '#models/catalogue/program.ts';
import { WorkoutTile } from '#models/catalogue/tile.ts';
import type { TargetArea } from '#models/catalogue/traits.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { ChatMessage } from '#models/chat/chat.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import type { Json, JsonObject } from '#models/kernel/json.ts';
import type { Catalogue } from '../data/catalogue/catalogue.ts';
import { composeCustomWorkout, composeDailyLift } from '../data/catalogue/customWorkouts.ts';
import { goals } from '../data/catalogue/goals.ts';
import { withAdjustment } from '../data/catalogue/programs.ts';
import { trainingTypes } from '../data/catalogue/trainingTypes.ts';
import { momentAt } from '../data/days.ts';
import { spoken } from '../data/members/conversation.ts';
import type { Chat, Member } from '../data/members/member.ts';
import { currentEnrollment, remainingWorkouts } from './enrollments.ts';
import type { MockRequest } from './handler.ts';

// The coach replies to keywords in a message, and remembers the previous message.

const areaWords: readonly [area: TargetArea, name: string, words: RegExp][] = [
  ['lower', 'legs', /\b(lower|legs?|glutes?|squats?|hamstrings?|quads?|calves)\b/],
  ['upper', 'upper body', /\b(upper|arms?|chest|back|shoulders?|biceps|triceps)\b/],
  ['core', 'core', /\b(core|abs)\b/],
  ['full', 'full body', /\b(full|whole|total)\b/],
];
/**
 * Each word serves both as a search word in the message and as an accessory name that `needs`
 * compares for equality. A word that equals no accessory in the catalogue excludes nothing.
 */
const equipmentWords = ['bench', 'bar', 'rope', 'handles', 'mat', 'roller'];

/** Requirements for a workout, such as "20 minutes, legs, no bench". */
interface Wishes {
  readonly minutes?: number | undefined;
  /**
   * The whole row of `areaWords`, because the filter needs the target area and the summary needs
   * its name.
   */
  readonly area?: (typeof areaWords)[number] | undefined;
  readonly without: readonly string[];
}

/**
 * "1 hour, legs, without the bench" gives 60 minutes, the row for legs, and "bench" in `without`.
 * If a text names several areas, the first matching row of `areaWords` wins.
 */
export function wishesIn(text: string): Wishes {
  const words = text.toLowerCase();
  const time = /(\d+)[ -]?(?:min|hour|h\b)/.exec(words);
  // The match ends at "min", "hour" or "h", so it shows the unit: "90-min" gives 90 × 1, "2h"
  // gives 2 × 60. Without a match the unit is 60 too, but `minutes` is then undefined.
  const unit = time?.[0].includes('min') ? 1 : 60;
  return {
    minutes: time ? Number(time[1]) * unit : undefined,
    area: areaWords.find(([, , pattern]) => pattern.test(words)),
    without: equipmentWords.filter((thing) =>
      new RegExp(`\\b(?:no|without|skip)(?: an?| the| my| any)? ${thing}`).test(words),
    ),
  };
}

/** Returns a summary such as "legs, 20 minutes, no bench". */
const summaryOf = ({ area, minutes: time, without }: Wishes): string =>
  [area?.[1], time && `${time} minutes`, ...without.map((thing) => `no ${thing}`)]
    .filter(Boolean)
    .join(', ');

/**
 * An empty summary means no requirement. "0 minutes" alone doesn't count either, since the summary
 * drops a zero.
 */
const isWish = (wishes: Wishes) => summaryOf(wishes) !== '';

/**
 * Takes the catalogue and accessories first, so that the returned check can run on many movements.
 * With no accessories to avoid, or a movement that isn't in the catalogue, it returns false and
 * the set stays.
 */
const needs = (catalogue: Catalogue, things: readonly string[]) => (movementId?: string) => {
  const movement = catalogue.movement(movementId ?? '');
  const used = [movement?.onMachineInfo?.accessory, ...(movement?.offMachineAccessories ?? [])];
  return things.some((thing) => used.some((one) => one === thing));
};

const offer = (...tiles: readonly Json[]): JsonObject => ({ contentRecommendations: { tiles } });

/**
 * The workout must have an id. If it has several training types, the card names the one that comes
 * first in `trainingTypes`, not the first one in the workout.
 */
const workoutCard = (workout: Workout): Json => ({
  workoutTile: WorkoutTile.write(WorkoutTile.make({ ...workout, id: workout.id! })),
  description: workout.shortDescription ?? '',
  mobileFriendly: workout.mobileFriendly ?? false,
  trainingType: trainingTypes.find(({ id }) => workout.trainingTypeIds?.includes(id))?.name ?? '',
});

/**
 * Returns up to three matching workouts, sorted by how close they are to the requested duration.
 */
function workoutCards(catalogue: Catalogue, { area, without, minutes: time }: Wishes) {
  const isLeftOut = needs(catalogue, without);
  // Durations are in seconds, the request is in minutes: 1,500 seconds against 20 minutes is 300
  // apart. Without a requested time all distances are 0, and the stable sort keeps the catalogue's
  // order.
  const distance = ({ duration = 0 }: Workout) => (time ? Math.abs(duration - 60 * time) : 0);
  // Keeps workouts outside of programs whose list of tags is present and empty. A workout without
  // the `tags` field is left out.
  return catalogue.workouts
    .filter(({ programId, tags }) => programId === undefined && tags?.length === 0)
    .filter(({ targetArea }) => !area || targetArea === area[0])
    .filter(({ sets = [] }) => !sets.some(({ movementId }) => isLeftOut(movementId)))
    .toSorted((one, other) => distance(one) - distance(other))
    .slice(0, 3)
    .map(workoutCard);
}

/** Returns programs for the member's level, except for the current one. */
function programCards({ db: { catalogue }, member }: MockRequest, count: number): readonly Json[] {
  const { level = 'beginner' } = member.userInfo;
  // Undefined without an enrollment, in which case no program is excluded.
  const current = currentEnrollment(member)?.programId;
  const fitting = catalogue.programs.filter((one) => one.level === level && one.id !== current);
  return fitting.slice(0, count).map((program) => ({
    programTile: ProgramTile.write(
      ProgramTile.make({ ...program, title: program.name, coachIds: [program.coachId ?? ''] }),
    ),
    description: program.description ?? '',
    primaryGoalName: goals.find(({ id }) => program.goalIds?.includes(id))?.name ?? '',
  }));
}

/** Returns the next workout of the member's program. */
function nextInProgram({ db, member }: MockRequest): Workout | undefined {
  const enrollment = currentEnrollment(member);
  // `next` is undefined without an enrollment or when no workout remains. If it is set, there is
  // an enrollment, so the assertion below holds.
  const [next] = enrollment ? remainingWorkouts(db, member, enrollment) : [];
  return next && withAdjustment(db.catalogue, next, enrollment!.adjustment);
}

function builtWorkout({ userInfo }: Member, catalogue: Catalogue, wishes: Wishes): Json {
  // Without requirements this is a full-body workout of 20 minutes. The result goes only into the
  // message; it isn't added to the member's workouts.
  const { area: [targetArea, name] = ['full', 'full body'], minutes: time = 20, without } = wishes;
  const title = `Made for You: ${name}`;
  const about = { id: randomUUID(), title, userId: userInfo.id, minutes: time, targetArea };
  const workout = composeCustomWorkout({ ...about, level: 'all' });
  // `composeCustomWorkout` isn't told what to avoid, so sets that need an unwanted accessory are
  // removed from its result.
  const isLeftOut = needs(catalogue, without);
  const sets = workout.sets?.filter(({ movementId }) => !isLeftOut(movementId));
  return {
    generatedWorkoutTile: Workout.write({ ...workout, assetId: undefined, sets }),
    description: `${time} minutes, put together for you just now. Change what you like before you save it.`,
  };
}

const aWeekAgo = () => momentAt(-6);
/**
 * On the 15th the offset is 1 - 15 = -14, on the 1st it is 0. It is a function so that a server
 * that runs for days doesn't keep an old date.
 */
const firstOfMonth = () => momentAt(1 - new Date().getDate());

/** Returns the number of workouts since this time, and their volume. */
function report({ history }: Member, since: DateTime) {
  const done = history.filter(({ utcTimestamp }) => utcTimestamp >= since);
  const volume = done.reduce((sum, { totalVolume = 0 }) => sum + totalVolume, 0);
  // The volume is text for display: 12345.6 becomes "12,346". Workouts without a volume count as 0
  // in the sum, but still count as workouts.
  return { count: done.length, volume: Math.round(volume).toLocaleString('en-US') };
}

interface Topic {
  /**
   * Tested against the text in lower case, so the pattern must be in lower case too.
   */
  readonly words: RegExp;
  /** True if only the second coach replies to it. The app requests its replies as HTML. */
  readonly isNew?: boolean;
  /**
   * The requirements may come from the previous message if the current one has none.
   */
  readonly answer: (request: MockRequest, wishes: Wishes) => readonly JsonObject[];
}

const topics: readonly Topic[] = [
  {
    words: /^\W*(thanks?|thank you|great|cool|ok(ay)?|bye)\b/,
    answer: () => [spoken('Any time. Tell me how it went.')],
  },
  {
    words: /^\W*(hi|hello|hey)\b/,
    answer: ({ member }) => [
      spoken(`Hi ${member.userInfo.firstName ?? 'there'}! How much time do you have today?`),
    ],
  },
  {
    words: /\b(hurts?|pain|sore|injur\w+|knee|pregnan\w+)\b/,
    answer: () => [
      spoken(
        '<p>I can’t judge that. If it <b>hurts</b>, stop, and ask a doctor or physiotherapist.</p><p>Meanwhile I can leave something out: “upper body, 15 minutes”.</p>',
      ),
    ],
  },
  {
    words: /\b(build|make|create|custom)\b/,
    isNew: true,
    answer: ({ member, db: { catalogue } }, wishes) => [
      spoken(`<p>Here you are: <b>${summaryOf(wishes) || 'a workout for today'}</b>.</p>`),
      offer(builtWorkout(member, catalogue, wishes)),
    ],
  },
  {
    words: /\b(weekly report|this week)\b/,
    answer: ({ member }) => {
      const { count, volume } = report(member, aWeekAgo());
      return [
        spoken(
          `<h3>Your week</h3><ul><li><b>${count}</b> workouts</li><li><b>${volume} lb</b> lifted</li></ul><p>${count > 2 ? 'Strong. Keep a day for rest.' : 'One more would do you good.'}</p>`,
        ),
      ];
    },
  },
  {
    words: /\b(how much|volume|lift(ed)?)\b/,
    answer: ({ member }) => {
      const { count, volume } = report(member, firstOfMonth());
      return [spoken(`You have lifted ${volume} lb this month, in ${count} workouts.`)];
    },
  },
  {
    words: /\b(going well|focus|improve)\b/,
    answer: ({ member }) => [
      spoken(
        `<p><b>Going well:</b> you trained ${report(member, firstOfMonth()).count} times this month.</p><p><b>Needs more focus:</b></p><ol><li>Sleep</li><li>Your core. <a href="https://wexal.test/blog">Read why</a></li></ol>`,
      ),
    ],
  },
  {
    words: /\b(daily|quick one)\b/,
    // A daily lift composed here is only shown, not stored with the member.
    answer: ({ member }) => [
      spoken('Then take today’s short one.'),
      offer(workoutCard(member.dailyLift ?? composeDailyLift(member.userInfo.id))),
    ],
  },
  {
    words: /\b(do next|recommend|suggest something)\b/,
    answer(request, wishes) {
      // An enrolled member gets the next workout of the program, whatever the requirements. They
      // only filter the single workout that is offered next to up to three programs.
      const next = nextInProgram(request);
      if (next) return [spoken('Your program goes on with this one.'), offer(workoutCard(next))];
      const forToday = workoutCards(request.db.catalogue, wishes).slice(0, 1);
      return [
        spoken('One for today, or something for the coming weeks?'),
        offer(...forToday, ...programCards(request, 3)),
      ];
    },
  },
  {
    words: /\bprograms?\b/,
    answer: (request) => [spoken('These fit your level.'), offer(...programCards(request, 2))],
  },
];

const usualAdvice = spoken(
  '<p>Good question. In short:</p><ul><li>Train <b>twice a week</b> or more</li><li>Sleep</li><li>Ask me for a workout, such as “20 minutes, legs, no bench”</li></ul>',
);

/**
 * Returns an empty text if the member hasn't asked anything yet, which then yields no
 * requirements. It relies on the current message not being in the chat yet.
 */
function lastQuestion({ messages }: Chat): string {
  const question = messages.findLast(({ source }) => source === 'user');
  return (question && ChatMessage.read(question).responses?.[0]?.freeformText?.text) ?? '';
}

export function replyTo(text: string, chat: Chat, request: MockRequest): readonly JsonObject[] {
  const words = text.toLowerCase();
  const isNew = request.query.has('html');
  // Requirements aren't merged with earlier ones. After "20 minutes, legs", the message "build it"
  // uses both, but "build it without the bench" uses only the bench.
  const own = wishesIn(text);
  // "Build it" refers to the requirements in the previous message.
  const wishes = isWish(own) ? own : wishesIn(lastQuestion(chat));
  const topic = topics.find((one) => one.words.test(words) && (isNew || !one.isNew));
  if (topic) return topic.answer(request, wishes);
  // The word "workout" alone is enough for a search, so "Find me a workout" gets cards and not the
  // advice.
  if (!isWish(own) && !words.includes('workout')) return [usualAdvice];

  // The search uses only the requirements of this message, unlike the topics above.
  const cards = workoutCards(request.db.catalogue, own);
  if (cards.length === 0) return [spoken('I know none like that. Shall I build one for you?')];
  const summary = isWish(own) ? `, with your wishes in mind: <b>${summaryOf(own)}</b>` : '';
  const more = isNew ? ' Or say “build it”, and I make you one of your own.' : '';
  return [spoken(`How about one of these${summary}?${more}`), offer(...cards)];
}
