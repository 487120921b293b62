/** Time in milliseconds that a camera needs to adapt to more light. */
const LIGHTING_MS = 300;

type Facing = 'front' | 'back';

interface CameraDevice {
  readonly id: string;
  /** Undefined for most cameras that aren't built into a phone. */
  readonly facing: Facing | undefined;
}

export interface Camera extends CameraDevice {
  readonly stream: MediaStream;
  /** The id of a camera that faces the other way. Undefined if there is none. */
  readonly otherId: string | undefined;
  /** Turns the camera's light on or off. Undefined if the camera has none. */
  readonly light: ((isOn: boolean) => Promise<void>) | undefined;
  readonly close: () => void;
}

/** Returns the direction of a camera. If the browser doesn't report it, uses the camera's name. */
function facingOf(device: MediaDeviceInfo): Facing | undefined {
  const { facingMode: [mode] = [] } =
    (device as Partial<InputDeviceInfo>).getCapabilities?.() ?? {};
  if (mode === 'user' || /front|user/i.test(device.label)) return 'front';
  return mode === 'environment' || /back|rear/i.test(device.label) ? 'back' : undefined;
}

export function oppositeCamera(
  current: string,
  cameras: readonly CameraDevice[],
): string | undefined {
  const facing = cameras.find(({ id }) => id === current)?.facing;
  return facing && cameras.find((camera) => camera.facing && camera.facing !== facing)?.id;
}

/** Opens the camera with this id. Defaults to the front camera. */
export async function openCamera(id?: string): Promise<Camera> {
  const constraint = id === undefined ? { facingMode: 'user' } : { deviceId: { exact: id } };
  const video = { ...constraint, width: { ideal: 1920 }, height: { ideal: 1080 } };
  const stream = await navigator.mediaDevices.getUserMedia({ video });
  const [track] = stream.getVideoTracks() as [MediaStreamTrack];
  // Browsers hide the names of cameras until the member has allowed access to one.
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
    facing: cameras.find((camera) => camera.id === deviceId)?.facing,
    stream,
    otherId: oppositeCamera(deviceId, cameras),
    light: hasLight ? setLight : undefined,
    close: () => track.stop(),
  };
}
