/*
 * Builds up to two cards for a month, one for the coach and one for the movement, and puts them in
 * a titled row. Both subjects come from the store, so a card appears once its data is there. The
 * movement card also asks for a looping demo video, which is added to the still image when a
 * player exists.
 */
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Section } from '#design/screen/Section.tsx';
import { loadDemoTimeline } from '#features/player/playerRequests.ts';
import { PlayerVideo } from '#features/player/video/StreamingVideoView.tsx';
import { useLoopingPreview } from '#features/player/video/useLoopingPreview.ts';
import { progressTexts } from '#l10n/progress.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import { coachDisplayName } from '#models/catalogue/coach.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import { useFromStore } from '#store/appStore.ts';
import { mostPerformed } from '../monthTexts.ts';
import { selectTopCoach } from '../topCoach.ts';
import css from './MonthHighlights.module.css';

/**
 * Props of one card. Both kinds of card share them, and only the movement card passes a movement.
 */
interface HighlightProps {
  readonly title: string;
  readonly name: string;
  readonly assetId: string | undefined;
  /** Shows the demo video of this movement when it has loaded. */
  readonly movement?: Movement | undefined;
}

function Highlight({ title, name, assetId, movement }: HighlightProps) {
  // Hooks must run on every render, so this is called for the coach card too, with an undefined
  // movement. The image below is rendered whether or not there is a player.
  const player = useLoopingPreview(movement, loadDemoTimeline);
  return (
    <div className={css.card}>
      <AssetImage assetId={assetId} />
      {player && (
        <div className={css.video}>
          <PlayerVideo player={player} />
        </div>
      )}
      <p className={css.texts}>
        <span className={css.title}>{title}</span>
        <span className={css.name}>{name}</span>
      </p>
    </div>
  );
}

interface MonthHighlightsProps {
  readonly month: string;
  readonly topMovementId: string | undefined;
}

/** Shows the top coach and the most performed movement of the month. */
export function MonthHighlights({ month, topMovementId = '' }: MonthHighlightsProps) {
  const coach = useFromStore((state) => selectTopCoach(state, month));
  const movement = useFromStore((state) => state.movements?.get(topMovementId));
  // An absent subject spreads an empty array instead of leaving a placeholder, so the length
  // counts real cards only.
  const cards = [
    ...(coach
      ? [
          <Highlight
            key="coach"
            title={progressTexts.coachOfTheMonth}
            name={coachDisplayName(coach)}
            assetId={coach.assetId}
          />,
        ]
      : []),
    ...(movement
      ? [
          <Highlight
            key="movement"
            title={mostPerformed}
            name={movement.name}
            assetId={movement.imageAssetId}
            movement={movement}
          />,
        ]
      : []),
  ];
  // With no cards this returns false, which React renders as nothing, so no heading stands over an
  // empty row.
  return (
    cards.length > 0 && (
      <Section title={summariesTexts.highlights}>
        <ContentRow>{cards}</ContentRow>
      </Section>
    )
  );
}
