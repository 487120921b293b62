interface ZippedFile {
  readonly name: string;
  readonly content: Blob;
}

const remainders = Uint32Array.from({ length: 256 }, (_, byte) => {
  let rest = byte;
  for (let bit = 0; bit < 8; bit++) rest = rest & 1 ? (rest >>> 1) ^ 0xedb88320 : rest >>> 1;
  return rest;
});

function checksum(bytes: Uint8Array): number {
  let sum = 0xffffffff;
  for (const byte of bytes) sum = remainders[(sum ^ byte) & 0xff]! ^ (sum >>> 8);
  return ~sum >>> 0;
}

/** Little-endian numbers, each with its length in bytes. */
function numbers(...fields: readonly (readonly [value: number, bytes: 2 | 4])[]) {
  const view = new DataView(new ArrayBuffer(fields.reduce((sum, [, bytes]) => sum + bytes, 0)));
  let at = 0;
  for (const [value, bytes] of fields) {
    if (bytes === 2) view.setUint16(at, value, true);
    else view.setUint32(at, value, true);
    at += bytes;
  }
  return view;
}

const UTF8_NAMES = 0x800;
const NEW_YEAR_1980 = 0x21;

/** Puts files into one archive as they are: films and pictures are packed already. */
export async function zip(files: readonly ZippedFile[]): Promise<Blob> {
  const contents: BlobPart[] = [];
  const directory: BlobPart[] = [];
  let offset = 0;
  for (const { name, content } of files) {
    const path = new TextEncoder().encode(name);
    const sum = checksum(new Uint8Array(await content.arrayBuffer()));
    const entry = [
      [20, 2],
      [UTF8_NAMES, 2],
      [0, 2],
      [0, 2],
      [NEW_YEAR_1980, 2],
      [sum, 4],
      [content.size, 4],
      [content.size, 4],
      [path.length, 2],
      [0, 2],
    ] as const;
    contents.push(numbers([0x04034b50, 4], ...entry), path, content);
    const place = [
      [0, 2],
      [0, 2],
      [0, 2],
      [0, 4],
      [offset, 4],
    ] as const;
    directory.push(numbers([0x02014b50, 4], [20, 2], ...entry, ...place), path);
    offset += 30 + path.length + content.size;
  }
  const { size } = new Blob(directory);
  const count = files.length;
  const end = [
    [0, 2],
    [0, 2],
    [count, 2],
    [count, 2],
    [size, 4],
    [offset, 4],
    [0, 2],
  ] as const;
  return new Blob([...contents, ...directory, numbers([0x06054b50, 4], ...end)], {
    type: 'application/zip',
  });
}
