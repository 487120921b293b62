import type { Saved } from '#api/request/response.ts';
import { assertAllSucceeded } from '#api/request/response.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { withErrorMessage } from '#design/hooks/userFacingError.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

interface Connection {
  /** Name of the service in analytics. */
  readonly appName: string;
  readonly question: string;
  readonly failure: string;
  readonly save: () => Promise<Saved>;
}

/** Disconnects a service after the member has confirmed it. */
export async function disconnect(context: TaskContext, connection: Connection): Promise<void> {
  const { appName, question, failure, save } = connection;
  const isConfirmed = await context.showModal({
    title: question,
    buttons: [
      { label: settingsTexts.disconnect, action: () => true },
      { label: commonTexts.cancel },
    ],
  });
  if (!isConfirmed) return;
  await context.save(() =>
    save()
      .then(assertAllSucceeded)
      .catch(withErrorMessage([commonTexts.error, failure])),
  );
  logAnalyticsEvent('appDisconnected', { appName });
}
