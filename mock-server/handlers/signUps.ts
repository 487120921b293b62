/*
 * Manages the members' sign-ups for workouts and live classes, and shows who else takes part in a
 * class. Sign-ups are kept as plans on the member: posting adds one, rescheduling replaces one and
 * deleting filters one out. Participants come from these plans, from the history and from a
 * repeatable random choice. The community statistics and the participant list use the same test
 * for this.
 */
import { randomUUID } from 'node:crypto';
import { endpoints } from '#api/endpoints.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { dateTime } from '#models/kernel/codecs.ts';
import { now } from '#models/kernel/dateTime.ts';
import { jsonAt, textAt } from '#models/kernel/json.ts';
import { LiveWorkout, WorkoutMember, WorkoutSignUp } from '#models/schedule/live.ts';
import { CommunityStats } from '#models/social/communityStats.ts';
import type { ActivityType } from '#models/social/feed.ts';
import { UserActivity } from '#models/social/feed.ts';
import { today } from '../data/days.ts';
import type { Member, Plan } from '../data/members/member.ts';
import { randomFrom } from '../data/random.ts';
import { communityStats } from './community.ts';
import type { MockRequest, MockResponse } from './handler.ts';
import { handler, jsonListResponse, jsonResponse, noContent, notFound } from './handler.ts';
import { page } from './paging.ts';

/**
 * Accepts a program workout by its own id or, failing that, by program and number. If neither
 * matches, the sign-up is for the plain workout id in the request.
 */
function signUp({ db, member, body }: MockRequest): MockResponse {
  const { programWorkouts } = db.catalogue;
  const [programId, number] = [textAt(body, 'programId'), jsonAt(body, 'workoutNumber')];
  const variation =
    programWorkouts.find(({ id }) => id === textAt(body, 'programWorkoutId')) ??
    programWorkouts.find((one) => one.programId === programId && one.workoutNumber === number);
  // The workout of the program variation takes precedence over the one in the request. Without a
  // variation, the spread adds nothing and the plan has no programWorkoutId.
  const plan: Plan = {
    signUp: WorkoutSignUp.make({
      id: randomUUID(),
      userId: member.userInfo.id,
      createdAt: now(),
      workoutId: variation?.workoutId ?? textAt(body, 'workoutId'),
      studioLiveSessionId: textAt(body, 'studioLiveSessionId'),
      plannedDate: dateTime.read(textAt(body, 'plannedDate')),
    }),
    ...(variation && { programWorkoutId: variation.id }),
  };
  // The array is replaced and not extended in place, as in the other handlers that change plans.
  member.plans = [...member.plans, plan];
  return jsonResponse(WorkoutSignUp, plan.signUp);
}

/**
 * The filters add up, and a parameter that is absent (null) doesn't restrict the list.
 */
function listSignUps({ owner, query }: MockRequest): MockResponse {
  const session = query.get('studioLiveSessionId');
  const workoutId = query.get('workoutId');
  const date = query.get('date');
  // Days are compared as text. The empty text sorts before each day, so it lets past sign-ups
  // through; otherwise the list starts with today.
  const from = query.get('includePastSignUps') === 'true' ? '' : today();
  // Each plan must have a planned date, because dayOf gets it unchecked. Only the first ten
  // characters of the date parameter count, so a full timestamp works too.
  const signUps = owner.plans
    .map((plan) => plan.signUp)
    .filter((one) => dayOf(one.plannedDate!) >= from)
    .filter((one) => session === null || one.studioLiveSessionId === session)
    .filter((one) => workoutId === null || one.workoutId === workoutId)
    .filter((one) => date === null || dayOf(one.plannedDate!) === date.slice(0, 10));
  return jsonListResponse(WorkoutSignUp, signUps);
}

/** Changes one of the member's plans. Returns a 404 if it doesn't exist. */
function change({ member, params }: MockRequest, changed: (plan: Plan) => Plan): MockResponse {
  // The id is looked up among the member's own plans only.
  const id = params['workoutSignupId'];
  const old = member.plans.find((plan) => plan.signUp.id === id);
  if (!old) return notFound;
  const plan = changed(old);
  // The changed plan takes the place of the old one, so the order of the list is kept. The
  // comparison is by identity, which requires that old comes from this very array.
  member.plans = member.plans.map((one) => (one === old ? plan : one));
  return jsonResponse(WorkoutSignUp, plan.signUp);
}

