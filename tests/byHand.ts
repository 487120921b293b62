export interface ByHand<Value> {
  readonly promise: Promise<Value>;
  readonly resolve: (value: Value) => void;
  readonly reject: (error: Error) => void;
}

/** Creates a promise that the test resolves or rejects. */
export function byHand<Value>(): ByHand<Value> {
  let ends!: Omit<ByHand<Value>, 'promise'>;
  const promise = new Promise<Value>((resolve, reject) => {
    ends = { resolve, reject };
  });
  return { promise, ...ends };
}

/** Waits until React has rendered the latest changes. */
export const nextDrawing = () =>
  new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
