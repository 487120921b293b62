import type { ARSceneValue } from '#models/devices/placement.ts';
import { manualWallStates, trackedWallsStates } from '#models/devices/placement.ts';
import { hostChannel, unavailable } from './channel.ts';
import { encodePhoto } from './encodePhoto.ts';
import { phonePath } from './phoneFiles.ts';

const main = hostChannel('com.wexal.ar/main');

/** Prepares the phone's augmented reality, so that `openRoomView` opens without a delay. */
export const prepareAr = () => main.call('init');

/** True if the phone can show the trainer in the member's room. Browsers can't. */
export const isArSupported = async (): Promise<boolean> =>
  (await main.call('isSupported').catch(() => false)) === true;

type SceneChange = Partial<ARSceneValue>;

const oneOf = <Name extends string>(names: readonly Name[], event: unknown): Name | undefined =>
  names.find((name) => name === event);

/**
 * Converts the events of the native shell to changes of the scene. Unknown values change nothing.
 */
const changes: Readonly<Record<string, (event: unknown) => SceneChange>> = {
  modelPinned: (event) => ({ isModelPinned: event === true }),
  trackedWallsState(event) {
    const trackedWallsState = oneOf(trackedWallsStates, event);
    return trackedWallsState ? { trackedWallsState } : {};
  },
  manualWallState(event) {
    const manualWallState = oneOf(manualWallStates, event);
    return manualWallState ? { manualWallState } : {};
  },
  litEnoughChanged: (event) => ({ litEnough: event === true }),
};

interface SceneView {
  readonly id: number;
  /** Video of the native view, because a web page can't contain the view itself. */
  readonly picture: MediaStream;
}

/** Opens a view of the member's room through the phone's camera. */
export async function openRoomView() {
  const view = await hostChannel('com.wexal.ar/sceneView').call<SceneView>('create');
  if (view === unavailable) throw new Error('This phone does not support augmented reality');
  const channel = hostChannel(`com.wexal.ar/sceneView${view.id}`);
  const order = async (method: string, args?: object): Promise<void> => {
    await channel.call(method, args);
  };
  return {
    picture: view.picture,
    follow(listener: (change: SceneChange) => void): () => void {
      const ends = Object.entries(changes).map(([name, changeOf]) =>
        hostChannel(`com.wexal.ar/${name}-${view.id}`).listen((event) => listener(changeOf(event))),
      );
      return () => {
        for (const end of ends) end();
      };
    },
    startSession: () => order('startSession'),
    async changeModel(file: Blob): Promise<void> {
      const filePath = await phonePath('wexal.glb', file);
      if (filePath === unavailable) throw new Error('The native shell cannot store files');
      await order('changeModel', { filePath, isAnimated: true });
    },
    showDebugOverlay: (showDebugOverlay: boolean) =>
      order('showDebugOverlay', { showDebugOverlay }),
    setWallMarker: () => order('setWallMarker'),
    detectWallsManually: () => order('setWallDetectionMode', { manual: true }),
    async takePhoto(): Promise<Blob | undefined> {
      const photo = await channel.call('takePhoto');
      if (!(photo instanceof Uint8Array)) return undefined;
      return encodePhoto(new Uint8Array(photo), 'image/png');
    },
    reset: () => order('reset'),
    dispose: () => order('dispose'),
  };
}
export type RoomView = Awaited<ReturnType<typeof openRoomView>>;
