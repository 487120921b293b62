/*
 * Lists what a new password must satisfy and marks each rule as met, broken or still open. The
 * password details in the store give the policy, rulesFor evaluates the password against it and
 * turns both into rows, and Mark picks the icon for a row. Nothing is kept between renders, so the
 * marks follow the password as it is typed.
 */
import { Check, Dot, X } from 'lucide';
import { Icon } from '#design/images/Icon.tsx';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import type { PasswordCharacterType, PasswordPolicy } from '#models/account/passwordPolicy.ts';
import { evaluatePassword, resolvePasswordPolicy } from '#models/account/passwordPolicy.ts';
import { useFromStore } from '#store/appStore.ts';
import css from './PasswordRulesPanel.module.css';

/**
 * The Record type makes the compiler demand a text for each character type, so a new type can't be
 * listed without one.
 */
const typeTexts: Record<PasswordCharacterType, string> = {
  lowerCase: accountTexts.lowerCasePasswordValidation,
  upperCase: accountTexts.upperCasePasswordValidation,
  numbers: accountTexts.numbersPasswordValidation,
  specialCharacters: accountTexts.specialCharactersPasswordValidation,
};

interface Rule {
  readonly text: string;
  readonly isMet: boolean;
  /** True if the password must follow only some of the rules of this kind. */
  readonly isChoice?: boolean | undefined;
}

/**
 * Builds the rows in display order: length, repetition, number of types, then the types
 * themselves. Rules that the policy doesn't contain get no row.
 */
function rulesFor(password: string, policy: PasswordPolicy): readonly Rule[] {
  const { minLength, maxIdenticalInARow, characterTypes } = policy;
  // A policy without character types yields an empty list and 0 needed, so no type rows appear.
  const { listed = [], needed = 0 } = characterTypes ?? {};
  const result = evaluatePassword(policy, password);
  // With 3 needed of 4 listed, the member has a choice, and an extra row states the numbers. With
  // 3 of 3 each type is required, so that row would say nothing new.
  const isChoice = needed < listed.length;

  const rules: Rule[] = [
    {
      text: accountTexts.atLeastXCharactersPasswordValidation(minLength),
      isMet: result.isLongEnough,
    },
  ];
  if (maxIdenticalInARow !== undefined)
    rules.push({
      text: accountTexts.maxConsecutiveCharactersPasswordValidation(String(maxIdenticalInARow)),
      isMet: result.hasNoLongRun,
    });
  if (isChoice)
    rules.push({
      text: accountTexts.containsAtLeastValidation(String(needed), String(listed.length)),
      isMet: result.hasEnoughTypes,
    });
  // Under a choice, a type can be marked as unmet although the password as a whole is good enough;
  // isChoice lets the row be styled differently.
  for (const type of listed)
    rules.push({ text: typeTexts[type], isMet: result.typesPresent.has(type), isChoice });
  return rules;
}

function Mark({ isMet, showFailures }: { isMet: boolean; showFailures: boolean }) {
  if (isMet) return <Icon of={Check} size={16} className={css.met} label={commonTexts.completed} />;
  if (showFailures)
    return <Icon of={X} size={16} className={css.broken} label={commonTexts.error} />;
  // An open rule gets a dot without a label, unlike the other two marks, as there is no result to
  // announce yet.
  return <Icon of={Dot} size={16} className={css.open} />;
}

interface PasswordRulesPanelProps {
  readonly password: string;
  /** Marks the rules that aren't met. False until the member first submits the password. */
  readonly showFailures: boolean;
}

/** The rules for a new password, with a checkmark for each rule that is met. */
export function PasswordRulesPanel({ password, showFailures }: PasswordRulesPanelProps) {
  const details = useFromStore((state) => state.passwordDetails);
  if (!details) return undefined;
  // The text of a rule is also its React key, so two rules of one policy must not have the same
  // text.
  return (
    <section>
      <h2 className={css.heading}>{accountTexts.mustContain}</h2>
      <ul>
        {rulesFor(password, resolvePasswordPolicy(details)).map(({ text, isMet, isChoice }) => (
          <li key={text} className={`${css.rule} ${isChoice ? css.choice : ''}`}>
            <Mark isMet={isMet} showFailures={showFailures} />
            {text}
          </li>
        ))}
      </ul>
    </section>
  );
}
