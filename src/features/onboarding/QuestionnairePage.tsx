/*
 * Lays out one step of the sign-up: a progress bar, an optional question and explanation, the
 * caller's input, and a button at the bottom. The step name drives both the progress bar and the
 * check for an account. If the step needs an account and nobody is signed in, the component
 * renders nothing and opens the start screen instead. It holds no answer itself; the calling page
 * owns that and decides through onContinue when the button works.
 */
import type { ReactNode } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { StepHeading } from '#design/text/StepHeading.tsx';
import { commonTexts } from '#l10n/common.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectStartScreen } from '#navigation/redirects.ts';
import type { RouteName } from '#navigation/routes.ts';
import { screenTitleOf } from '#navigation/screenNames.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { SignUpProgressBar } from './parts/SignUpProgressBar.tsx';
import type { SignUpStep } from './parts/signUpSteps.ts';
import { needsAccount } from './parts/signUpSteps.ts';
import css from './QuestionnairePage.module.css';

export interface QuestionnairePageProps {
  readonly step: SignUpStep;
  /** Shown in the title bar. */
  readonly title: string;
  readonly question?: ReactNode;
  readonly explanation?: string | undefined;
  readonly children?: ReactNode;
  /**
   * The default text also applies if undefined is passed explicitly, so callers can forward an
   * optional label.
   */
  readonly continueLabel?: string | undefined;
  /** Undefined disables the button, such as while the answer is missing. */
  readonly onContinue?: (() => void) | undefined;
  /** The next page, for analytics. */
  readonly destination?: RouteName | undefined;
  readonly onSkip?: (() => void) | undefined;
  /** Replaces the Back button. */
  readonly leftAction?: ReactNode;
}

/** One step of the sign-up, with a question, an input and a Continue button. */
export function QuestionnairePage({
  step,
  title,
  question,
  explanation,
  children,
  continueLabel = commonTexts.continueText,
  onContinue,
  destination,
  onSkip,
  leftAction,
}: QuestionnairePageProps) {
  // The store hook stands left of && so that it runs on every render. Behind needsAccount(step) it
  // would be skipped for some steps, which React's rules for hooks forbid.
  const isStranger = useFromStore(selectSignedInMember) === undefined && needsAccount(step);
  useEffectWhen(isStranger, () => goTo(selectStartScreen(), {})); // opened by URL without an account
  // Comes after the hooks, so their order stays the same between renders.
  if (isStranger) return undefined;
  return (
    <PageScaffold
      title={title}
      leftAction={leftAction}
      rightActions={onSkip && <HeaderTextAction label={commonTexts.skip} onTap={onSkip} />}
      bottom={
        <AppButton
          label={continueLabel}
          onTap={onContinue}
          cta={{
            buttonText: continueLabel,
            destination: destination && screenTitleOf(destination),
          }}
        />
      }
    >
      <SignUpProgressBar step={step} />
      {question !== undefined && <StepHeading className={css.question}>{question}</StepHeading>}
      {explanation !== undefined && <p className={css.explanation}>{explanation}</p>}
      {children}
    </PageScaffold>
  );
}
