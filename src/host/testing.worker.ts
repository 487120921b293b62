import { handleTasks } from './backgroundWorker.ts';

export const tasks = {
  /** Returns the text after a delay, so that a later call can finish first. */
  echoAfter: ({ text, milliseconds }: { text: string; milliseconds: number }) =>
    new Promise<string>((resolve) => setTimeout(() => resolve(text), milliseconds)),
  fail: (message: string): string => {
    throw new RangeError(message);
  },
  die: (): Promise<string> => {
    setTimeout(() => {
      throw new Error('dead');
    });
    return new Promise(() => {});
  },
};
handleTasks(tasks);
