import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

type Settings = Readonly<Record<string, unknown>>;

const environments = ['PROD', 'QA', 'DEV'];

/**
 * Returns the names of the required settings that have no value in one of the environments.
 * `.env.example` lists all settings, and marks the optional ones.
 */
export function missingSettings(settings: Settings): readonly string[] {
  const example = readFileSync('.env.example', 'utf8');
  const required = example.replaceAll(/^# Optional.*\n(VITE_.*\n)+/gm, '');
  return Array.from(required.matchAll(/^VITE_\w+/gm), ([name]) => name).filter(
    (name) => !settings[name] && !environments.every((one) => settings[`${name}_${one}`]),
  );
}

/**
 * Stops a build for production if a required setting is missing. Otherwise, the app would send
 * requests for the mock server to its own host, and show sample values.
 */
export const requiredSettings = (): Plugin => ({
  name: 'required-settings',
  apply: (_config, { command, mode }) => command === 'build' && mode === 'production',
  configResolved({ env }) {
    const missing = missingSettings(env);
    if (missing.length === 0) return;
    throw new Error(
      `Required settings are missing: ${missing.join(', ')}. See .env.example. ` +
        'To try the app with the mock server, run `npm start`.',
    );
  },
});
