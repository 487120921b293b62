import { build } from 'vite';

/** Builds the app once, for all journeys. */
export default async function buildApp(): Promise<void> {
  // Vitest sets NODE_ENV to 'test', with which Vite would bundle React's development build.
  const { NODE_ENV } = process.env;
  process.env['NODE_ENV'] = 'production';
  await build({ logLevel: 'warn' });
  process.env['NODE_ENV'] = NODE_ENV;
}
