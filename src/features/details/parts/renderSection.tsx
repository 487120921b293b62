/*
 * Maps the description of one details section to the element that shows it. The caller supplies
 * the section's data and what the whole page shares: the load, the origin and the analytics place.
 * Each case hands on the fields its component needs. This is a plain function and not a component,
 * so anything that needs a hook sits in a component of its own, such as `AwaitedMovements`.
 */
import { ChevronRight } from 'lucide';
import type { ReactElement } from 'react';
import { TextActionButton } from '#design/buttons/TextActionButton.tsx';
import { CoachHeaderRow } from '#design/cards/CoachHeaderRow.tsx';
import { MuscleLegend } from '#design/cards/MuscleLegend.tsx';
import { MuscleMapPair } from '#design/cards/MuscleMapPair.tsx';
import { EstimatedVolumeBar } from '#design/figures/EstimatedVolumeBar.tsx';
import type { Load } from '#design/hooks/useLoad.ts';
import { Icon } from '#design/images/Icon.tsx';
import { LoadStatus } from '#design/screen/AsyncContent.tsx';
import { Section } from '#design/screen/Section.tsx';
import { ExpandableText } from '#design/text/ExpandableText.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { TileRow } from '#features/content/TileRow.tsx';
import {
  AwaitedCustomization,
  ProgramCustomizationPanel,
} from '#features/programs/ProgramCustomizationPanel.tsx';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { formatDate } from '#l10n/format.ts';
import { goTo } from '#navigation/navigator.ts';
import { AccessoryRequiredNotice } from '../AccessoryRequiredNotice.tsx';
import type { DetailsSection, Origin } from '../DetailsView.ts';
import { ProgramCoachesStrip } from '../program/ProgramCoachesStrip.tsx';
import { ProgramWorkoutsRow } from '../program/ProgramWorkoutsRow.tsx';
import { SharedWorkoutTermsNotice } from '../workout/SharedWorkoutTermsNotice.tsx';
import { BlockList } from './BlockList.tsx';
import { CadenceSection } from './CadenceSection.tsx';
import { ProgramCommunity, WorkoutFriends } from './Community.tsx';
import { GoalsCard } from './GoalsCard.tsx';
import { MuscleComparison } from './MuscleComparison.tsx';
import css from './renderSection.module.css';
import { SetList } from './SetList.tsx';

interface SectionPage {
  /**
   * Only the sections that wait for data use this: `adjustment` as a placeholder, and `awaited`.
   */
  readonly load: Load;
  readonly origin: Origin;
  /** Name of the page in analytics. */
  readonly place: string;
}

const Awaited = ({ load }: { readonly load: Load }) => (
  <div className={css.apart}>
    <LoadStatus load={load} />
  </div>
);

/** Shown while a workout has loaded, but the names of its movements haven't. */
function AwaitedMovements() {
  // `useCatalogue` is a hook, so it can't be called inside a case of `renderSection`. Once the
  // movements are there, this renders nothing.
  const { load, value } = useCatalogue('movements');
  return value ? null : <Awaited load={load} />;
}

