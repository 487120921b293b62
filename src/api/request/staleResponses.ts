import type { AppState } from '#models/AppState.ts';
import type { AppAction } from '#store/appStore.ts';
import { afterEvery, appStore } from '#store/appStore.ts';
import { onSessionEnd } from '#store/session.ts';
import { changedParts } from './changedParts.ts';
import { isReadRequest } from './isReadRequest.ts';

// If the member changes data while a read is in flight, the response doesn't include the change,
// and would undo it in the store. This file detects such stale responses.

let sequenceNumber = 0;

/** Returns the next number in the sequence of all requests and changes. */
export const nextSequenceNumber = (): number => (sequenceNumber += 1);

const isReadResponse = ({ name, payload }: AppAction): boolean =>
  (name === 'apiSuccess' || name === 'apiError') && isReadRequest(payload.request);

/** The sequence number of the last change to each part of the state. */
const lastChanges = new Map<string, number>();
onSessionEnd(() => lastChanges.clear());

/**
 * Records what the member changes. Every change to the store counts, unless it comes from the
 * response to a read.
 */
export const trackLocalChanges = afterEvery((before, after, action) => {
  if (after === before || isReadResponse(action)) return;
  const now = nextSequenceNumber();
  for (const part of changedParts(before, after)) lastChanges.set(part, now);
});

/** True if the changes would undo something that the member changed after the request. */
export const isStale = (changes: Partial<AppState>, sequenceNumber: number): boolean =>
  changedParts(appStore.getState(), changes).some(
    (part) => (lastChanges.get(part) ?? 0) > sequenceNumber,
  );
