import { openPage } from '#navigation/navigator.ts';

let isOpen = false;

/**
 * Opens the developer tools above the current page, unless they are already open. They are loaded
 * on demand, because members never use them.
 */
export async function openDeveloperTools(): Promise<void> {
  if (isOpen) return;
  isOpen = true;
  try {
    const { DeveloperTools } = await import('./DeveloperTools.tsx');
    await openPage(DeveloperTools, {}, { fullScreen: true });
  } finally {
    isOpen = false;
  }
}
