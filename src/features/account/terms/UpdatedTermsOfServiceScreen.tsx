/*
 * Shows the terms of service for acceptance and closes with the whole decision, because
 * readDocument needs to know about Continue to open the privacy policy next.
 */
import { useLoad } from '#design/hooks/useLoad.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { loadLegalDocuments } from '../loadBeforeSignIn.ts';
import { DocumentToAccept } from './DocumentToAccept.tsx';

export const UpdatedTermsOfServiceScreen = ({
  isToSChecked,
  close,
}: PageProps<'updatedTermsOfService'>) => (
  <DocumentToAccept
    load={useLoad(loadLegalDocuments, 'terms-of-service')}
    document={useFromStore((state) => state.termsOfService)}
    isChecked={isToSChecked}
    onDecided={close}
  />
);
