/**
 * True if the build uses the mock server. Builds for real servers set variables that start with
 * `VITE_WEXAL`.
 */
export const hasMockServer = (): boolean =>
  !Object.entries(import.meta.env).some(([name, value]) => name.startsWith('VITE_WEXAL') && value);
