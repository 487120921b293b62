/*
 * Lays out one onboarding step: a header, an optional picture, the title and description, the
 * step's own content, and one main button at the bottom. The step passes in its texts and the
 * button's action, while the header actions come from the `OnboardingSteps` context, so steps
 * don't hand over functions for back, close or skip.
 */
import type { IconNode } from 'lucide';
import type { ReactNode } from 'react';
import { use } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { BackAction, CloseAction, HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PageHeading } from '#design/text/PageHeading.tsx';
import { commonTexts } from '#l10n/common.ts';
import css from './OnboardingStepPage.module.css';
import { OnboardingSteps } from './OnboardingSteps.ts';

interface OnboardingStepPageProps {
  readonly title: string;
  readonly description: string;
  /** Usually a `StepIcon`. */
  readonly illustration?: ReactNode;
  readonly button: string;
  /** Called when the button is tapped. Without it, the button is disabled. */
  readonly onContinue?: (() => void) | undefined;
  readonly busy?: boolean | undefined;
  /**
   * Skip is shown unless this is false. It calls `goNext` directly, so the member moves on without
   * `onContinue` and whatever that would save.
   */
  readonly canSkip?: boolean | undefined;
  readonly children?: ReactNode;
}

export const StepIcon = ({ of }: { readonly of: IconNode }) => (
  <span className={css.icon}>
    <Icon of={of} size={56} />
  </span>
);

/** The layout of one step of the social onboarding. */
export function OnboardingStepPage({
  title,
  description,
  illustration,
  button,
  onContinue,
  busy,
  canSkip = true,
  children,
}: OnboardingStepPageProps) {
  // The header shows either back or close. `goBack` decides: where it is undefined, as in the
  // first step, the member gets the close button instead.
  const { goNext, goBack, close } = use(OnboardingSteps);
  return (
    <PageScaffold
      title=""
      leftAction={goBack ? <BackAction onTap={goBack} /> : <CloseAction onTap={close} />}
      rightActions={canSkip && <HeaderTextAction label={commonTexts.skip} onTap={goNext} />}
      bottom={
        <AppButton
          label={button}
          minWidth={189}
          loading={busy}
          cta={{ buttonText: button, screenTitle: title, destination: 'Social Onboarding' }}
          onTap={onContinue}
        />
      }
    >
      <div className={children ? css.question : css.only}>
        {illustration && <div className={css.illustration}>{illustration}</div>}
        <PageHeading className={css.title}>{title}</PageHeading>
        <p className={css.description}>{description}</p>
      </div>
      {children}
    </PageScaffold>
  );
}
