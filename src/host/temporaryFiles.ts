/**
 * Returns functions for files in the browser's private file system. The browser may delete the
 * files when space runs out. The functions throw if there is no such file system: on plain HTTP,
 * and in some private windows.
 */
export function temporaryFiles(folderName: string) {
  const folder = async () =>
    (await navigator.storage.getDirectory()).getDirectoryHandle(folderName, { create: true });
  const open = async (name: string): Promise<File> =>
    (await (await folder()).getFileHandle(name)).getFile();

  return {
    async names(): Promise<readonly string[]> {
      const names: string[] = [];
      for await (const name of (await folder()).keys()) names.push(name);
      return names;
    },
    open,
    read: async (name: string): Promise<string> => (await open(name)).text(),
    /** Writes a file. An existing file is only replaced when the new one is complete. */
    async write(name: string, content: Blob): Promise<void> {
      const file = await (await folder()).getFileHandle(name, { create: true });
      const writer = await file.createWritable();
      await writer.write(content);
      await writer.close();
    },
    /**
     * Appends a text to a file, which is created if it doesn't exist. Returns the new size in
     * bytes.
     */
    async append(name: string, text: string): Promise<number> {
      const file = await (await folder()).getFileHandle(name, { create: true });
      const { size } = await file.getFile();
      const writer = await file.createWritable({ keepExistingData: true });
      await writer.write({ type: 'write', position: size, data: text });
      await writer.close();
      return (await file.getFile()).size;
    },
    delete: async (name: string): Promise<void> => (await folder()).removeEntry(name),
  };
}
