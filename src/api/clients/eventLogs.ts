/*
 * Uploads a batch of events with a POST request and reduces the outcome to one number. A failed
 * request and a gateway's page both become 0, so a caller can tell them from the status of the
 * real server.
 */
import { deviceId } from '#host/device.ts';
import type { Environment } from '#models/account/app.ts';
import type { EventBatch } from '#telemetry/events/batches.ts';
import type { EventLog } from '#telemetry/events/startEvents.ts';
import { endpoints } from '../endpoints.ts';
import { serviceUrl } from '../hosts.ts';
import { fetchWithRetries } from '../request/fetchWithRetries.ts';
import { isFromGateway } from '../request/isFromGateway.ts';

const TIME_LIMIT_MS = 120_000;
const endpointOf = {
  'interaction-logs': endpoints.interactionLogs,
  'system-logs': endpoints.systemLogs,
};

/**
 * Sends events to the log of an environment. Returns the status code, or 0 if no server responded.
 */
export async function uploadEvents(
  { id, body }: EventBatch,
  log: EventLog,
  environment: Environment,
): Promise<number> {
  const { service, path } = endpointOf[log];
  const headers = {
    'Content-Type': 'application/json',
    DeviceId: deviceId(),
    'Batch-Id': id,
    'Sent-At': new Date().toISOString(),
  };
  try {
    // A redirect counts as a failure and ends in the `catch` block. The signal is created once, so
    // its 120 seconds include all retries.
    const response = await fetchWithRetries(serviceUrl(service, environment) + path, {
      method: 'POST',
      headers,
      body,
      redirect: 'error',
      signal: AbortSignal.timeout(TIME_LIMIT_MS),
      name: `POST ${path}`,
    });
    // The body is read inside the `try` block, so a connection that breaks off here also gives 0.
    const result = { statusCode: response.status, body: await response.text() };
    return isFromGateway(result) ? 0 : result.statusCode;
  } catch {
    return 0;
  }
}