/**
 * Returns a function that checks if a member participates in a class. Some members are randomly
 * added, always the same ones. The viewer is never added, because the app shows their real
 * sign-ups.
 */
const comesTo = (sessionId: string, viewer: Member) => {
  // The class id is the seed, so each class has its own fixed share of random participants.
  const random = randomFrom(`class ${sessionId}`);
  const share = random.next();
  // A plan or a completed class always counts. Otherwise the member's own seed decides, so the
  // answer doesn't depend on who was asked about before. With a share of 0.6 the limit is 0.3: a
  // member who draws 0.25 comes, one who draws 0.4 doesn't.
  return (member: Member): boolean =>
    member.plans.some((plan) => plan.signUp.studioLiveSessionId === sessionId) ||
    member.history.some((one) => one.liveSessionId === sessionId) ||
    (member !== viewer && randomFrom(`${sessionId} ${member.userInfo.id}`).next() < share / 2);
};

/** Recent achievements and activities of the participants. */
const newsOfMembers: readonly (readonly [ActivityType, string] | undefined)[] = [
  ['pr', 'Set a new PR'],
  undefined,
  ['streakMilestone', 'Keeps a streak'],
  ['joined', 'Joined Wexal'],
  ['clap', 'Applauds'],
  ['workoutMilestone', 'Reached a workout milestone'],
  ['birthday', 'Celebrates a birthday'],
  undefined,
];

/** Returns the other participants of a class. */
function listParticipants(request: MockRequest): MockResponse {
  const { db, member: viewer, params } = request;
  // The viewer is left out even with a real sign-up, because the list is about the others.
  const others = [...db.members.values()].filter((one) => one !== viewer);
  const participants = others.filter(comesTo(params['liveSessionId']!, viewer));
  return page(
    request,
    WorkoutMember,
    participants.map(({ userInfo }, index) => {
      // The eight entries repeat, so the ninth participant has the same news as the first. The
      // index counts through the whole list before it is cut into pages. An undefined entry leaves
      // type undefined, and then the participant has no activity.
      const [type, description = ''] = newsOfMembers[index % newsOfMembers.length] ?? [];
      return WorkoutMember.make({
        userId: userInfo.id,
        nickname: userInfo.username ?? '',
        score: randomFrom(userInfo.id).between(100, 900),
        gender: userInfo.gender,
        dateOfBirth: userInfo.dateOfBirth,
        location: userInfo.location,
        isFollowing: viewer.followings.has(userInfo.id),
        activity: type && UserActivity.make({ type, description }),
      });
    }),
  );
}

export const signUpHandlers = [
  handler(endpoints.studioLive, 'get', ({ db }) =>
    jsonListResponse(LiveWorkout, db.catalogue.live),
  ),
  handler(endpoints.workoutSignups, 'get', listSignUps),
  handler(endpoints.workoutSignups, 'post', signUp),
  handler(endpoints.workoutSignup, 'delete', ({ member, params }) => {
    // An unknown id changes nothing and still succeeds, whereas rescheduling it gives a 404.
    member.plans = member.plans.filter((plan) => plan.signUp.id !== params['workoutSignupId']);
    return noContent;
  }),
  handler(endpoints.workoutReschedule, 'post', (request) =>
    change(request, (plan) => {
      // The app sends the day as midnight in UTC, independent of the member's time zone.
      const day = textAt(request.body, 'plannedDate')?.slice(0, 10);
      // Plan and sign-up are both copied, so the old objects keep their date.
      return { ...plan, signUp: { ...plan.signUp, plannedDate: dateTime.read(day) } };
    }),
  ),
  handler(endpoints.programWorkoutReschedule, 'post', (request) =>
    change(request, (plan) => ({
      ...plan,
      programWorkoutId: textAt(request.body, 'programWorkoutId')!,
    })),
  ),
  handler(endpoints.liveSignupCommunityStats, 'get', ({ db, owner, query }) =>
    jsonListResponse(
      CommunityStats,
      query
        .getAll('studioLiveSessionId')
        .map((id) => communityStats(db, owner, id, comesTo(id, owner))),
    ),
  ),
  handler(endpoints.liveParticipantsCommunityStats, 'get', ({ db, owner, params }) => {
    // Here the owner of the requested data takes the role of the viewer, and so is never added at
    // random.
    const id = params['id']!;
    return jsonResponse(CommunityStats, communityStats(db, owner, id, comesTo(id, owner)));
  }),
  handler(endpoints.liveWorkoutSocialZoneSummary, 'get', listParticipants),
];
