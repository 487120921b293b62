/*
 * Walks through the questionnaire of the sign-up against a mock server, as a member who has an
 * account but isn't verified. The first test answers the questions in order and compares what the
 * server has stored at the end; the others open one screen directly and check a failure. Each test
 * renders its own app, and goes on only when the awaited text or page has appeared.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { noGoalId } from '#features/goals/goalChoices.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

const as = 'unverified-member';

test('The questionnaire saves the answers, and ends with the email verification', async () => {
  const app = await renderScreen('signUpSetLocation', {}, { as });
  const proceed = () => app.tap('Continue');
  await app.fill('Location', 'see me.com');
  await proceed();
  await app.see(/URLs are not allowed/);
  // The spaces around the name are dropped before saving: the server ends up with 'Oslo'.
  await app.fill('Location', ' Oslo ');
  await proceed();
  await app.see('Non-binary');
  // Focus has to move to the new question, so that a screen reader announces it.
  expect(document.activeElement).toHaveAccessibleName('Personal Info What is your gender?');
  await app.tap('Non-binary');
  await proceed();
  // Nothing is entered here, so the defaults are saved: 66 inches and 150 pounds.
  await app.seePage('signUpSetHeightAndWeight');
  await proceed();
  await app.tap('Get Stronger');
  await proceed();
  await app.tap('None of the above');
  await proceed();
  await app.tap('Move Better');
  await proceed();
  await app.see('focusing on');
  // The secondary goal was answered with 'None of the above', which is stored as `noGoalId` but
  // keeps its tier.
  await app.see('No Selection');
  await app.tap('Confirm');
  await app.tap('Intermediate');
  await proceed();
  await app.seePage('signUpSetWorkoutPlan');
  await proceed();
  // Stored in seconds: 30 * 60 = 1800 and 45 * 60 = 2700.
  await app.tap('30-45 Min');
  await proceed();
  await app.tap('Just Exploring');
  // The second choice replaces the first, so `wexalStatus` becomes 'purchased', and the step for
  // linking the order follows.
  await app.tap('Wexal on the Way');
  await proceed();
  await app.seePage('signUpLinkYourOrder');
  await app.tap('Skip');
  await app.see(/^Verify your account/);
  expect(app.server.db.members.get(as)!.userInfo).toMatchObject({
    location: 'Oslo',
    gender: 'nonBinary',
    heightInches: 66,
    weightPounds: 150,
    goals: [{ tier: 1 }, { tier: 2, goalId: noGoalId }, { tier: 3 }],
    level: 'intermediate',
    workoutsPerWeek: 4,
    workoutDurationMin: 1800,
    workoutDurationMax: 2700,
    wexalStatus: 'purchased',
  });
  await app.tap("Let's get moving");
  await app.seePage('emailVerification');
});

test('SignUpSetGenderScreen stays open if the answer can’t be saved', async () => {
  const app = await renderScreen('signUpSetGender', {}, { as });
  await app.tap('Female');
  app.setOnline(false);
  await app.tap('Continue');
  await app.see('No Internet connection');
  await app.tap('OK');
  app.setOnline(true);
  // This failure hits a single request: the next 'Continue' goes through without any change to the
  // server.
  app.server.fail(endpoints.user, 400, 1, 'patch');
  await app.tap('Continue');
  await app.see(/Failed to update user personal info/);
  await app.tap('OK');
  // The choice must survive both failures, or the member would have to answer again.
  expect(await app.control('Female')).toBeChecked();
  await app.tap('Continue');
  await app.seePage('signUpSetHeightAndWeight');
});

test('SignUpPrimaryGoalScreen can retry a failed load of the goals', async () => {
  const app = await renderScreen(
    'signUpPrimaryGoal',
    {},
    {
      as,
      prepare: (server) => server.fail(endpoints.trainingEffectGoals, 404),
    },
  );
  await app.tap('Try Again');
  await app.see('Get Stronger');
});

test.each([
  { orderId: '400', message: 'User limit reached. Contact Wexal Support.' },
  { orderId: '404', message: 'Order not found. Please try again later.' },
  { orderId: '1001', message: 'Order cancelled. Contact Customer Support' },
])(
  'SignUpLinkYourOrderScreen shows $message for the order $orderId',
  async ({ orderId, message }) => {
    const app = await renderScreen('signUpLinkYourOrder', {}, { as });
    await app.fill(/^Order ID/, orderId);
    // The field keeps digits only: 'CA 9 4 1' becomes '941'.
    await app.fill('Shipping Zip Code', 'CA 9 4 1');
    expect(await app.control('Shipping Zip Code')).toHaveValue('941');
    await app.tap('Continue');
    await app.see(message);
    await app.seePage('signUpLinkYourOrder');
  },
);

test('QuestionnairePage redirects to the splash if no member is signed in', async () => {
  // Without `as` nobody is signed in.
  const app = await renderScreen('signUpSetLevel', {});
  expect(await app.seePage('loginSplash')).toBeDefined();
});
