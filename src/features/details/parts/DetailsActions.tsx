/*
 * Maps the actions that a details page asks for, given as plain data, to the elements of its title
 * bar. Each action carries what its element needs, while the origin adds the breadcrumbs and
 * whether a link opened the page. The two kinds of menu build their items first, and those depend
 * on enrollment or ownership.
 */
import { CalendarPlus } from 'lucide';
import type { ReactElement } from 'react';
import { HeaderAction, HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { ShareAction } from '#design/buttons/ShareAction.tsx';
import { UtilityMenuAction } from '#design/buttons/UtilityMenuAction.tsx';
import { Icon } from '#design/images/Icon.tsx';
import type { ActionMenuItem } from '#design/layer/ActionMenu.tsx';
import {
  editScheduleItem,
  leaveProgramItem,
  programDetailsItem,
} from '#features/programs/programMenuItems.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { goBack, goTo } from '#navigation/navigator.ts';
import type { DetailsAction, Origin } from '../DetailsView.ts';
import { shareProgram } from '../program/shareProgram.ts';
import { ShareWorkoutAction } from '../workout/ShareWorkoutAction.tsx';
import { BookmarkWithHint } from './BookmarkWithHint.tsx';

/**
 * Narrows the union to the one action that carries a program, its enrollment and what the menu
 * offers.
 */
type ProgramMenu = Extract<DetailsAction, { readonly kind: 'programMenu' }>;

/**
 * Items that don't apply are left as falsy values and filtered out at the end, so the order in the
 * array is the order in the menu. An enrolled member who is offered sharing gets edit, share and
 * leave; without an enrollment only share remains.
 */
function programMenuItems(
  { program, enrollment, offers }: ProgramMenu,
  { breadcrumbs }: Origin,
): readonly ActionMenuItem[] {
  // Passed only to the details item, which should open its page as a full-screen dialog.
  const details = { fullScreenDialog: true };
  return [
    enrollment && editScheduleItem(enrollment.id, breadcrumbs),
    offers === 'details' && programDetailsItem(program.id, breadcrumbs, details),
    offers === 'share' && { label: commonTexts.share, action: () => shareProgram(program) },
    enrollment && leaveProgramItem(enrollment.id),
  ].filter((item) => !!item);
}

/**
 * Discarding just goes back, as nothing has been saved yet at this point. Reporting is offered
 * only for workouts shared by someone else.
 */
const sharedWorkoutMenuItems = (sharingRecordId: string, isOwn: boolean): ActionMenuItem[] => [
  { label: detailsTexts.discardWorkoutPrompt, action: goBack },
  ...(isOwn
    ? []
    : [
        {
          label: detailsTexts.reportAnIssue,
          isDestructive: true,
          action: () => goTo('reportIssue', { sharingRecordId }),
        },
      ]),
];

/** Renders an icon of the title bar. */
export function renderAction(action: DetailsAction, origin: Origin): ReactElement {
  const { breadcrumbs, isLinked = false } = origin;
  // There is no default case. As the function must return an element, strict type checking reports
  // a new kind that isn't handled here.
  switch (action.kind) {
    case 'schedule': {
      // Takes out the fields that aren't meant for the route. Everything else in the action
      // becomes a parameter of the schedule page.
      const { kind: _kind, isPending, ...workout } = action;
      const open = () => goTo('scheduleWorkout', { ...workout, extra: breadcrumbs });
      // While the action is pending the icon stays visible but has no tap handler, which keeps the
      // title bar from shifting.
      return (
        <HeaderAction
          key="schedule"
          label={commonTexts.addWorkout}
          onTap={isPending ? undefined : open}
        >
          <Icon of={CalendarPlus} />
        </HeaderAction>
      );
    }
    // Keyed by the content, so that another workout or program gets a new toggle instead of the
    // state of the previous one.
    case 'bookmark':
      return (
        <BookmarkWithHint
          key={action.contentId}
          contentId={action.contentId}
          type={action.type}
          isPending={action.isPending}
          breadcrumbs={breadcrumbs}
          isLinked={isLinked}
        />
      );
    case 'shareWorkout':
      return <ShareWorkoutAction key="share" workout={action.workout} live={action.live} />;
    case 'history': {
      const opening = { movementId: action.movementId, linkToAbout: false, extra: breadcrumbs };
      const open = () => goTo('movementTotalHistory', opening);
      return <HeaderTextAction key="history" label={commonTexts.history} onTap={open} />;
    }
    case 'shareProgram':
      return <ShareAction key="share" onTap={() => shareProgram(action.program)} />;
    // Shares its key with the program menu, so a title bar can hold only one of the two.
    case 'sharedWorkoutMenu': {
      const { sharingRecordId, isOwn } = action;
      return (
        <UtilityMenuAction key="menu" items={sharedWorkoutMenuItems(sharingRecordId, isOwn)} />
      );
    }
    case 'programMenu':
      return <UtilityMenuAction key="menu" items={programMenuItems(action, origin)} />;
  }
}