/** Renders a section of a details page. */
export function renderSection(
  section: DetailsSection,
  { load, origin: { breadcrumbs }, place }: SectionPage,
): ReactElement {
  // The kind doubles as the React key, so a page can hold one section of each kind. `text` and
  // `tiles` use their title instead.
  const { kind: key } = section;
  // There is no default case: with the declared return type, strict type checking rejects a new
  // kind that has no case here.
  switch (section.kind) {
    case 'accessories': {
      const { missing, user } = section;
      return <AccessoryRequiredNotice key={key} missing={missing} user={user} fromWhere={place} />;
    }
    case 'coach':
      return (
        <div key={key} className={css.edge}>
          <CoachHeaderRow coach={section.coach} breadcrumbs={breadcrumbs} />
        </div>
      );
    case 'programCoaches':
      return <ProgramCoachesStrip key={key} program={section.program} breadcrumbs={breadcrumbs} />;
    case 'adjustment': {
      // Takes out the fields that aren't props of the panel, so that the rest can be spread. The
      // cases below that rename `kind` to `_kind` do the same.
      const { kind: _kind, isPlaceholder, ...panel } = section;
      if (isPlaceholder) return <AwaitedCustomization key={key} load={load} />;
      return <ProgramCustomizationPanel key={key} {...panel} />;
    }
    case 'description':
      return (
        <div key={key} className={css.description}>
          <ExpandableText text={section.text} contentId={section.contentId} />
          {section.goals.length > 0 && <p className={css.goals}>{section.goals.join(' • ')}</p>}
        </div>
      );
    // Friends can share the line with the date here. The `friends` case shows them on their own.
    case 'date': {
      const word = section.isAiring ? detailsTexts.airing : detailsTexts.released;
      return (
        <div key={key} className={css.date}>
          <p>
            {word} {formatDate(section.date)}
          </p>
          {section.friends && <WorkoutFriends {...section.friends} isBesideDate />}
        </div>
      );
    }
    case 'friends':
      return <WorkoutFriends key={key} workoutId={section.workoutId} live={section.live} />;
    case 'community':
      return (
        <div key={key} className={css.band}>
          <ProgramCommunity programId={section.programId} stats={section.stats} />
        </div>
      );
    case 'volume':
      return (
        <div key={key} className={css.band}>
          <EstimatedVolumeBar pounds={section.pounds} topBorder onInfo={section.onInfo} />
        </div>
      );
    case 'programSummary': {
      // The `id` of an enrollment is passed on as the subscription id, and `programId` stays a
      // separate value. Mixing them up would open the wrong summary.
      const { id: subscriptionId, programId, userId } = section.enrollment;
      const opening = { programId, subscriptionId, userId, extra: breadcrumbs };
      return (
        <div key={key} className={css.summary}>
          <TextActionButton
            label={commonTexts.viewProgramSummary}
            onTap={() => goTo('programSummary', opening)}
            cta={{ buttonText: commonTexts.viewProgramSummary }}
            testKey={`e2e:view-program-summary-${subscriptionId}`}
          />
          <Icon of={ChevronRight} size={16} />
        </div>
      );
    }
    case 'cadence':
      return <CadenceSection key={key} program={section.program} />;
    case 'goals': {
      const { kind: _kind, ...card } = section;
      return <GoalsCard key={key} {...card} />;
    }
    case 'programWorkouts': {
      const { kind: _kind, ...row } = section;
      return <ProgramWorkoutsRow key={key} {...row} breadcrumbs={breadcrumbs} />;
    }
    case 'blocks': {
      const { kind: _kind, ...list } = section;
      return <BlockList key={key} {...list} breadcrumbs={breadcrumbs} />;
    }
    case 'muscles':
      // Only a workout gets the comparison with the member's readiness. Other pages get a plain
      // map and legend.
      if (section.isForWorkout) return <MuscleComparison key={key} muscles={section.muscles} />;
      return (
        <div key={key} className={css.apart}>
          <div className={css.muscles}>
            <MuscleMapPair muscles={section.muscles} place={section.place} />
          </div>
          <MuscleLegend />
        </div>
      );
    case 'text':
      // Keyed by title because a page can have several texts. Their titles must differ, or React
      // would see duplicate keys.
      return (
        <Section key={section.title} title={section.title} testKey={section.testKey}>
          <p className={css.text}>{section.text}</p>
        </Section>
      );
    case 'note':
      return (
        <p key={key} className={css.note}>
          {section.text}
        </p>
      );
    case 'sets':
      return <SetList key={key} sets={section.sets} />;
    case 'tiles': {
      // `row` holds breadcrumbs and not props of the tiles. It is spread last below, so its values
      // replace those of the page where both have the same key.
      const { kind: _kind, row, ...tiles } = section;
      return (
        <Section key={tiles.title} title={tiles.title}>
          <TileRow {...tiles} breadcrumbs={{ ...breadcrumbs, ...row }} />
        </Section>
      );
    }
    case 'recommendations': {
      const { title, tiles } = section.group;
      // These breadcrumbs replace those of the page instead of extending them, so the tiles are
      // attributed to the recommendation group.
      const from = { fromWherePage: section.fromWhere, fromWhereRow: title };
      return (
        <Section key={key} title={title}>
          <TileRow title={title} tiles={tiles} breadcrumbs={from} />
        </Section>
      );
    }
    case 'sharedTerms':
      return <SharedWorkoutTermsNotice key={key} />;
    case 'awaited':
      // A page load that is running or has failed shows its own status. Otherwise the page's data
      // is in, and what can still be awaited is the catalogue of movements.
      return load.busy || load.error !== undefined ? (
        <Awaited key={key} load={load} />
      ) : (
        <AwaitedMovements key={key} />
      );
  }
}
