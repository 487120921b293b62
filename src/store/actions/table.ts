import * as api from './api.ts';
import * as session from './session.ts';

/** Every way in which the state changes. */
export const actions = { ...session, ...api };
