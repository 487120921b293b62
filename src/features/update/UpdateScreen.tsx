import { useRef } from 'react';
import { appStoreUrl } from '#api/hosts.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { CloseAction } from '#design/buttons/HeaderAction.tsx';
import { useFocusWhen } from '#design/focus/focusOn.ts';
import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PageHeading } from '#design/text/PageHeading.tsx';
import { hasNativeShell } from '#host/channel.ts';
import { openLink } from '#host/links.ts';
import { commonTexts } from '#l10n/common.ts';
import { shellTexts } from '#l10n/shell.ts';
import css from './UpdateScreen.module.css';

/** Opens the app store on a phone. In a browser, reloads the page to get the new version. */
function update(): void {
  if (hasNativeShell()) openLink(appStoreUrl('/store/apps/details?id=com.wexal.companion'));
  else runWhenOnline(() => location.reload());
}

interface UpdateScreenProps {
  /** Called when the member postpones the update. Undefined if the update is required. */
  readonly onLater?: (() => void) | undefined;
}

/** Asks the member to update the app. */
export function UpdateScreen({ onLater }: UpdateScreenProps) {
  const title = useRef<HTMLHeadingElement>(null);
  useFocusWhen(title, true); // screen readers start with the title
  return (
    <PageScaffold leftAction={onLater ? <CloseAction onTap={onLater} /> : null}>
      <div className={css.request}>
        <PageHeading ref={title} tabIndex={-1} className={css.title}>
          {onLater ? shellTexts.softForceUpdateHeader : shellTexts.forceUpdateHeader}
        </PageHeading>
        <p className={css.reason}>
          {onLater ? shellTexts.softForceUpdateContent : shellTexts.forceUpdateContent}
        </p>
        <AppButton
          label={commonTexts.update}
          cta={{ buttonText: commonTexts.update, screenTitle: 'Force Update' }}
          onTap={update}
        />
      </div>
    </PageScaffold>
  );
}
