import { expect, test } from 'vitest';
import { zip } from './zip.ts';

/** Other programs open it, and find "hello" in "ü.csv". */
const archive =
  'UEsDBBQAAAgAAAAAIQCGphA2BQAAAAUAAAAGAAAAw7wuY3N2aGVsbG9QSwMEFAAACAAAAAAhAAAAAAAAAAAAAAAAAAEAAABiUEsBAhQAFAAACAAAAAAhAIamEDYFAAAABQAAAAYAAAAAAAAAAAAAAAAAAAAAAMO8LmNzdlBLAQIUABQAAAgAAAAAIQAAAAAAAAAAAAAAAAABAAAAAAAAAAAAAAAAACkAAABiUEsFBgAAAAACAAIAYwAAAEgAAAAAAA==';

test('an archive has its files as other programs expect them', async () => {
  const made = await zip([
    { name: 'ü.csv', content: new Blob(['hello']) },
    { name: 'b', content: new Blob([]) },
  ]);
  expect(Buffer.from(await made.arrayBuffer()).toString('base64')).toBe(archive);
});
