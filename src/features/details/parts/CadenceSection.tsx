/*
 * Shows the length of a program, its pattern of active and recovery days, and a sentence about
 * both with one phrase highlighted.
 */
import { Check } from 'lucide';
import { Icon } from '#design/images/Icon.tsx';
import { Section } from '#design/screen/Section.tsx';
import { HighlightedPhrasesText } from '#design/text/HighlightedPhrasesText.tsx';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import type { Program } from '#models/catalogue/program.ts';
import css from './CadenceSection.module.css';

/** The recommended number of workouts per week, and the days for them. */
export function CadenceSection({ program }: { readonly program: Program }) {
  // The entries of the cadence are booleans, one for each day shown: true, false, true gives
  // active, recovery, active. Without a cadence the list of days is left out, while the weeks and
  // the explanation stay.
  const { id, weeks, workoutsPerWeek, cadence = [] } = program;
  // Built from the same two numbers as the full explanation, in which it is to be highlighted.
  // Trimming keeps surrounding spaces out of the phrase.
  const phrase = detailsTexts.cadenceExplanationDetailsHighlighted(weeks, workoutsPerWeek).trim();
  return (
    <Section title={detailsTexts.recommendedWeeklyCadence}>
      <p className={css.weeks}>X{commonTexts.numWeeks(weeks)}</p>
      {cadence.length > 0 && (
        <ol className={css.days}>
          {cadence.map((isActive, index) => (
            <li
              key={index}
              data-testid={`e2e:${id}-program-details-cadence-day-${index}-${isActive}`}
              className={isActive ? css.active : ''}
            >
              <span className={css.mark}>
                <Icon of={Check} size={16} />
              </span>
              {isActive ? detailsTexts.activeDay : detailsTexts.recoveryDay}
            </li>
          ))}
        </ol>
      )}
      <HighlightedPhrasesText
        text={detailsTexts.cadenceExplanationDetails(weeks, workoutsPerWeek)}
        phrases={[{ text: phrase }]}
      />
    </Section>
  );
}
