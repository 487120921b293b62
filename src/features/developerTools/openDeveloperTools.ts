import { openPage } from '#navigation/navigator.ts';

let isOpen = false;

/** Opens the tools over whatever is shown, once. They load only now: members never see them. */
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
