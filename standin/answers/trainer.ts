/*
 * Connects phones with simulated trainers, and lets a developer watch and steer a trainer from the
 * command line. The signaler endpoints hand their input to the switchboard of the world, which
 * does the actual work. The two "/outside" rows need no token and act on the trainer of the member
 * in the path.
 */
import { endpoints } from '#api/endpoints.ts';
import { SignalingMessage } from '#models/devices/trainerLink.ts';
import { issueToken } from '../tokens.ts';
import { switchboardOf } from '../trainer/switchboard.ts';
import { deeds, trainersOf } from '../trainer/trainers.ts';
import type { AnswerRow } from './row.ts';
import { answer, done, notFound } from './row.ts';

const TOKEN_SECONDS = 60;

/**
 * Shows the data that the trainer has received:
 * `curl localhost:5173/cloud/outside/trainer/active-member`
 */
const lookAtTrainer: AnswerRow = {
  path: '/outside/trainer/{userId}',
  method: 'get',
  open: true,
  answer({ world, params }) {
    // Trainers are kept by member id. A member without a trainer gets a 404, even if the member
    // exists.
    const trainer = trainersOf(world).get(params['userId']!);
    if (!trainer) return notFound;
    const { isLinked, cameraPackets, heard } = trainer;
    return { body: { isLinked, cameraPackets, heard: heard.map(({ route }) => route) } };
  },
};

/**
 * Controls the trainer: `curl -X POST localhost:5173/cloud/outside/trainer/active-member/on`.
 * `.../on?pace=0` runs the workout without pauses.
 */
const handleTrainer: AnswerRow = {
  path: '/outside/trainer/{userId}/{deed}',
  method: 'post',
  open: true,
  answer({ world, owner, params, query }) {
    const deed = deeds.get(params['deed']!);
    // The check of `owner` is needed despite its type: this row is open, so the local cloud calls
    // it even if no member has the id in the path.
    if (!owner || !deed) return notFound;
    // Without "pace" in the query, the pace is 1.
    deed(world, owner.userInfo.id, Number(query.get('pace') ?? 1));
    return done;
  },
};

/** The endpoints through which phones and trainers connect. */
export const trainerAnswers = [
  lookAtTrainer,
  handleTrainer,
  answer(endpoints.webSocketToken, 'post', ({ member }) => {
    // In seconds like other token times, but not rounded down, so the token lasts the full minute.
    const exp = Date.now() / 1_000 + TOKEN_SECONDS;
    return { body: { accessToken: issueToken({ sub: member.userInfo.id, exp, use: 'socket' }) } };
  }),
  answer(endpoints.signalerConnect, 'post', ({ world, member, query }) => {
    const connectionId = query.get('connectionId') ?? '';
    // `await` is a method of the switchboard here, not the keyword. The response doesn't wait for
    // anything that it returns.
    switchboardOf(world).await(member.userInfo.id, query.get('peerId') ?? '', connectionId);
    return done;
  }),
  answer(endpoints.signalerSend, 'post', ({ world, member, body }) => {
    // If reading the message throws a `DeserializationFailure`, the local cloud turns it into a
    // 400 and nothing is sent.
    switchboardOf(world).send(member.userInfo.id, SignalingMessage.read(body));
    return done;
  }),
  answer(endpoints.signalerDisconnect, 'post', ({ world, params }) => {
    switchboardOf(world).leave(params['peerId']!);
    return done;
  }),
];
