import { endpoints } from '#api/endpoints.ts';
import { apiPatch, apiRequest } from '#api/request/apiRequest.ts';
import { isSuccess } from '#api/request/response.ts';
import { timeZone } from '#host/timeZone.ts';
import { textAt } from '#models/kernel/json.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/**
 * Sends the phone's time zone to the server if it has changed, because reminders follow local time.
 */
export async function syncReminderTimeZone(params: { readonly userId: string }): Promise<void> {
  const zone = { timeZone: timeZone() };
  const settings = await apiRequest(endpoints.dailyReminderSettings, { params });
  if (isSuccess(settings) && textAt(settings.body, 'timeZone') === zone.timeZone) return;
  const response = await apiPatch(endpoints.dailyReminderSettings, { params, body: zone });
  if (isSuccess(response)) logAnalyticsEvent('reminderTimeZoneSet', zone);
}
