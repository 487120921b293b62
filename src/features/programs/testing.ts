import { expect } from 'vitest';
import type { openScreen } from '../../../tests/openScreen.tsx';
import { waitUntil } from '../../../tests/openScreen.tsx';

/** For tests: waits until a program's page names the level as the chosen one. */
export const seeLevel = ({ control }: Awaited<ReturnType<typeof openScreen>>, level: string) =>
  waitUntil(async () => expect(await control('Level')).toHaveTextContent(level));
