/*
 * Shows the privacy policy for acceptance and closes with just the accepted flag. Whether the
 * member chose Continue is dropped, because readDocument opens nothing after this page.
 */
import { useLoad } from '#design/hooks/useLoad.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { loadLegalDocuments } from '../loadBeforeSignIn.ts';
import { DocumentToAccept } from './DocumentToAccept.tsx';

export const UpdatedPrivacyPolicyScreen = ({
  isChecked,
  close,
}: PageProps<'updatedPrivacyPolicy'>) => (
  <DocumentToAccept
    load={useLoad(loadLegalDocuments, 'privacy-policy')}
    document={useFromStore((state) => state.privacyPolicy)}
    isChecked={isChecked}
    onDecided={({ isAccepted }) => close(isAccepted)}
  />
);
