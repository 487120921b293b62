/** How strongly the phone is moved along its three axes, gravity included, in m/s². */
export type Acceleration = Readonly<Record<'x' | 'y' | 'z', number | null>>;

/** Until the returned function is called. Some browsers tell nothing before the member has allowed it. */
export function followAccelerometer(listener: (force: Acceleration) => void): () => void {
  const tell = ({ accelerationIncludingGravity: force }: DeviceMotionEvent) =>
    force && listener(force);
  addEventListener('devicemotion', tell);
  return () => removeEventListener('devicemotion', tell);
}
