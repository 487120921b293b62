import { useSyncExternalStore } from 'react';
import { addressOf } from './location.ts';
import type { GivenArguments } from './route.ts';
import type { RouteName, routes } from './routes.ts';

const address = () => location.pathname + location.search;

const subscribe = (listener: () => void) => {
  addEventListener('popstate', listener);
  return () => removeEventListener('popstate', listener);
};

export const useAddress = (): string => useSyncExternalStore(subscribe, address);

export function goTo<Name extends RouteName>(
  name: Name,
  given: GivenArguments<(typeof routes)[Name]>,
): void {
  history.pushState(null, '', addressOf(name, given));
  dispatchEvent(new PopStateEvent('popstate'));
}
