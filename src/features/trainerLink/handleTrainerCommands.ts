/*
 * Connects the trainer link to the camera page: changes of status arrive through `follow`,
 * messages through `receive`. Once connected, the camera is told first, and the messages are
 * opened after that. They pass through the `unread` queue, which `read` empties one command at a
 * time. When the link drops, `reconnect` makes one attempt with the last trainer, and a second
 * loss before the next connection ends the visit. `controller` marks that end for all steps that
 * are still waiting.
 */
import { requestPermission } from '#design/layer/requestPermission.ts';
import type { PeerLinkMessage } from '#models/devices/trainerLink.ts';
import { namedLogger } from '#telemetry/logger.ts';
import type { FilmingCamera } from './filmingCamera.ts';
import { findTrainer } from './findTrainer.ts';
import type { LinkStatus } from './linkState.ts';
import { trainerLink } from './linkState.ts';
import { trainerCommands } from './trainerCommands.ts';
import { connectToTrainer, trainerMessages } from './trainerLink.ts';

const log = namedLogger('ComputerVisionScreen');

/**
 * Lets the trainer control the camera until the returned function is called. Earlier messages run
 * first. If the link is lost, reconnects to the same trainer, or leaves the camera page if that
 * fails.
 */
export function handleTrainerCommands(camera: FilmingCamera): () => void {
  const controller = new AbortController();
  const isOver = () => controller.signal.aborted;
  let status: LinkStatus | undefined;
  let isReconnecting = false;
  let isBusy = false;
  let stopReading = () => {};
  const unread: PeerLinkMessage[] = [];

  /** Runs the commands one after the other. A set can't end before the camera has started it. */
  async function read(): Promise<void> {
    // A message that arrives while a command is awaited is just queued, since the loop that is
    // already running will reach it.
    if (isBusy) return;
    isBusy = true;
    while (unread.length > 0) {
      const message = unread.shift()!;
      try {
        await trainerCommands.get(message.route)?.(camera, message);
      } catch (error) {
        log.error(`Failed to handle ${message.route}`, error);
      }
    }
    isBusy = false;
  }
  const receive = (message: PeerLinkMessage): void => {
    unread.push(message);
    void read();
  };

  async function showLink(shown: 'connecting' | 'connected'): Promise<void> {
    try {
      await camera.linkChanged(shown);
    } catch (error) {
      log.error('Failed to start camera preview', error);
    }
  }
  async function begin(): Promise<void> {
    isReconnecting = false;
    await showLink('connected');
    // The link may have dropped or the page may have closed while the preview was starting, so
    // both are checked again before messages are taken out.
    if (!isOver() && status === 'connected') stopReading = trainerMessages.open(receive);
  }

  async function reconnect(): Promise<void> {
    isReconnecting = true;
    const { lastTrainer } = trainerLink.read();
    if (!lastTrainer) return leave('lost');
    // Not awaited, so the permission request and the search don't wait for the camera.
    void showLink('connecting');
    if (!(await requestPermission('nearbyDevices', controller.signal))) return leave('ended');
    const trainer = await findTrainer(controller.signal, lastTrainer.deviceId);
    if (isOver()) return;
    if (!trainer || !(await connectToTrainer(trainer))) leave('lost');
  }

  function leave(why: 'ended' | 'lost'): void {
    // A failed attempt can arrive here twice, through the status and through the result of
    // `connectToTrainer`. The first call wins, so the camera is left at most once.
    if (isOver()) return;
    stop();
    camera.leave(why);
  }

  function follow(): void {
    const before = status;
    ({ status } = trainerLink.read());
    // The store also reports changes of the search. Without this check, the start of the search in
    // `reconnect` would look like a second loss and leave the page.
    if (status === before) return;
    stopReading();
    if (status === 'connected') void begin();
    else if (status !== 'connecting') void (isReconnecting ? leave('lost') : reconnect());
  }
  const stopFollowing = trainerLink.subscribe(follow);

  function stop(): void {
    // Aborting comes first, so that waiting steps see the end. Emptying `unread` below also ends
    // the loop in `read` after its current command.
    controller.abort();
    stopFollowing();
    stopReading();
    // Keep unread messages for the next camera page.
    for (const message of unread.splice(0)) trainerMessages.put(message);
  }
  follow();
  return stop;
}
