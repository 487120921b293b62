/*
 * Renders one tappable chip for each weight mode of a set, in the order in which the modes are
 * given. The kind of a mode picks its entry in a table of texts, which holds a function for the
 * label and the title and body of the alert that a tap opens. The weight is first turned into
 * text, and the label function then places that text in its wording.
 */
import { Tappable } from '#design/buttons/Tappable.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { showAlert } from '#design/layer/showAppModal.tsx';
import { browseTexts } from '#l10n/browse.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatChange } from '#l10n/format.ts';
import type { SetMode, SetModeKind } from '#models/activity/setModes.ts';
import css from './SetModeChips.module.css';

interface Wording {
  /** Returns the label. `weight` is the change of the weight, or empty. */
  readonly label: (weight: string) => string;
  readonly title: string;
  readonly explanation: string;
}

/**
 * The `Record` type demands an entry for every `SetModeKind`, so a new kind doesn't compile until
 * it has its texts here.
 */
const wordings: Readonly<Record<SetModeKind, Wording>> = {
  eccentric: {
    label: builderTexts.eccentricWeight,
    title: browseTexts.dwmEccentricModeOnHeader,
    explanation: browseTexts.dwmEccentricDialogBody,
  },
  chains: {
    label: builderTexts.chainsWeight,
    title: browseTexts.dwmChainsModeOnHeader,
    explanation: browseTexts.dwmChainsDialogBody,
  },
  spotter: {
    label: builderTexts.spotterWeight,
    title: browseTexts.dwmSpotterModeOnHeader,
    explanation: browseTexts.dwmSpotterDialogBody,
  },
  burnout: {
    label: builderTexts.burnoutWeight,
    title: browseTexts.dwmBurnoutModeOnHeader,
    explanation: browseTexts.dwmBurnoutDialogBody,
  },
  isokinetic: {
    // Ignores its argument, so a weight that comes with this kind never appears on the chip.
    label: () => browseTexts.isokinetic,
    title: browseTexts.isokineticModeOnHeader,
    explanation: browseTexts.isokineticDialogBody,
  },
  kelvra: {
    label: builderTexts.kelvra,
    title: builderTexts.weightMode('kelvra'),
    explanation: browseTexts.dwmKelvraDialogContent,
  },
  warmUp: {
    label: () => commonTexts.warmUp,
    title: browseTexts.warmUpModalTitle,
    explanation: browseTexts.warmUpModalContent,
  },
  modification: {
    label: () => browseTexts.modification,
    title: browseTexts.modification,
    explanation: browseTexts.modificationDialogBody,
  },
};

/** Formats a change: "+1,234" or "-5". Empty if there is none. */
const weightText = (weight = 0): string => (Math.round(weight) === 0 ? '' : formatChange(weight));

/** Shows the weight modes and other special features of a set. A tap explains them. */
export const SetModeChips = ({ modes }: { readonly modes: readonly SetMode[] }) =>
  modes.map(({ kind, weight }) => {
    const { label, title, explanation } = wordings[kind];
    // The kind is the React key, so `modes` must not contain a kind twice. A weight of 0.4 rounds
    // to 0 and becomes an empty text, and `trim` removes a space that the label may leave beside
    // it.
    return (
      <Tappable key={kind} onTap={() => void showAlert(title, explanation)} className={css.chip}>
        <TagChip
          text={label(weightText(weight)).trim()}
          className={kind === 'warmUp' ? css.warmUp : undefined}
        />
      </Tappable>
    );
  });
