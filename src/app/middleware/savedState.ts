import { afterEvery } from '#store/appStore.ts';
import { writeLoggedInFlag } from '../startup/loggedInFlag.ts';
import { saveNow, saveSoon } from '../startup/savedState/saving.ts';

export const keepLoggedInFlag = afterEvery(
  ({ secureStorage: before }, { secureStorage: after }) => {
    const isLoggedIn = after.token !== undefined;
    if (isLoggedIn !== (before.token !== undefined)) writeLoggedInFlag(isLoggedIn);
  },
);

/** A change of the session is saved at once: a token that was given back must not return. */
export const saveOnChange = afterEvery((before, after) => {
  if (after.secureStorage !== before.secureStorage) saveNow();
  else if (after !== before) saveSoon();
});
