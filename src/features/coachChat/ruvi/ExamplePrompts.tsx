import { ContentCard } from '#design/cards/ContentCard.tsx';
import { coachChatTexts } from '#l10n/coachChat.ts';
import css from './ExamplePrompts.module.css';
import { RUVI_PICTURE } from './ruviAnswer.ts';

/** What members may say to Ruvi, one after the other. */
export const ExamplePrompts = ({ prompts }: { readonly prompts: readonly string[] }) => (
  <ul className={css.prompts}>
    {prompts.map((prompt) => (
      <li key={prompt} className={css.prompt}>
        {prompt}
      </li>
    ))}
  </ul>
);

const sample = {
  title: coachChatTexts.workoutByRuvi,
  assetId: RUVI_PICTURE,
  contentTag: coachChatTexts.builtForYou,
};

/** What Ruvi makes of such a wish. */
export const SampleWorkout = () => (
  <div inert className={css.answer}>
    <p>{coachChatTexts.customWorkoutBuilt}</p>
    <div className={css.card}>
      <ContentCard size="smallCard" view={sample} onTap={() => {}} />
    </div>
  </div>
);
