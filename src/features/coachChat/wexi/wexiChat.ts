import { chatWith } from '../chatWith.ts';

/** The first coach who is no human: goes on with the same conversation for ever. */
export const wexi = chatWith({
  name: 'Wexi',
  pageSize: 50,
  query: {},
  countsUnread: true,
  returnsUnsent: true,
});
