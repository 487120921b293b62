/*
 * Shows one icon for each type that occurs, followed by the number of remaining reactions.
 */
import { useState } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { formatWholeNumber } from '#l10n/format.ts';
import { socialTexts } from '#l10n/social.ts';
import type { ReactionMetric } from '#models/social/feed.ts';
import { goTo } from '#navigation/navigator.ts';
import { ReactionIcon } from './ReactionIcon.tsx';
import { presentReactionKinds, totalReactions } from './reactionMetrics.ts';
import css from './ReactionsSummary.module.css';

interface ReactionsSummaryProps {
  readonly metric: ReactionMetric;
  readonly about: string | undefined;
}

/** Shows the types and the number of reactions to a workout. A tap opens the list. */
export function ReactionsSummary({ metric, about }: ReactionsSummaryProps) {
  const kinds = presentReactionKinds(metric);
  // Keeps the types from the first render, so that only those that appear later get the "new"
  // style. This also works if there were none at first, because the component stays mounted while
  // it returns null.
  const [first] = useState(kinds);
  const total = totalReactions(metric);
  if (total === 0) return null;
  // Each icon already stands for one reaction: 3 hearts and 2 claps show two icons and "+3".
  const others = total - kinds.length;
  const label = socialTexts.nLikes(total);
  return (
    <Tappable
      label={[label, about].filter(Boolean).join(': ')}
      cta={{ buttonText: label }}
      className={css.summary}
      onTap={() => goTo('reactions', { workoutHistoryId: metric.activityId })}
    >
      {kinds.map((kind) => (
        <span key={kind} className={`${css.kind} ${first.includes(kind) ? '' : css.new}`}>
          <ReactionIcon type={kind} size={28} />
        </span>
      ))}
      {others > 0 && <span className={css.others}>+{formatWholeNumber(others)}</span>}
    </Tappable>
  );
}
