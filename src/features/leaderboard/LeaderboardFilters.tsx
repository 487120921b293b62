/*
 * Offers the known leaderboards as radio buttons and, behind a feature flag, a set of demographic
 * options. Choices stay in the local state of the page until the member taps Apply. Applying loads
 * the ranks of the chosen leaderboard first, and only then changes the shared selection that the
 * leaderboard screen reads, logs the event and closes the page.
 */
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { ChoiceGroup } from '#design/choices/ChoiceGroup.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import { DropdownSection } from '#design/rows/DropdownSection.tsx';
import { RadioRow } from '#design/rows/RadioRow.tsx';
import { AsyncContent, LoadStatus } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import { useFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { demographicFilters } from './demographicFilters.ts';
import { showRanksAround } from './leaderboardRanks.ts';
import { loadLeaderboards, selectLeaderboards } from './leaderboards.ts';
import { leaderboardSelection } from './leaderboardSelection.ts';

/**
 * An option is identified together with the title of its filter, so equal labels under two titles
 * would not both appear selected.
 */
interface Demographic {
  readonly filter: string;
  readonly option: string;
}

interface DemographicsProps {
  /**
   * While this is undefined, no option is selected and no section has a subtitle. A single value
   * for all sections is what limits the member to one option in total: choosing in one section
   * clears the other.
   */
  readonly chosen: Demographic | undefined;
  readonly onChosen: (choice: Demographic) => void;
}

/** Shows all demographic filters. Only one option can be selected in total. */
function Demographics({ chosen, onChosen }: DemographicsProps) {
  // The filters are built from the goals in the store, so they are computed again when the goals
  // change.
  const goals = useFromStore((state) => state.goals);
  return demographicFilters(goals).map(({ title, options }) => (
    <DropdownSection
      key={title}
      title={title}
      group="demographics"
      hasOneChoice
      subtitle={chosen?.filter === title ? chosen.option : undefined}
    >
      <ChoiceGroup label={title}>
        {options.map((option) => (
          <RadioRow
            key={option}
            label={option}
            value={chosen?.filter === title && chosen.option === option}
            onChange={() => onChosen({ filter: title, option })}
          />
        ))}
      </ChoiceGroup>
    </DropdownSection>
  ));
}

/** Lets the member select a leaderboard. */
export function LeaderboardFilters() {
  const userId = useMemberId();
  const load = useLoad(loadLeaderboards);
  // The list is read from the store and not from the result of `load`. Until it is there, Apply
  // has no tap handler.
  const leaderboards = useFromStore(selectLeaderboards);
  const hasDemographics = useFeatureFlag('mobile_leaderboard_filters');
  // The shared selection only provides the initial value. Later taps change this copy, so leaving
  // the page without applying keeps the current leaderboard.
  const [id, choose] = useState(leaderboardSelection.read().id);
  const [demographic, chooseDemographic] = useState<Demographic>();

  const [, apply] = useTask(async (context) => {
    // This must come before the selection changes. If it fails, the task ends here with the error
    // message, the page stays open for another attempt, and the screen underneath keeps a
    // leaderboard whose ranks it has.
    await context.load((back) => showRanksAround(userId, id, back));
    leaderboardSelection.actions.chosen(id);
    // The event carries the displayed name, looked up by ID. It is undefined if the list has no
    // such entry.
    const rank = leaderboards?.find((one) => one.id === id)?.displayName;
    logAnalyticsEvent('leaderboardFiltered', { rank });
    context.close();
  }, socialTexts.leaderboardErrorMessage);
  // Handlers are undefined while an action makes no sense: Clear needs a chosen option, and Apply
  // needs the list of leaderboards. The load status takes the place of the list as long as that is
  // empty, while the demographic sections don't wait for it.
  return (
    <PageScaffold
      title={hasDemographics ? commonTexts.filter : socialTexts.filterLeaderboard}
      edgeToEdge
      rightActions={
        hasDemographics && (
          <HeaderTextAction
            label={commonTexts.clear}
            onTap={demographic && (() => chooseDemographic(undefined))}
          />
        )
      }
      bottom={
        <AppButton
          label={socialTexts.apply}
          minWidth={214}
          cta={{ buttonText: socialTexts.apply }}
          onTap={leaderboards && (() => runWhenOnline(() => void apply()))}
        />
      }
    >
      <AsyncContent load={load} value={leaderboards} empty={<LoadStatus load={load} />}>
        {(known) => (
          <DropdownSection title={socialTexts.rankBy} isOpen>
            <ChoiceGroup label={socialTexts.rankBy}>
              {known.map((one) => (
                <RadioRow
                  key={one.id}
                  label={one.displayName}
                  value={one.id === id}
                  onChange={() => choose(one.id)}
                />
              ))}
            </ChoiceGroup>
          </DropdownSection>
        )}
      </AsyncContent>
      {hasDemographics && <Demographics chosen={demographic} onChosen={chooseDemographic} />}
    </PageScaffold>
  );
}
