/** Whether the member sees the app. */
type AppLifecycle = 'resumed' | 'paused';

export const appLifecycle = (): AppLifecycle => (document.hidden ? 'paused' : 'resumed');

/** Tells each change until the returned function is called. */
export function followAppLifecycle(listener: (state: AppLifecycle) => void): () => void {
  const tell = () => listener(appLifecycle());
  document.addEventListener('visibilitychange', tell);
  return () => document.removeEventListener('visibilitychange', tell);
}
