import { chatWith } from '../chatWith.ts';

/** The second coach who is no human: builds workouts, and begins a new conversation every day. */
export const ruvi = chatWith({
  name: 'Ruvi',
  query: { html: '' },
  countsUnread: false,
  returnsUnsent: false,
});
