/*
 * Turns a mobility level into a row of stars, a list of recommendations and a row of workout cards
 * that open the workout's details. All three depend on the level alone, and the component keeps no
 * state.
 */
import { Star } from 'lucide';
import { ContentCard } from '#design/cards/ContentCard.tsx';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { mobilityRecommendations, mobilityTexts } from '#l10n/mobility.ts';
import { goTo } from '#navigation/navigator.ts';
import { suggestedWorkouts } from '../assessment.ts';
import css from './AssessmentResults.module.css';

/**
 * The numbers are compared with the level, so level 3 marks stars 1 to 3 as reached. Only the
 * first star has a label, which states the whole rating once.
 */
const stars = [1, 2, 3, 4, 5];

interface AssessmentResultsProps {
  /** From 1 to 5. */
  readonly level: number;
}

/** Shows the member's mobility level, with recommendations and workouts. */
export function AssessmentResults({ level }: AssessmentResultsProps) {
  // The level must be a whole number from 1 to 5, because level - 1 is also the index of the
  // recommendations. If no workouts are suggested, their heading is left out too.
  const workouts = suggestedWorkouts(level);
  return (
    <div className={css.results}>
      <div className={css.stars}>
        {stars.map((star) => (
          <Icon
            key={star}
            of={Star}
            size={32}
            label={star === 1 ? mobilityTexts.rating(level) : undefined}
            className={star <= level ? css.reached : css.star}
          />
        ))}
      </div>
      <h2 className={css.title}>{mobilityTexts.recommendations}</h2>
      <ul className={css.texts}>
        {mobilityRecommendations[level - 1]!.map((text) => (
          <li key={text}>{text}</li>
        ))}
      </ul>
      {workouts.length > 0 && (
        <>
          <h2 className={css.title}>{mobilityTexts.workoutSuggestions}</h2>
          <ContentRow>
            {workouts.map(({ id, title, imageAssetId }) => (
              <ContentCard
                key={id}
                size="smallCard"
                view={{ title, assetId: imageAssetId, contentTag: mobilityTexts.mobility }}
                onTap={() => goTo('workoutDetails', { workoutId: id })}
              />
            ))}
          </ContentRow>
        </>
      )}
    </div>
  );
}
