import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { currentLoad } from '#api/request/load.ts';
import type { Load } from '#design/hooks/useLoad.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import type { AppState } from '#models/AppState.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';

const sources = {
  coaches: endpoints.coaches,
  goals: endpoints.goals,
  movements: endpoints.movements,
  trainingEffectGoals: endpoints.trainingEffectGoals,
  trainingTypes: endpoints.trainingTypes,
} as const satisfies Partial<Record<keyof AppState, unknown>>;

type Catalogue = keyof typeof sources;

async function loadMissing(name: Catalogue): Promise<unknown> {
  const isKnown = selectFromStore((state) => state[name]) !== undefined;
  if (isKnown && !currentLoad()?.isReload) return undefined;
  return apiRequest(sources[name], { cache: true }); // the home tab may be loading it, too
}

/**
 * Returns a part of the catalogue that many pages need. The home tab has usually loaded it.
 * Otherwise, such as after opening a page by its URL, it is loaded:
 * `<AsyncContent {...useCatalogue('movements')}>{(movements) => …}</AsyncContent>`
 */
export function useCatalogue<Name extends Catalogue>(
  name: Name,
): { readonly load: Load; readonly value: AppState[Name] } {
  const load = useLoad(loadMissing, name);
  return { load, value: useFromStore((state) => state[name]) };
}
