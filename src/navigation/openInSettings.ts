/*
 * Selects the settings tab before opening a page, so closing it reveals that tab.
 */
import { goTo, switchHomeTab } from './navigator.ts';

export function openConnectedAppsInSettings(): void {
  switchHomeTab('settings');
  goTo('connectedApps', {});
}

export function openGoalSettings(): void {
  switchHomeTab('settings');
  goTo('primaryGoal', {});
}
