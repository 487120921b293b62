import type { Page } from 'playwright';
import { Program } from '#models/catalogue/program.ts';
import type {} from '../../src/app/startup/developer.ts';

/** Adds a custom program that only the phone has. */
export function addDraft(page: Page, id: string): Promise<void> {
  const draft = Program.make({
    id,
    name: 'Draft',
    description: '',
    workoutsPerWeek: 3,
    weeks: 4,
    publishState: 'draft',
    level: 'all',
  });
  return page.evaluate((program) => window.app.actions.addDraftUserProgram(program), draft);
}

/** Returns the ids of the custom programs that only the phone has, the newest first. */
export const drafts = (page: Page): Promise<readonly string[] | undefined> =>
  page.evaluate(() => window.app.getState().draftUserPrograms?.map(({ id }) => id));
