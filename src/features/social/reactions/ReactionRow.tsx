/*
 * Combines the member's own reaction button, the summary of reactions and the panel for choosing
 * one. useReaction supplies the current reaction and the function that changes it, while
 * useReactionPanel turns pointer, keyboard and context menu events into an open panel or a choice.
 * Both a tap and a choice in the panel end in the same react call. The metric passed to the
 * summary already includes a change that is still being saved.
 */
import { Heart } from 'lucide';
import type { ReactNode } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectIsProfilePublic } from '../selectors.ts';
import { iconSize } from './hoveredReaction.ts';
import { ReactionIcon } from './ReactionIcon.tsx';
import { reactionTypes } from './reactionMetrics.ts';
import css from './ReactionRow.module.css';
import { ReactionsSummary } from './ReactionsSummary.tsx';
import type { ReactionTarget } from './useReaction.ts';
import { useReaction } from './useReaction.ts';
import { useReactionPanel } from './useReactionPanel.ts';

interface ReactionRowProps extends ReactionTarget {
  /** Name of the workout for screen readers, if the page shows several. */
  readonly about?: string | undefined;
  /** Content at the end of the row, for example a bookmark. */
  readonly children?: ReactNode;
}

/**
 * Shows the reactions to a workout, and a button for the member's own. A tap adds a heart, and a
 * long press opens all reactions.
 */
export function ReactionRow({ about, children, ...target }: ReactionRowProps) {
  // Without a public profile the button is missing, and with it the handlers that open the panel.
  // The summary still appears.
  const canReact = useFromStore(selectIsProfilePublic);
  const { reaction, react, metric } = useReaction(target);
  const { panel, row, icons, choose, wasHeld, button, beside } = useReactionPanel(
    (type) => void react(type),
  );
  const toggle = () => {
    // A browser may send a click after a long press, which must not toggle the reaction behind the
    // open panel. A tap removes a reaction of any type: with "clap" set it passes undefined, and
    // with none set it passes "heart".
    if (!wasHeld()) void react(reaction ? undefined : 'heart');
  };
  // When the panel closes, useReactionPanel moves the focus to the first button inside this
  // element, so the reaction button has to stay ahead of the summary and the children.
  return (
    <div ref={row} className={`${css.row} ${panel ? css.open : ''}`}>
      {canReact && (
        <Tappable
          {...button}
          haptic
          label={[socialTexts.reaction, about].filter(Boolean).join(': ')}
          aria-pressed={reaction !== undefined}
          className={css.button}
          onTap={toggle}
        >
          {reaction ? <ReactionIcon type={reaction} size={28} /> : <Icon of={Heart} />}
        </Tappable>
      )}
      <span className={css.summary}>
        <ReactionsSummary metric={metric} about={about} />
      </span>
      {children}
      {panel && (
        <>
          <output className={css.instruction}>{panel.instruction}</output>
          <Tappable
            {...beside}
            feedback="none"
            label={commonTexts.close}
            tabIndex={-1} // keyboards use Escape, and focus would scroll the page
            className={css.beside}
          />
          <div className={css.panel}>
            <div ref={icons} className={css.icons}>
              {reactionTypes.map((type) => (
                <Tappable
                  key={type}
                  feedback="none"
                  label={socialTexts.reactionNames[type]}
                  className={css.icon}
                  style={{ width: iconSize(type, panel.hovered) }}
                  onTap={() => choose(type)}
                >
                  <ReactionIcon type={type} />
                </Tappable>
              ))}
            </div>
          </div>
        </>
      )}
    </div>
  );
}
