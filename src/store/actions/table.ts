import * as api from './api.ts';
import * as app from './app.ts';
import * as builder from './builder.ts';
import * as coachChat from './coachChat.ts';
import * as devices from './devices.ts';
import * as engagement from './engagement.ts';
import * as explore from './explore.ts';
import * as formFeedback from './formFeedback.ts';
import * as leaderboards from './leaderboards.ts';
import * as programs from './programs.ts';
import * as session from './session.ts';
import * as social from './social.ts';
import * as workoutActivities from './workoutActivities.ts';

/** All actions that change the state, for example `storeActions().setToken(token)`. */
export const actions = {
  ...api,
  ...app,
  ...builder,
  ...coachChat,
  ...devices,
  ...engagement,
  ...explore,
  ...formFeedback,
  ...leaderboards,
  ...programs,
  ...session,
  ...social,
  ...workoutActivities,
};
