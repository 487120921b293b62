/*
 * Leads the member from an introduction to the system's permission dialog, and then closes or
 * shows the connection's state. The phone first tells whether a request is still due, which
 * selects the introduction or the status. After a request, the time it took and a fresh check of
 * the connection decide between closing and staying.
 */
import { Check } from 'lucide';
import { useEffect, useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { CircleIconBadge } from '#design/figures/CircleIconBadge.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useOnResume } from '#design/hooks/useOnResume.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import {
  isHealthKitConnected,
  requestHealthKitAuthorization,
  shouldRequestHealthKit,
} from '#host/healthStore.ts';
import { devicesTexts } from '#l10n/devices.ts';
import { now } from '#models/kernel/dateTime.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { reportConnected } from '../reportConnected.ts';
import css from './AppleHealth.module.css';
import { AppleHealthStatus } from './AppleHealthStatus.tsx';
import { ConnectionPicture } from './ConnectionPicture.tsx';

/**
 * Minimum time in milliseconds that a response of the member takes. A faster one comes from the
 * phone itself, without a dialog.
 */
const QUICK_MS = 1_000;

const Done = () => <CircleIconBadge icon={Check} color="#000000" background="var(--accentGreen)" />;

const points = [
  devicesTexts.connectToAppleHealthExplanation1,
  devicesTexts.connectToAppleHealthExplanation2,
  devicesTexts.connectToAppleHealthExplanation3,
];

const Introduction = () => (
  <div className={css.parts}>
    <ConnectionPicture write read />
    <h1 className={css.title}>{devicesTexts.connectToAppleHealthTitle}</h1>
    <ul className={css.points}>
      {points.map((point) => (
        <li key={point}>
          <Done />
          {point}
        </li>
      ))}
    </ul>
  </div>
);

/** Connects the app to Apple Health, and shows the state of the connection. */
export function ConnectToAppleHealthScreen() {
  const question = useLoad(shouldRequestHealthKit);
  const [isAnswered, setAnswered] = useState(false);
  // Permissions can change while the app is in the background, so the question is asked again.
  useOnResume(question.reload);
  // Runs once per mount, and saves the flag only if the store doesn't have it yet.
  useEffect(() => {
    if (!selectFromStore((state) => state.userSettings?.hasSeenUpdatedAppleHealthScreen))
      void saveSeenFlag('hasSeenUpdatedAppleHealthScreen');
  }, []);
  const [connecting, connect] = useTask(async (context) => {
    const began = performance.now();
    const isGranted = await requestHealthKitAuthorization();
    // A request that took 1,800 ms counts as answered by the member, and one that took 40 ms
    // doesn't.
    const wasAsked = performance.now() - began >= QUICK_MS;
    if (isGranted) {
      storeActions().connectedToHealthApp(now());
      // Not awaited, so a slow report doesn't keep the button busy.
      void reportConnected(devicesTexts.appleHealth, { appleHealth: true });
    }
    // Closes only after a real dialog that led to a connection. Otherwise the screen stays and
    // turns to the status, so that a tap without a dialog still has a visible effect.
    if (wasAsked && (await isHealthKitConnected())) context.close();
    else setAnswered(true);
  });
  // `isAnswered` outweighs the phone's answer, so the introduction doesn't return even if a reload
  // still yields true.
  const isIntroduction = question.result === true && !isAnswered;
  const { connectAppleHealth } = devicesTexts;
  // While the question is loading without a positive result, the page stays empty, which avoids
  // showing the status just before the introduction.
  return (
    <PageScaffold
      title={devicesTexts.appleHealth}
      testKey="e2e:connect_to_apple_health_screen"
      bottom={
        isIntroduction && (
          <AppButton
            label={connectAppleHealth}
            loading={connecting.busy}
            cta={{ buttonText: connectAppleHealth, screenTitle: 'Connect to Apple Health' }}
            onTap={() => void connect()}
          />
        )
      }
    >
      {isIntroduction ? (
        <Introduction />
      ) : question.busy && !question.result ? null : (
        <AppleHealthStatus />
      )}
    </PageScaffold>
  );
}
