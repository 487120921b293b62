/** Until the camera has got used to more light. */
const LIGHTING_MS = 300;

type Facing = 'front' | 'back';

interface CameraDevice {
  readonly id: string;
  /** Unknown for most that are no part of a phone. */
  readonly facing: Facing | undefined;
}

export interface Camera extends CameraDevice {
  readonly stream: MediaStream;
  /** A camera that looks the other way, if there is one. */
  readonly otherId: string | undefined;
  /** Lights up the room, or stops that; not every camera can. */
  readonly light: ((isOn: boolean) => Promise<void>) | undefined;
  readonly close: () => void;
}

/** Not every browser tells where a camera looks, but its name does. */
function facingOf(device: MediaDeviceInfo): Facing | undefined {
  const { facingMode: [mode] = [] } =
    (device as Partial<InputDeviceInfo>).getCapabilities?.() ?? {};
  if (mode === 'user' || /front|user/i.test(device.label)) return 'front';
  return mode === 'environment' || /back|rear/i.test(device.label) ? 'back' : undefined;
}

export function cameraBeside(
  current: string,
  cameras: readonly CameraDevice[],
): string | undefined {
  const facing = cameras.find(({ id }) => id === current)?.facing;
  return facing && cameras.find((one) => one.facing && one.facing !== facing)?.id;
}

/** Opens a camera: the one that looks at the member, unless another is named. */
export async function openCamera(id?: string): Promise<Camera> {
  const which = id === undefined ? { facingMode: 'user' } : { deviceId: { exact: id } };
  const video = { ...which, width: { ideal: 1920 }, height: { ideal: 1080 } };
  const stream = await navigator.mediaDevices.getUserMedia({ video });
  const [track] = stream.getVideoTracks() as [MediaStreamTrack];
  // Only now does the browser tell their names.
  const devices = await navigator.mediaDevices.enumerateDevices();
  const cameras = devices
    .filter(({ kind }) => kind === 'videoinput')
    .map((device) => ({ id: device.deviceId, facing: facingOf(device) }));
  const { deviceId = '' } = track.getSettings();
  const setLight = async (isOn: boolean) => {
    await track.applyConstraints({ advanced: [{ torch: isOn } as MediaTrackConstraintSet] });
    await new Promise((resolve) => setTimeout(resolve, LIGHTING_MS));
  };
  const hasLight = 'torch' in (track.getCapabilities?.() ?? {});
  return {
    id: deviceId,
    facing: cameras.find((one) => one.id === deviceId)?.facing,
    stream,
    otherId: cameraBeside(deviceId, cameras),
    light: hasLight ? setLight : undefined,
    close: () => track.stop(),
  };
}
