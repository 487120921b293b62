/*
 * Connects phones with the simulated trainers and lets a developer inspect or control a trainer
 * from the command line. The signaler endpoints pass their calls on to the switchboard of the
 * request's database, so the state of a connection lives there and not in these handlers.
 */
import { endpoints } from '#api/endpoints.ts';
import { SignalingMessage } from '#models/devices/trainerLink.ts';
import { issueToken } from '../tokens.ts';
import { switchboardOf } from '../trainer/switchboard.ts';
import { trainerActions, trainersOf } from '../trainer/trainers.ts';
import type { MockHandler } from './handler.ts';
import { handler, noContent, notFound } from './handler.ts';

const TOKEN_SECONDS = 60;

/**
 * Shows the data that the trainer has received:
 * `curl localhost:5173/cloud/outside/trainer/active-member`
 */
const lookAtTrainer: MockHandler = {
  path: '/outside/trainer/{userId}',
  method: 'get',
  open: true,
  // Answers with selected fields instead of the trainer itself, and reduces the messages it heard
  // to their routes.
  respond({ db, params }) {
    const trainer = trainersOf(db).get(params['userId']!);
    if (!trainer) return notFound;
    const { isLinked, cameraPackets, heard } = trainer;
    return { body: { isLinked, cameraPackets, heard: heard.map(({ route }) => route) } };
  },
};

/**
 * Controls the trainer: `curl -X POST localhost:5173/cloud/outside/trainer/active-member/on`.
 * `.../on?pace=0` runs the workout without pauses.
 */
const handleTrainer: MockHandler = {
  path: '/outside/trainer/{userId}/{action}',
  method: 'post',
  open: true,
  // The action's name is looked up in `trainerActions`, so a new action needs no change here. An
  // unknown name gives `notFound`.
  respond({ db, owner, params, query }) {
    const action = trainerActions.get(params['action']!);
    if (!owner || !action) return notFound;
    // `??` replaces only a missing pace, so `pace=0` stays 0 while no pace means 1.
    action(db, owner.userInfo.id, Number(query.get('pace') ?? 1));
    return noContent;
  },
};

/** The endpoints through which phones and trainers connect. */
export const trainerHandlers = [
  lookAtTrainer,
  handleTrainer,
  handler(endpoints.webSocketToken, 'post', ({ member }) => {
    // `exp` is in seconds, while `Date.now()` is in milliseconds.
    const exp = Date.now() / 1_000 + TOKEN_SECONDS;
    return { body: { accessToken: issueToken({ sub: member.userInfo.id, exp, use: 'socket' }) } };
  }),
  handler(endpoints.signalerConnect, 'post', ({ db, member, query }) => {
    const connectionId = query.get('connectionId') ?? '';
    switchboardOf(db).await(member.userInfo.id, query.get('peerId') ?? '', connectionId);
    return noContent;
  }),
  handler(endpoints.signalerSend, 'post', ({ db, member, body }) => {
    // The sender is the member of the request; the body supplies only the message.
    switchboardOf(db).send(member.userInfo.id, SignalingMessage.read(body));
    return noContent;
  }),
  handler(endpoints.signalerDisconnect, 'post', ({ db, params }) => {
    switchboardOf(db).leave(params['peerId']!);
    return noContent;
  }),
];
