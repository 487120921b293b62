/*
 * Tests that changed preferences show up on the preferences screen after saving, and that a failed
 * save keeps the member's choice. The tests go through the real pages, with a fake server that can
 * refuse a change or already hold different data.
 */
import { fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

test('PreferencesScreen shows a new level immediately, and keeps the choice when saving fails', async () => {
  const reported: object[] = [];
  // Collects the analytics events of this test until stop is called at its end.
  const stop = trackedEvents.open(({ event, properties }) =>
    reported.push({ event, ...properties }),
  );
  const app = await renderScreen('preferences', {}, { as: 'active-member' });
  await app.see(/Sub-goals: Build Muscle, Lose Weight/);
  await app.tap('Intermediate');
  await app.tap('Advanced');
  // Going back to the saved level counts as no change, so Save has to be disabled again.
  await app.tap('Intermediate');
  expect((await app.see('Save')).closest('button')).toBeDisabled();

  await app.tap('Advanced');
  // Only one patch request fails. The second Save succeeds without choosing Advanced again, which
  // shows that the draft was kept.
  app.server.fail(endpoints.user, 500, 1, 'patch');
  await app.tap('Save');
  await app.see('Could not update level');
  await app.tap('Save');
  await app.seePage('preferences');
  await app.see('Advanced');
  expect(reported).toContainEqual({
    event: 'experienceLevelSet',
    experienceLevel: 'ADVANCED',
    previousExperienceLevel: 'INTERMEDIATE',
  });
  stop();
});

test('PreferencesScreen shows a new number of days immediately, and changes from another phone', async () => {
  const app = await renderScreen(
    'preferences',
    {},
    {
      as: 'active-member',
      prepare: ({ db }) => {
        // Changes the member in the server's data, as another phone would, so the 5 days can only
        // appear if the screen loads them.
        const member = db.members.get('active-member')!;
        member.userInfo = UserInfo.make({ ...member.userInfo, workoutsPerWeek: 5 });
      },
    },
  );
  await app.tap('5 days per week');
  // Position 0 of the slider stands for 1 day per week, as the last check expects.
  fireEvent.change(await screen.findByRole('slider'), { target: { value: 0 } });
  await app.tap('Save');
  await app.seePage('preferences');
  await app.see('1 day per week');
});
