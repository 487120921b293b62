import { useState } from 'react';
import type { ProfileQuestion } from '#features/profile/profileQuestions.tsx';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';

/** The answer while it is being chosen: at first that of the member, else the usual one. */
export function useAnswer<Answer>({ read }: ProfileQuestion<Answer>, usual?: Answer) {
  const member = useFromStore(selectSignedInMember);
  return useState(() => (member && read(member)) ?? usual);
}
