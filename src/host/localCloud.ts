/** A build that names a real cloud has no local one behind it, to play the services that are still to be chosen. */
export const hasLocalCloud = (): boolean =>
  !Object.keys(import.meta.env).some((name) => name.startsWith('VITE_WEXAL'));
