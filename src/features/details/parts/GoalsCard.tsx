/*
 * Draws the scorecard of training goals for a workout or program, below an explanation that the
 * member can close. The member's choices and the goal catalogue come from the store, are matched
 * by `memberGoals`, and go with the scores to `goalRows`, which decides the rows and their order.
 * Whether the list is expanded is local to one card. Whether the explanation is hidden is read
 * from the user settings in the store, so cards with the same `user` share it.
 */
import { ChevronDown, X } from 'lucide';
import { useState } from 'react';
import { InfoButton } from '#design/buttons/InfoButton.tsx';
import { reportTap } from '#design/buttons/reportTap.ts';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { Collapse } from '#design/motion/Collapse.tsx';
import { openArticle } from '#features/articles/openArticle.ts';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { goalsTexts } from '#l10n/goals.ts';
import type { ContentTrainingEffectGoal } from '#models/catalogue/goals.ts';
import { storeActions, useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { createMemoizedSelector } from '#store/memoized.ts';
import type { MemberGoals } from './goalRows.ts';
import { goalRows, hasGoals, memberGoals, SEGMENTS } from './goalRows.ts';
import css from './GoalsCard.module.css';

/**
 * Picks the entry in `explanations`, so a new value here needs an entry there too.
 */
type User = 'workout' | 'program';

const ARTICLE_ABOUT_GOALS = 'gid://shopify/Article/610245378330';

/**
 * The explanation above the card and the modal both take their text from here. Each kind has its
 * own `setting`, so hiding the explanation for workouts leaves the one for programs open. `as
 * const` keeps the setting names as literal types, which lets them index `userSettings`.
 */
const explanations = {
  workout: {
    title: detailsTexts.enhancedWorkoutDetails,
    text: detailsTexts.scorecardWorkoutDescription,
    setting: 'hasHiddenScorecardPopover',
  },
  program: {
    title: detailsTexts.enhancedProgramDetails,
    text: detailsTexts.scorecardProgramDescription,
    setting: 'hasHiddenProgramScorecardPopover',
  },
} as const;

const explain = (user: User) =>
  showAppModal({
    message: explanations[user].text,
    buttons: [
      { label: commonTexts.ok },
      {
        label: commonTexts.learnMore,
        kind: 'text',
        analyticsText: 'Scorecard article viewed',
        action: () =>
          void openArticle(ARTICLE_ABOUT_GOALS, { fromWhere: 'Details', fullScreenDialog: true }),
      },
    ],
  });

/** Explains the card until the member closes the explanation. */
function Explainer({ user }: { readonly user: User }) {
  const { title, text, setting } = explanations[user];
  // Undefined while the user settings or this flag are missing, which counts as not hidden.
  const isHidden = useFromStore((state) => state.userSettings?.[setting]);
  if (isHidden) return null;
  const hide = () => {
    storeActions().dismissScorecardPopover(user);
    // Not awaited, so closing doesn't wait for the flag to be saved.
    void saveSeenFlag(setting);
  };
  return (
    <aside className={css.explainer}>
      <div>
        <h3 className={css.explainerTitle}>{title}</h3>
        <p className={css.explainerText}>{text}</p>
      </div>
      <Tappable label={commonTexts.close} onTap={hide} className={css.close}>
        <Icon of={X} size={20} />
      </Tappable>
    </aside>
  );
}

/**
 * `memberGoals` builds a new object and a new Set on each call. Without memoizing, the store hook
 * would get a different reference for unchanged goals.
 */
const selectMemberGoals = createMemoizedSelector((state) =>
  memberGoals(selectSignedInMember(state)?.goals, state.trainingEffectGoals?.goals),
);

const Legend = ({ focusArea, interests }: MemberGoals) => (
  <span className={css.legend}>
    {focusArea && <span className={css.focusArea}>{goalsTexts.focusArea}</span>}
    {interests.size > 0 && <span className={css.interest}>{detailsTexts.interest}</span>}
  </span>
);

export interface GoalsCardProps {
  readonly user: User;
  readonly scores: readonly ContentTrainingEffectGoal[];
  readonly testKey?: string | undefined;
}

/** Shows how well a workout or program supports each goal, starting with the member's own goals. */
export function GoalsCard({ user, scores, testKey }: GoalsCardProps) {
  const [isExpanded, setExpanded] = useState(false);
  // While this is undefined, `goalRows` finds no names and returns no rows. `own` is empty then
  // too, so neither the legend nor the toggle appears.
  const goals = useFromStore((state) => state.trainingEffectGoals?.goals);
  const own = useFromStore(selectMemberGoals);
  const isPersonal = hasGoals(own);
  // A member without goals gets all rows, because `goalRows` would otherwise filter every row out.
  // The toggle isn't rendered for them either, so `isExpanded` stays false.
  const isAll = isExpanded || !isPersonal;
  const toggle = () => {
    // Sent for expanding and collapsing alike, with the same text.
    reportTap({ buttonText: 'Scorecard goal expansion pressed' });
    setExpanded(!isExpanded);
  };
  return (
    <>
      <Explainer user={user} />
      <section data-testid={testKey} className={css.card}>
        <header className={css.header}>
          <h2 className={css.title}>{detailsTexts.trainingGoals}</h2>
          <InfoButton
            about={detailsTexts.trainingGoals}
            onTap={() => void explain(user)}
            cta={{ buttonText: 'Scorecard informational modal pressed' }}
          />
        </header>
        {isPersonal && (
          <p className={css.whose}>
            {isAll ? detailsTexts.allGoals : detailsTexts.yourGoals}
            <Legend {...own} />
          </p>
        )}
        <Collapse isOpen={isExpanded} duration={300}>
          <ul className={css.rows}>
            {goalRows(scores, goals, own, isAll).map(({ id, name, segments, kind }) => (
              <li key={id} className={css[kind]}>
                <span className={css.name}>{name}</span>
                <figure aria-label={`${segments}/${SEGMENTS}`} className={css.bar}>
                  {Array.from({ length: SEGMENTS }, (_, index) => (
                    <i key={index} className={index < segments ? css.filled : ''} />
                  ))}
                </figure>
              </li>
            ))}
          </ul>
        </Collapse>
        {isPersonal && (
          <Tappable onTap={toggle} aria-expanded={isExpanded} className={css.toggle}>
            {isExpanded ? detailsTexts.viewYourGoals : detailsTexts.viewAllGoals}
            <Icon of={ChevronDown} size={16} />
          </Tappable>
        )}
      </section>
    </>
  );
}
