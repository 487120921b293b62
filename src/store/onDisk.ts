let save = async (): Promise<void> => {};

/** The saved state tells here how to bring itself to the disk. */
export const savesBy = (saver: () => Promise<void>): void => {
  save = saver;
};

/** Ends once the state is saved as it is now: for what has to hold even if the phone dies at once. */
export const untilOnDisk = (): Promise<void> => save();
