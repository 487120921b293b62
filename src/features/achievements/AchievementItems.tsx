/*
 * Renders single achievements in three forms: earned, upcoming milestone and locked badge. Each
 * form puts its picture and name into the same inner layout, so they differ in the badge state and
 * in what a tap does. An earned item opens the details page with its entries, a locked badge shows
 * an alert, and an upcoming milestone doesn't react to taps.
 */
import type { ReactNode } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { AchievementBadge, EarnedBadge } from '#design/figures/AchievementBadge.tsx';
import { showAlert } from '#design/layer/showAppModal.tsx';
import { slugify } from '#design/testKey.ts';
import type { Achievement, UserAchievement } from '#models/progress/achievements.ts';
import css from './AchievementItems.module.css';
import { openAchievementDetails } from './openAchievementDetails.ts';

/**
 * Depends on the name alone, so two items with the same name share one test key.
 */
const testKeyOf = (name: string): string => `e2e:${slugify(name)}-item`;

interface ContentProps {
  readonly name: string;
  readonly date?: string | undefined;
  /** The badge. */
  readonly children: ReactNode;
}

const Content = ({ name, date, children }: ContentProps) => (
  <>
    <span className={css.picture}>{children}</span>
    <span className={css.name}>{name}</span>
    {date && <span className={css.date}>{date}</span>}
  </>
);

/**
 * The entries belong to one achievement and must not be empty. The first one supplies the name and
 * the picture.
 */
interface EarnedItemProps {
  readonly entries: readonly UserAchievement[];
  /** The date on which it was earned. */
  readonly date?: string | undefined;
}

/** An achievement that the member has earned, with a counter if it was earned several times. */
export function EarnedItem({ entries, date }: EarnedItemProps) {
  // The assertion holds for the callers here: a carousel passes an array of one entry, and a group
  // of badges has at least one.
  const { name } = entries[0]!;
  return (
    <Tappable
      feedback="scale"
      className={css.item}
      testKey={testKeyOf(name)}
      cta={{ buttonText: name, destination: 'Achievement Details' }}
      onTap={() => openAchievementDetails(entries, { fullScreenDialog: true })}
    >
      <Content name={name} date={date}>
        <EarnedBadge entry={entries[0]!} />
        {entries.length > 1 && <span className={css.count}>{entries.length}</span>}
      </Content>
    </Tappable>
  );
}

/**
 * With isNext, the badge gets the state "next" instead of "locked". The carousel sets it for the
 * first upcoming milestone.
 */
interface UpcomingProps {
  readonly achievement: Achievement;
  readonly isNext: boolean;
}

export const UpcomingMilestone = ({ achievement, isNext }: UpcomingProps) => (
  <div className={css.item} data-testid={testKeyOf(achievement.name)}>
    <Content name={achievement.name}>
      <AchievementBadge achievement={achievement} state={isNext ? 'next' : 'locked'} />
    </Content>
  </div>
);

/** A badge that the member hasn't earned. A tap explains how to earn it. */
export const LockedBadge = ({ achievement }: { readonly achievement: Achievement }) => (
  <Tappable
    feedback="scale"
    className={css.item}
    testKey={testKeyOf(achievement.name)}
    cta={{ buttonText: achievement.name }}
    onTap={() => void showAlert(achievement.name, achievement.shortDescription)}
  >
    <Content name={achievement.name}>
      <AchievementBadge achievement={achievement} state="locked" />
    </Content>
  </Tappable>
);
