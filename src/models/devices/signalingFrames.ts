import type { Json } from '../kernel/json.ts';
import { isJsonObject, parseJson, textAt } from '../kernel/json.ts';

/** A complete message of the signaling service. */
export interface SignalingFrame {
  readonly route: string;
  readonly body?: string;
}

function readHeader(text: string): Json {
  try {
    return parseJson(text);
  } catch {
    return null;
  }
}

/**
 * Returns a function that combines the text frames of one socket into messages. A message is a
 * header, followed by a frame with the body if the header says so. Invalid headers are skipped.
 */
export function pairSignalingFrames(
  onMessage: (message: SignalingFrame) => void,
): (frame: string) => void {
  let awaiting: string | undefined;
  return (frame) => {
    if (awaiting !== undefined) {
      const route = awaiting;
      awaiting = undefined;
      return onMessage({ route, body: frame });
    }
    const header = readHeader(frame);
    if (!isJsonObject(header)) return;
    const route = textAt(header, 'r') ?? '';
    if (header['hb'] === true) awaiting = route;
    else onMessage({ route });
  };
}
