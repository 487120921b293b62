import type { Json } from '../kernel/json.ts';
import { isJsonObject, parseJson, textAt } from '../kernel/json.ts';

/** A whole message of the signaling service. */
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
 * Makes messages of one socket's text frames, which are to be handed over as they arrive. A message
 * is a header, which may say that the next frame is its body; what is no header is passed over.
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
