/** Acceleration of the phone along its three axes in m/s², including gravity. */
export type Acceleration = Readonly<Record<'x' | 'y' | 'z', number | null>>;

/**
 * Calls the listener with the phone's acceleration until the returned function is called. Some
 * browsers send no values before the member has allowed it.
 */
export function subscribeToAccelerometer(listener: (force: Acceleration) => void): () => void {
  const handleMotion = ({ accelerationIncludingGravity: force }: DeviceMotionEvent) =>
    force && listener(force);
  addEventListener('devicemotion', handleMotion);
  return () => removeEventListener('devicemotion', handleMotion);
}
