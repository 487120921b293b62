import type { DiscoveredWexal, SignalingMessage } from '#models/devices/trainerLink.ts';
import { parseJson, textAt } from '#models/kernel/json.ts';
import { namedLogger } from '#telemetry/logger.ts';

const log = namedLogger('WebRtcWexalDiscoverer');

/**
 * Returns the trainers after a signaling message. A trainer that offers a connection again moves to
 * the end.
 */
export function withOffer(
  trainers: readonly DiscoveredWexal[],
  { type, senderId, sdp = '{}' }: SignalingMessage,
): readonly DiscoveredWexal[] {
  if (type !== 'offer') return trainers;
  try {
    const deviceId = textAt(parseJson(sdp), 'wexalDeviceId');
    if (deviceId === undefined) throw new Error('The offer names no device');
    const others = trainers.filter((one) => one.deviceId !== deviceId);
    return [...others, { remotePeerId: senderId, deviceId }];
  } catch (error) {
    log.error('Failed to decode offer message', error);
    return trainers;
  }
}
