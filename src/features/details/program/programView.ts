/*
 * Derives the whole content of a program's page from the store and the form, without loading or
 * changing anything. `programView` looks up the program and lets one function each build the card,
 * the actions, the buttons and the sections. Ownership and the current enrollment decide what the
 * member can do, and data that hasn't arrived yet leads to placeholders or is left out.
 */
import type { ContentCardView } from '#design/cards/ContentCardView.ts';
import type { PageForm } from '#features/programs/useProgramForm.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import type { AppState } from '#models/AppState.ts';
import type { Program } from '#models/catalogue/program.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import { selectFeatureFlag } from '#store/featureFlags.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { selectSlots } from '#store/programAdjustments.ts';
import { selectCurrentEnrollment, selectIsClinicAccount, selectIsDone } from '#store/selectors.ts';
import type { DetailsAction, DetailsButton, DetailsSection, DetailsView } from '../DetailsView.ts';
import {
  accessoriesSection,
  adjustmentSection,
  descriptionSection,
  goalsSection,
  recommendationsSection,
} from '../workoutSections.ts';

/**
 * The minutes come from the slots of the shown variation, so they change with the form and are
 * empty without slots. The goal is the first active one: if the first of two goals is inactive or
 * not in the store, the second gives its name.
 */
function cardOf(state: AppState, program: Program, { shown }: PageForm): ContentCardView {
  const { name, goalIds = [] } = program;
  return {
    title: name,
    assetId: program.assetId,
    weeks: program.weeks,
    workoutsPerWeek: program.workoutsPerWeek,
    workoutMinutes: selectSlots(state, program, shown).map((slot) =>
      durationMinutes(slot.duration),
    ),
    level: program.isAdjustable ? 'custom' : program.level,
    goal: goalIds.map((goal) => state.goals?.get(goal)).find((goal) => goal?.active)?.name,
    contentTag: browseTexts.tileTypeContentTag('program'),
    isCompleted: selectIsDone(state)({ programId: program.id }),
    isProgram: true,
    isAdjustable: program.isAdjustable,
    mobileFriendly: program.mobileFriendly,
  };
}

/**
 * Being enrolled in another program counts as not enrolled here. The actions, the join button and
 * `isJoined` all rely on this check, so they agree.
 */
function enrollmentIn(state: AppState, { id }: Program) {
  const enrollment = selectCurrentEnrollment(state);
  return enrollment?.programId === id ? enrollment : undefined;
}

/** True for a custom program. It is only stored on this phone, so it can't be shared or joined. */
const isOwn = (state: AppState, { userId }: Program): boolean =>
  userId !== undefined && userId === selectSignedInMemberId(state);

/**
 * An enrolled member gets sharing inside the program menu, others as an action of its own. An
 * unpublished program offers no sharing in either case, but can still be bookmarked.
 */
function actionsOf(state: AppState, program: Program): readonly DetailsAction[] {
  if (isOwn(state, program)) return [];
  const enrollment = enrollmentIn(state, program);
  const isPublished = program.publishState === 'published';
  const actions: DetailsAction[] = [{ kind: 'bookmark', contentId: program.id, type: 'program' }];
  if (enrollment)
    actions.push({
      kind: 'programMenu',
      program,
      enrollment,
      offers: isPublished ? 'share' : undefined,
    });
  else if (isPublished) actions.push({ kind: 'shareProgram', program });
  return actions;
}

function buttonsOf(state: AppState, program: Program, form: PageForm): readonly DetailsButton[] {
  if (isOwn(state, program))
    return selectFeatureFlag('mobile_custom_programs')(state)
      ? [{ kind: 'editProgram', program }]
      : [];
  // Less strict than sharing: only an archived program can't be joined, while sharing requires a
  // published one.
  const canJoin = !selectIsClinicAccount(state) && program.publishState !== 'archived';
  return canJoin && !enrollmentIn(state, program)
    ? [{ kind: 'join', program, form: form.chosen }]
    : [];
}

/**
 * The list below sets the order of the sections. Entries that don't apply are undefined and are
 * removed at the end.
 */
function sectionsOf(state: AppState, program: Program, form: PageForm): readonly DetailsSection[] {
  const { id: programId, publishState, publishedAt } = program;
  // One mobile-friendly workout is enough. Without loaded workouts this is false.
  const isOnTheGo = program.workouts?.some(({ mobileFriendly }) => mobileFriendly) ?? false;
  const pounds = state.programsEstimatedVolumes?.get(programId);
  // Undefined pounds mean that the estimate isn't there yet, so the section appears as a
  // placeholder. An estimate of 0 removes it.
  const hasVolume =
    selectFeatureFlag('mobile_estimated_volume')(state) && !isOnTheGo && pounds !== 0;
  // Includes the check of `publishedAt`, so that the date section has a date to show.
  const isReleased = publishState === 'published' && publishedAt !== undefined;
  const isSocial = state.userPermissions?.publicProfile === 'public';
  const stats = state.programsCommunityStats?.get(programId);
  const group = state.programsRecommendations?.get(programId);
  // An adjustable program whose options aren't available yet still gets an adjustment section,
  // marked as a placeholder.
  const sections: (DetailsSection | undefined)[] = [
    adjustmentSection(state, program, form) ??
      (program.isAdjustable
        ? { kind: 'adjustment', program, form, isPlaceholder: true }
        : undefined),
    accessoriesSection(state, 'program', program.accessories),
    { kind: 'programCoaches', program },
    descriptionSection(state, program),
    isReleased ? { kind: 'date', date: publishedAt, isAiring: false } : undefined,
    isSocial ? { kind: 'community', programId, stats, isPlaceholder: !stats } : undefined,
    hasVolume ? { kind: 'volume', pounds, isPlaceholder: pounds === undefined } : undefined,
    program.cadence && { kind: 'cadence', program },
    goalsSection('program', `in-program-details-${programId}`, {
      ...program,
      mobileFriendly: isOnTheGo,
    }),
    { kind: 'programWorkouts', program, form },
    recommendationsSection(group, commonTexts.programDetails),
  ];
  return sections.filter((one) => one !== undefined);
}

/** Returns the content of a program's page. Undefined until the program has loaded. */
export function programView(
  state: AppState,
  programId: string,
  form: PageForm,
): DetailsView | undefined {
  // The caller can fall back to other content as long as this is undefined.
  const program = state.programs?.get(programId);
  return (
    program && {
      title: program.name,
      card: cardOf(state, program, form),
      accessories: new Set(program.accessories),
      actions: actionsOf(state, program),
      buttons: buttonsOf(state, program, form),
      isJoined: enrollmentIn(state, program) !== undefined,
      sections: sectionsOf(state, program, form),
    }
  );
}
