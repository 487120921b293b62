let save = async (): Promise<void> => {};

/** Sets the function that saves the state to the database. */
export const setFlushHandler = (saver: () => Promise<void>): void => {
  save = saver;
};

/**
 * Resolves when the current state is saved. For changes that must survive if the phone switches
 * off.
 */
export const flushState = (): Promise<void> => save();
