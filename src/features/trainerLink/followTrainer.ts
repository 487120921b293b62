import type { PeerLinkMessage } from '#models/devices/trainerLink.ts';
import { namedLogger } from '#telemetry/logger.ts';
import type { FilmingCamera } from './filmingCamera.ts';
import { hasLocalNetworkAccess } from './hasLocalNetworkAccess.ts';
import { trainerCommands } from './trainerCommands.ts';
import { connectToTrainer, findTrainer, trainerLink, trainerMessages } from './trainerLink.ts';

const log = namedLogger('ComputerVisionScreen');

/**
 * Lets the trainer drive the camera until the returned function is called. What it has said before
 * comes first. A lost link is mended once, with the same trainer; if that fails, the camera is left.
 */
export function followTrainer(camera: FilmingCamera): () => void {
  const visit = new AbortController();
  const isOver = () => visit.signal.aborted;
  let isMending = false;
  let stopReading = () => {};
  let lastStatus: unknown;
  let last: Promise<unknown> = Promise.resolve();

  /** One after another: a set can't end before the camera has begun it. */
  function then(deed: () => unknown, failure: string): void {
    last = last.then(() => isOver() || deed()).catch((error: unknown) => log.error(failure, error));
  }
  const run = (message: PeerLinkMessage): void => {
    const command = trainerCommands.get(message.route);
    if (command) then(() => command(camera, message), `Failed: ${message.route}`);
  };

  async function mend(): Promise<void> {
    isMending = true;
    then(() => camera.linkChanged('connecting'), 'Failed to show the lost link');
    const { lastTrainer } = trainerLink.read();
    if (lastTrainer && !(await hasLocalNetworkAccess())) return leave('ended');
    const trainer = lastTrainer && (await findTrainer(visit.signal, lastTrainer.deviceId));
    if (isOver()) return;
    if (!trainer || !(await connectToTrainer(trainer))) leave('lost');
  }
  function leave(why: 'ended' | 'lost'): void {
    if (isOver()) return;
    stop();
    void camera.leave(why);
  }
  function follow(): void {
    const { status } = trainerLink.read();
    if (status === lastStatus) return;
    lastStatus = status;
    stopReading();
    if (status === 'connected') {
      isMending = false;
      then(() => camera.linkChanged(status), 'Failed to start camera preview');
      stopReading = trainerMessages.open(run);
    } else if (status !== 'connecting') {
      if (isMending) leave('lost');
      else void mend();
    }
  }
  const stopFollowing = trainerLink.subscribe(follow);
  function stop(): void {
    visit.abort();
    stopFollowing();
    stopReading();
  }
  follow();
  return stop;
}
