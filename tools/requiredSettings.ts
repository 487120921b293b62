import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

const environments = ['PROD', 'QA', 'DEV'];

/**
 * Returns the names of the required settings that have no value in one of the environments. Without
 * any setting, none is missing, because the app then uses the mock server. `.env.example` lists all
 * settings, and marks the optional ones.
 */
export function missingSettings(settings: Readonly<Record<string, unknown>>): readonly string[] {
  const hasValue = (name: string) => Boolean(settings[name]);
  if (!Object.keys(settings).some((name) => name.startsWith('VITE_') && hasValue(name))) return [];
  const example = readFileSync('.env.example', 'utf8');
  const required = example.replaceAll(/^# Optional.*\n(VITE_.*\n)+/gm, '');
  return Array.from(required.matchAll(/^VITE_\w+/gm), ([name]) => name).filter(
    (name) => !hasValue(name) && !environments.every((one) => hasValue(`${name}_${one}`)),
  );
}

/**
 * Stops a build for real servers if a required setting is missing. Otherwise, the app would send
 * requests for the mock server to its own host, and show sample values.
 */
export const requiredSettings = (): Plugin => ({
  name: 'required-settings',
  apply: 'build',
  configResolved({ env }) {
    const missing = missingSettings(env);
    if (missing.length > 0)
      throw new Error(`Required settings are missing: ${missing.join(', ')}. See .env.example.`);
  },
});

/** Options for the builds of tools. They ignore all settings, so they use the mock server. */
export const withoutSettings = { envPrefix: 'NO_SETTINGS' };
