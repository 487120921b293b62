/*
 * Loads the documents that need a signature, tracks which ones are checked, and signs them
 * together. The responses aren't used directly: the documents are read from the store by type. The
 * component ends a step through onDone, either after signing or when a document is to be read, and
 * hands over the checked types so that the next dialog can start with them.
 */
import { useState } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess } from '#api/request/response.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { AsyncContent, LoadStatus } from '#design/screen/AsyncContent.tsx';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import type { TermsOfService } from '#models/account/terms.ts';
import { now } from '#models/kernel/dateTime.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { ConsentRow } from './ConsentRow.tsx';
import css from './NewTerms.module.css';
import type { RequiredDocument } from './readDocument.ts';
import { decide } from './readDocument.ts';
import { signTerms } from './signTerms.ts';

/**
 * The outcome of one showing of the list. The caller passes the accepted types back in when it
 * asks again after reading.
 */
export interface TermsStep {
  readonly accepted: readonly RequiredDocument[];
  /** The document that the member wants to read. Undefined if all are signed. */
  readonly reads?: RequiredDocument | undefined;
}

/**
 * Sends one request per type at the same time. If one of them rejects, the whole load rejects.
 */
const loadDocuments = (...types: readonly RequiredDocument[]) =>
  Promise.all(types.map((code) => apiRequest(endpoints.termsOfService, { query: { code } })));

/**
 * Signs by the ids of the loaded documents, not by type, so the signature applies to the versions
 * that were listed.
 */
function sign(documents: readonly TermsOfService[]) {
  // Needs a signed-in member, whose name and email go into the signature.
  const member = selectFromStore(selectSignedInMember)!;
  return signTerms(member.id, member, { termsIds: documents.map(({ id }) => id) }, now());
}

interface NewTermsProps {
  readonly needed: readonly RequiredDocument[];
  /** The documents that are initially checked. */
  readonly accepted: readonly RequiredDocument[];
  readonly onDone: (step: TermsStep) => void;
}

/** Lists the updated documents, and requests the member's consent. */
export function NewTerms({ needed, accepted: before, onDone }: NewTermsProps) {
  const [accepted, setAccepted] = useState(before);
  const load = useLoad(loadDocuments, ...needed);
  const known = useFromStore((state) => state.tosById);
  // Types that aren't in the store yet are skipped. With two needed and one known, the lengths are
  // 1 and 2, so the list isn't shown. Once the lengths match, the documents have the same order as
  // the needed types, which the rows rely on when they look up a type by index.
  const documents = needed.flatMap((type) => known?.get(type) ?? []);
  // The check comes before onDone: a failed response throws, and the step isn't reported as
  // signed. Leaving out the document to read tells the caller that it can stop asking.
  const [signing, accept] = useTask(async () => {
    assertSuccess(await sign(documents));
    onDone({ accepted });
  }, [commonTexts.error, commonTexts.genericErrorMessage]);
  // Updates from the latest state, so quick taps on different rows don't overwrite each other.
  const toggle = (type: RequiredDocument) => (isAccepted: boolean) =>
    setAccepted((others) => decide(others, type, isAccepted));
  // Tests the needed types, not the number of accepted ones, because the accepted list can also
  // hold types that were signed before.
  const isReady = needed.every((type) => accepted.includes(type));
  return (
    <>
      <p className={css.description}>{accountTexts.termsOfServiceModalDescription}</p>
      <AsyncContent
        load={load}
        value={documents.length === needed.length ? documents : undefined}
        empty={<LoadStatus load={load} />}
      >
        {(all) => (
          <>
            <div className={css.consents}>
              {all.map((document, index) => (
                <ConsentRow
                  key={document.id}
                  document={document}
                  value={accepted.includes(needed[index]!)}
                  onChange={toggle(needed[index]!)}
                  onOpen={() => onDone({ accepted, reads: needed[index] })}
                />
              ))}
            </div>
            <AppButton
              label={commonTexts.continueText}
              loading={signing.busy}
              onTap={isReady ? () => void accept() : undefined}
            />
          </>
        )}
      </AsyncContent>
    </>
  );
}
