/*
 * Picks the floating button of the home tab from the type of account and two feature flags. The
 * checks run from the most specific to the fallback: a clinic account gets the camera button
 * whatever the flags say, and so does a member for whom both chat flags are off.
 */
import { ScanEye } from 'lucide';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { Icon } from '#design/images/Icon.tsx';
import { ChatFloatingButton } from '#features/coachChat/ChatFloatingButton.tsx';
import { loadAgreement } from '#features/coachChat/coachTerms.ts';
import { openChat } from '#features/coachChat/openChat.ts';
import { openComputerVisionFlow } from '#features/trainerLink/openComputerVisionFlow.ts';
import { commonTexts } from '#l10n/common.ts';
import { useFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { useMemberId } from '#store/member.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import css from './HomeActionButton.module.css';

/**
 * A component of its own, so that the agreement is loaded only when this button is shown.
 */
function RuviButton() {
  // Members who have agreed skip the introduction.
  useLoad(loadAgreement, useMemberId());
  return (
    <Tappable
      feedback="scale"
      label={commonTexts.chatbotName}
      cta={{ buttonText: 'Home Screen Chatbot Button', screenTitle: 'Home' }}
      className={css.chat}
      onTap={openChat}
    />
  );
}

/**
 * The floating button of the home tab. Opens the chat with a coach, or the form camera if no chat
 * is available.
 */
export function HomeActionButton() {
  // All three values are read before the first return, because React needs the same hooks in the
  // same order on every render.
  const isClinic = useFromStore(selectIsClinicAccount);
  const hasRuvi = useFeatureFlag('mobile_chatbot_v2');
  const hasWexi = useFeatureFlag('mobile_chatbot');
  // The newer flag wins if both are on.
  if (!isClinic && hasRuvi) return <RuviButton />;
  if (!isClinic && hasWexi) return <ChatFloatingButton />;
  return (
    <AppButton
      label={commonTexts.wexalLumero}
      leadingIcon={<Icon of={ScanEye} />}
      upperCase={false}
      cta={{ buttonText: 'Home Screen Lumero Button', screenTitle: 'Home' }}
      testKey="e2e:cv-floating-action-button"
      className={css.camera}
      onTap={openComputerVisionFlow}
    />
  );
}
