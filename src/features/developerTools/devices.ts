/** Phones by the size of their screen, in the pixels of a page. */
export const devicePresets = {
  iPhoneSE1: [320, 568],
  iPhoneSE2: [375, 667],
  iPhone11Pro: [375, 812],
  iPhone11ProMax: [414, 896],
  iPhone12Mini: [360, 780],
  iPhone12: [390, 844],
  iPhone14Plus: [428, 926],
  iPhone16Pro: [402, 874],
  iPhone16ProMax: [440, 956],
  iPhoneAir: [420, 912],
  samsungGalaxyZFold3: [589, 736],
} as const;
export type DevicePreset = keyof typeof devicePresets;

let simulated: DevicePreset | undefined;
export const simulatedDevice = (): DevicePreset | undefined => simulated;

function fit(): void {
  const [width, height] = simulated ? devicePresets[simulated] : [];
  const scale = width && Math.min(1, innerWidth / width, innerHeight / height);
  Object.assign(document.getElementById('root')!.style, {
    width: width ? `${width}px` : '',
    maxWidth: width ? 'none' : '',
    height: width ? `${height}px` : '',
    marginLeft: width ? `${(innerWidth - width) / 2}px` : '',
    scale: scale ? String(scale) : '',
    transformOrigin: 'top',
  });
}

/** Shows the app as large as on another phone, and smaller if it has no room; without one, as it is. */
export function simulateDevice(device: DevicePreset | undefined): void {
  if (device === simulated) return;
  simulated = device;
  removeEventListener('resize', fit);
  if (device) addEventListener('resize', fit);
  fit();
}
