/**
 * Files that the browser keeps for the app alone, for as long as there is space. They fail where it
 * has no private file system: on plain http, and in some private windows.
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
    /** Takes the place of an older one only once all of it is there. */
    async write(name: string, content: Blob): Promise<void> {
      const file = await (await folder()).getFileHandle(name, { create: true });
      const writer = await file.createWritable();
      await writer.write(content);
      await writer.close();
    },
    /** Makes the file if there is none; tells how long it is then. */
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
