/*
 * Asks the member, saves the disconnection and then logs it, in the same order for each service
 * that uses it. The caller supplies the texts and the request as a `Connection`, and a failed save
 * becomes a refusal with that service's error text.
 */
import type { Saved } from '#api/request/answer.ts';
import { checked } from '#api/request/answer.ts';
import type { Here } from '#design/screen/here.ts';
import { refuseWith } from '#design/screen/refusal.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

interface Connection {
  /** Name of the service in analytics. */
  readonly appName: string;
  readonly question: string;
  readonly failure: string;
  /**
   * A function, so that the request doesn't start before the member has confirmed.
   */
  readonly save: () => Promise<Saved>;
}

/** Disconnects a service after the member has confirmed it. */
export async function disconnect(here: Here, connection: Connection): Promise<void> {
  const { appName, question, failure, save } = connection;
  const isMeant = await here.ask({
    title: question,
    buttons: [
      { label: settingsTexts.disconnect, action: () => true },
      { label: commonTexts.cancel },
    ],
  });
  // Cancel has no action and so gives no `true`, which ends the matter without a request.
  if (!isMeant) return;
  await here.save(() =>
    save()
      .then(checked)
      .catch(refuseWith([commonTexts.error, failure])),
  );
  logAnalyticsEvent('appDisconnected', { appName });
}
