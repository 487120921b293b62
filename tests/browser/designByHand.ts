export interface ByHand<Value> {
  readonly promise: Promise<Value>;
  readonly resolve: (value: Value) => void;
  readonly reject: (error: Error) => void;
}

/** A promise that ends when the test says so. */
export function byHand<Value>(): ByHand<Value> {
  let ends!: Omit<ByHand<Value>, 'promise'>;
  const promise = new Promise<Value>((resolve, reject) => {
    ends = { resolve, reject };
  });
  return { promise, ...ends };
}

/** Gives React the time to draw what has changed. */
export const nextDrawing = () =>
  new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
