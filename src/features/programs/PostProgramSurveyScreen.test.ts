import { expect, test } from 'vitest';
import { openScreen } from '../../../tests/openScreen.tsx';

test('the questions depend on the stars, and an answer outlives a change of mind', async () => {
  const app = await openScreen('postProgramSurvey', {}, { as: 'veteran-member' });
  await app.tap('5 stars');
  await app.see('What did you like most about the program?');
  await app.dontSee(/not meet your expectations/);
  await app.fill(/^Anything else/, 'More yoga');
  await app.tap('2 stars');
  await app.see(/not meet your expectations/);
  await app.dontSee('What did you like most about the program?');
  expect(await app.control(/^Anything else/)).toHaveValue('More yoga');
});
