import { Check, X } from 'lucide';
import { TextActionButton } from '#design/buttons/TextActionButton.tsx';
import { CircleIconBadge } from '#design/figures/CircleIconBadge.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { useOnResume } from '#design/screen/useOnResume.ts';
import { HighlightedPhrasesText } from '#design/text/HighlightedPhrasesText.tsx';
import { isHealthKitConnected } from '#host/healthStore.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { sendRemoteLog } from '#telemetry/remoteLog.ts';
import css from './AppleHealth.module.css';
import { ConnectionPicture } from './ConnectionPicture.tsx';
import { confirmExternalActivitiesDeletion, loadExternalActivities } from './externalActivities.ts';

async function loadConnection(): Promise<boolean> {
  const isConnected = await isHealthKitConnected();
  sendRemoteLog(`[HealthKit] isConnected - ${isConnected}`);
  return isConnected;
}

interface DirectionProps {
  readonly isOn: boolean;
  readonly title: string;
  readonly text: string;
  readonly highlight?: string;
}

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

const steps = [
  [settingsTexts.appleHealthInstructions1, settingsTexts.appleHealthInstructionsHighlight1],
  [settingsTexts.appleHealthInstructions2, settingsTexts.appleHealthInstructionsHighlight2],
  [settingsTexts.appleHealthInstructions3, settingsTexts.appleHealthInstructionsHighlight3],
  [settingsTexts.appleHealthInstructions4, settingsTexts.appleHealthInstructionsHighlight4],
  [settingsTexts.appleHealthInstructions5, settingsTexts.appleHealthInstructionsHighlight5],
] as const;

const Instructions = () => (
  <section className={css.instructions}>
    <h2 className={css.heading}>{settingsTexts.appleHealthInstructionTileTitle}</h2>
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

/** Whether both directions work, and how to switch them on. */
export function AppleHealthStatus() {
  const userId = useMemberId();
  const activities = useLoad(loadExternalActivities, userId);
  const connection = useLoad(loadConnection);
  useOnResume(() => {
    activities.reload();
    connection.reload();
  });
  const wasConnected = useFromStore(
    ({ appDetails }) => appDetails.connectedToHealthApp || appDetails.connectedToAppleHealth,
  );
  const write = connection.result ?? wasConnected;
  const read = useFromStore((state) => (state.savedExternalActivities ?? []).length > 0);
  return (
    <div className={css.parts}>
      <ConnectionPicture write={write} read={read} />
      <Direction
        isOn={write}
        {...(write
          ? {
              title: settingsTexts.appleHealthWriteConnectedTitle,
              text: settingsTexts.appleHealthWriteConnectedDescription,
            }
          : {
              title: settingsTexts.appleHealthWriteDisconnectedTitle,
              text: settingsTexts.appleHealthWriteDisconnectedDescription,
            })}
      />
      <Direction
        isOn={read}
        {...(read
          ? {
              title: settingsTexts.appleHealthReadConnectedTitle,
              text: settingsTexts.appleHealthReadConnectedDescription,
            }
          : {
              title: settingsTexts.appleHealthReadDisconnectedTitle,
              text: settingsTexts.appleHealthReadDisconnectedDescription,
              highlight: settingsTexts.appleHealthReadDisconnectedDescriptionHighlight,
            })}
      />
      {!(write && read) && <Instructions />}
      {read && (
        <section>
          <TextActionButton
            label={settingsTexts.deleteExternalActivities}
            color="red"
            onTap={() => void confirmExternalActivitiesDeletion(userId)}
          />
          <p className={css.note}>{settingsTexts.deleteExternalActivitiesNote}</p>
        </section>
      )}
    </div>
  );
}
