import { fireEvent } from '@testing-library/react';
import { test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { programsTexts } from '#l10n/programs.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';

test('a duration that the server refuses gives way to the last one that it has accepted', async () => {
  const app = await openScreen('app', {}, { as: 'active-member' });
  const choose = async (minutes: 30 | 45, then: string) => {
    const value = [15, 30, 45].indexOf(minutes);
    fireEvent.change(await app.control('Duration'), { target: { value } });
    await app.see(then);
  };
  const refuse = () => app.cloud.fail(endpoints.adjustmentSettings, 400, 1, 'put');
  await app.see('Duration: 30 Min');
  refuse();
  await choose(45, programsTexts.failedToUpdate);
  await app.see('Duration: 30 Min');
  await choose(45, programsTexts.workoutDurationUpdated);
  await app.see('Duration: 45 Min');
  refuse();
  await choose(30, programsTexts.failedToUpdate);
  await app.see('Duration: 45 Min');
});
