/** Screen sizes of phones, in CSS pixels. */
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
  const { style } = document.getElementById('root')!;
  document.body.style.background = simulated ? '#000000' : '';
  if (!simulated)
    return void Object.assign(style, {
      width: '',
      maxWidth: '',
      height: '',
      margin: '',
      scale: '',
    });
  const [width, height] = devicePresets[simulated];
  const scale = Math.min(1, innerWidth / width, innerHeight / height);
  Object.assign(style, {
    width: `${width}px`,
    maxWidth: 'none',
    height: `${height}px`,
    margin: `${(innerHeight - height) / 2}px ${(innerWidth - width) / 2}px`,
    scale: String(scale),
  });
}

/**
 * Shows the app in the size of another phone, scaled down if the window is too small. Undefined
 * restores the normal size.
 */
export function simulateDevice(device: DevicePreset | undefined): void {
  if (device === simulated) return;
  simulated = device;
  removeEventListener('resize', fit);
  if (device) addEventListener('resize', fit);
  fit();
}
