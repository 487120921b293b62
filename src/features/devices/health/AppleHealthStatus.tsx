/*
 * Shows the two directions of the Apple Health connection, writing and reading, each judged by its
 * own evidence. Writing follows the phone's answer, with the store as a stand-by, while reading is
 * inferred from saved activities. Both are loaded when the component mounts and again when the app
 * resumes. The two results decide the texts, the instructions and the button for deleting
 * activities.
 */
import { Check, X } from 'lucide';
import { TextActionButton } from '#design/buttons/TextActionButton.tsx';
import { CircleIconBadge } from '#design/figures/CircleIconBadge.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useOnResume } from '#design/hooks/useOnResume.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { HighlightedPhrasesText } from '#design/text/HighlightedPhrasesText.tsx';
import { isHealthKitConnected } from '#host/healthStore.ts';
import { devicesTexts } from '#l10n/devices.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { sendRemoteLog } from '#telemetry/remoteLog.ts';
import css from './AppleHealth.module.css';
import { ConnectionPicture } from './ConnectionPicture.tsx';
import { deleteExternalActivities, loadExternalActivities } from './externalActivities.ts';

/**
 * Asks the phone and logs the answer remotely, so each reload leaves a log entry too.
 */
async function loadConnection(): Promise<boolean> {
  const isConnected = await isHealthKitConnected();
  sendRemoteLog(`[HealthKit] isConnected - ${isConnected}`);
  return isConnected;
}

/**
 * One direction of the connection, where `highlight` is the phrase of `text` to emphasize.
 */
interface DirectionProps {
  readonly isOn: boolean;
  readonly title: string;
  readonly text: string;
  readonly highlight?: string;
}

/**
 * Shows a check on green if the direction is on, and otherwise a cross in muted colors.
 */
const Direction = ({ isOn, title, text, highlight = '' }: DirectionProps) => (
  <section className={css.direction}>
    <CircleIconBadge
      icon={isOn ? Check : X}
      color={isOn ? '#000000' : 'var(--foregroundColor)'}
      background={isOn ? 'var(--accentGreen)' : 'var(--foregroundColor7)'}
      size={32}
    />
    <h2 className={css.heading}>{title}</h2>
    <HighlightedPhrasesText
      text={text}
      phrases={[{ text: highlight }]}
      className="textStyleBody14Regular"
    />
  </section>
);

/**
 * Each step is an instruction with the phrase to highlight in it. The order is that of the
 * numbered list.
 */
const steps = [
  [devicesTexts.appleHealthInstructions1, devicesTexts.appleHealthInstructionsHighlight1],
  [devicesTexts.appleHealthInstructions2, devicesTexts.appleHealthInstructionsHighlight2],
  [devicesTexts.appleHealthInstructions3, devicesTexts.appleHealthInstructionsHighlight3],
  [devicesTexts.appleHealthInstructions4, devicesTexts.appleHealthInstructionsHighlight4],
  [devicesTexts.appleHealthInstructions5, devicesTexts.appleHealthInstructionsHighlight5],
] as const;

const Instructions = () => (
  <section className={css.instructions}>
    <h2 className={css.heading}>{devicesTexts.appleHealthInstructionTileTitle}</h2>
    <ol>
      {steps.map(([text, highlight]) => (
        <li key={text}>
          <HighlightedPhrasesText
            text={text}
            phrases={[{ text: highlight }]}
            className="textStyleBody14Regular"
          />
        </li>
      ))}
    </ol>
  </section>
);

/** Shows if the app can write to and read from Apple Health, and how to turn on both. */
export function AppleHealthStatus() {
  const userId = useMemberId();
  // The result isn't used here, only `reload`, because the activities are read from the store
  // below.
  const activities = useLoad(loadExternalActivities, userId);
  const connection = useLoad(loadConnection);
  const [, deleteAll] = useTask(deleteExternalActivities);
  // The member may have changed the permissions in the system settings while the app was in the
  // background.
  useOnResume(() => {
    activities.reload();
    connection.reload();
  });
  // Either flag suffices as a sign of an earlier connection.
  const wasConnected = useFromStore(
    ({ appDetails }) => appDetails.connectedToHealthApp || appDetails.connectedToAppleHealth,
  );
  // Uses the stored flags only until the phone has answered. With `??`, an answer of false wins
  // over a stored true, whereas `||` would keep showing a lost connection as on.
  const write = connection.result ?? wasConnected;
  // HealthKit doesn't tell an app whether reading was allowed, so saved activities serve as the
  // sign. A member who allowed it but has no activities yet still sees reading as off.
  const read = useFromStore((state) => (state.savedExternalActivities ?? []).length > 0);
  // The instructions stay until both directions are on. With writing on and reading off, for
  // example, they are shown and the delete button isn't.
  return (
    <div className={css.parts}>
      <ConnectionPicture write={write} read={read} />
      <Direction
        isOn={write}
        {...(write
          ? {
              title: devicesTexts.appleHealthWriteConnectedTitle,
              text: devicesTexts.appleHealthWriteConnectedDescription,
            }
          : {
              title: devicesTexts.appleHealthWriteDisconnectedTitle,
              text: devicesTexts.appleHealthWriteDisconnectedDescription,
            })}
      />
      <Direction
        isOn={read}
        {...(read
          ? {
              title: devicesTexts.appleHealthReadConnectedTitle,
              text: devicesTexts.appleHealthReadConnectedDescription,
            }
          : {
              title: devicesTexts.appleHealthReadDisconnectedTitle,
              text: devicesTexts.appleHealthReadDisconnectedDescription,
              highlight: devicesTexts.appleHealthReadDisconnectedDescriptionHighlight,
            })}
      />
      {!(write && read) && <Instructions />}
      {read && (
        <section>
          <TextActionButton
            label={devicesTexts.deleteExternalActivities}
            color="red"
            onTap={() => void deleteAll(userId)}
          />
          <p className={css.note}>{devicesTexts.deleteExternalActivitiesNote}</p>
        </section>
      )}
    </div>
  );
}
