/*
 * Offers two secondary buttons: one opens a web page about the trainer, the other shows the
 * trainer in the visitor's room. The second is there only while the flag `mobile_wexal_ar` is on.
 * Its tap runs `viewInRoom` as a task, which opens the page or shows an alert if the phone lacks
 * AR.
 */
import { ScanBox } from 'lucide';
import type { ReactNode } from 'react';
import { websiteUrl } from '#api/hosts.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { viewInRoom } from '#features/placement/openRoom.ts';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';

interface SplashButtonProps {
  readonly label: string;
  readonly onTap: () => void;
  readonly testKey: string;
  readonly leadingIcon?: ReactNode;
}

const SplashButton = (props: SplashButtonProps) => (
  <AppButton
    {...props}
    kind="secondary"
    size="xSmall"
    minWidth={175}
    cta={{ buttonText: props.label }}
  />
);

/** Links for people who don't own a trainer yet. */
export function SplashActions() {
  // `useTask` supplies the `TaskContext` that `viewInRoom` takes first, so `view` is called with
  // the page alone.
  const [, view] = useTask(viewInRoom);
  return (
    <>
      <SplashButton
        label={onboardingTexts.learnMoreAboutWexal}
        onTap={() => openExternalUrl(websiteUrl('/pages/try-wexal'), { kind: 'tryWexal' })}
        testKey="e2e:learn-more-about-wexal"
      />
      {useFeatureFlag('mobile_wexal_ar') && (
        <SplashButton
          label={onboardingTexts.viewInRoom}
          onTap={() => void view('arWexal')}
          testKey="e2e:view-in-room"
          leadingIcon={<Icon of={ScanBox} />}
        />
      )}
    </>
  );
}
