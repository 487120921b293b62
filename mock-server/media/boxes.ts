/** A part of an MP4 file. It consists of its length, a type of four letters, and its content. */
interface Box {
  readonly type: string;
  readonly whole: Buffer;
  readonly content: Buffer;
}

export function boxesOf(bytes: Buffer): readonly Box[] {
  const boxes: Box[] = [];
  for (let index = 0; index < bytes.length;) {
    const whole = bytes.subarray(index, index + bytes.readUInt32BE(index));
    boxes.push({ type: whole.toString('latin1', 4, 8), whole, content: whole.subarray(8) });
    index += whole.length;
  }
  return boxes;
}

export function findBox(bytes: Buffer, ...path: readonly string[]): Buffer {
  const [type, ...rest] = path;
  const box = boxesOf(bytes).find((one) => one.type === type);
  if (!box) throw new Error(`The MP4 file has no ${type} box`);
  return rest.length === 0 ? box.content : findBox(box.content, ...rest);
}

export function box(type: string, ...contents: readonly Buffer[]): Buffer {
  const content = Buffer.concat(contents);
  return Buffer.concat([numbers(content.length + 8), Buffer.from(type, 'latin1'), content]);
}

/** Writes each value as four bytes. */
export function numbers(...values: readonly number[]): Buffer {
  const bytes = Buffer.alloc(values.length * 4);
  values.forEach((value, index) => bytes.writeUInt32BE(value, index * 4));
  return bytes;
}
