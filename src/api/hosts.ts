import type { Service } from '#models/api/endpoint.ts';
import { selectFromStore } from '#store/appStore.ts';
import { basePaths } from './endpoints.ts';

const settings = import.meta.env as Readonly<Record<string, string | undefined>>;

export const currentEnvironment = () =>
  selectFromStore((state) => state.environmentOverride) ?? 'prod';

/**
 * Where a service answers. A build for a real cloud names its hosts in an `.env` file, say
 * `VITE_WEXAL_PROD=https://…`; else the local cloud answers, from the app's own address.
 */
export function serviceAddress(service: Service): string {
  const name = `VITE_${service}_${currentEnvironment()}`.toUpperCase();
  return (settings[name] ?? `${location.origin}/cloud/${service}`) + basePaths[service];
}

/** The app's name at the identity provider. */
export const identityClientId = (): string =>
  settings[`VITE_CLIENT_ID_${currentEnvironment().toUpperCase()}`] ?? 'wexal-companion-app';

/** The identity provider's host, by which a stored session knows where it belongs. */
export const identityDomain = (): string => new URL(serviceAddress('auth0')).host;
