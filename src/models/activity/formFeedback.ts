/*
 * Describes feedback on a member's form, and sorts such feedback while it is still raw JSON. One
 * group of records places reps and messages on the timeline of a recorded set. The other holds
 * triggered feedback, first bare, then with its trigger group, then wrapped with a score, and last
 * as a flat entry. The comparison reads raw values through jsonAt instead of using these records,
 * because it needs repMetaData, which none of them declares.
 */
import { KeypointMarkerSide } from '../devices/pose.ts';
import { dateTime, integer, real, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import { jsonAt } from '../kernel/json.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';

const formFeedbackFields = {
  repNumber: integer,
  feedback: text,
  presentationTimeMs: integer,
};
export interface FormFeedback extends Shape<typeof formFeedbackFields> {}
export const FormFeedback = record<FormFeedback>('FormFeedback', formFeedbackFields);

/**
 * A rep covers a span with a start and an end, whereas a FormFeedback has a single moment. All of
 * these times are whole milliseconds.
 */
const setRepOnTimelineFields = {
  number: integer,
  presentationStartTimeMs: integer,
  presentationEndTimeMs: integer,
};
export interface SetRepOnTimeline extends Shape<typeof setRepOnTimelineFields> {}
export const SetRepOnTimeline = record<SetRepOnTimeline>(
  'SetRepOnTimeline',
  setRepOnTimelineFields,
);

/**
 * Reps and feedback are two separate lists, and the record doesn't check one against the other, so
 * a repNumber may have no rep with that number. The duration is likewise stored next to the begin
 * and end times, not calculated from them.
 */
const setWithFeedbackMetadataFields = {
  blockNumber: integer,
  setNumber: integer,
  movementName: text,
  movementId: optional(text),
  volume: real,
  beginTimestampMs: integer,
  endTimestampTimeMs: integer,
  durationMs: integer,
  timeSyncOffsetMs: integer,
  videoRecordingStartTimeMs: integer,
  reps: list(SetRepOnTimeline),
  formFeedbacks: list(FormFeedback),
};
export interface SetWithFeedbackMetadata extends Shape<typeof setWithFeedbackMetadataFields> {}
export const SetWithFeedbackMetadata = record<SetWithFeedbackMetadata>(
  'SetWithFeedbackMetadata',
  setWithFeedbackMetadataFields,
);

const triggeredFeedbackFields = {
  repNumber: integer,
  feedback: text,
};
export interface TriggeredFeedback extends Shape<typeof triggeredFeedbackFields> {}
export const TriggeredFeedback = record<TriggeredFeedback>(
  'TriggeredFeedback',
  triggeredFeedbackFields,
);

const triggeredFeedbackWithGroupFields = {
  id: text,
  setActivityId: text,
  triggerId: text,
  triggerGroupId: optional(text),
  feedback: text,
  repNumber: integer,
};
export interface TriggeredFeedbackWithGroup extends Shape<
  typeof triggeredFeedbackWithGroupFields
> {}
export const TriggeredFeedbackWithGroup = record<TriggeredFeedbackWithGroup>(
  'TriggeredFeedbackWithGroup',
  triggeredFeedbackWithGroupFields,
);

/**
 * The score belongs to this wrapper, not to the feedback inside it. That is why
 * compareTriggeredFeedback reads the score at the top level but looks for the time within
 * triggeredFeedback.
 */
const triggeredFeedbackWithScoreFields = {
  triggeredFeedback: TriggeredFeedbackWithGroup,
  feedbackCategory: optional(text),
  score: real,
};
export interface TriggeredFeedbackWithScore extends Shape<
  typeof triggeredFeedbackWithScoreFields
> {}
export const TriggeredFeedbackWithScore = record<TriggeredFeedbackWithScore>(
  'TriggeredFeedbackWithScore',
  triggeredFeedbackWithScoreFields,
);

/**
 * Here the fields that TriggeredFeedbackWithScore nests lie side by side, and the category is
 * required instead of optional. Since timeInMs is at the top level too, hasMoment returns false
 * for an entry of this form, even if it has a time.
 */
const triggeredFeedbackEntryFields = {
  id: text,
  userId: text,
  createdAt: dateTime,
  setActivityId: text,
  movementId: text,
  triggerId: text,
  triggerGroupId: optional(text),
  repNumber: integer,
  timeInMs: optional(integer),
  side: optional(KeypointMarkerSide),
  triggeredAt: dateTime,
  sectionName: text,
  feedback: text,
  feedbackCategory: text,
  score: real,
};
export interface TriggeredFeedbackEntry extends Shape<typeof triggeredFeedbackEntryFields> {}
export const TriggeredFeedbackEntry = record<TriggeredFeedbackEntry>(
  'TriggeredFeedbackEntry',
  triggeredFeedbackEntryFields,
);

/**
 * Tests the type and not the truth of the value, so a time of 0 counts as a moment. The comparison
 * below turns the results into 1 or 0: if only the first entry has a moment, 0 - 1 = -1 puts it
 * first. If both or neither have one, the difference is 0, which is falsy, so the scores decide:
 * 0.9 against 0.4 gives 0.4 - 0.9 = -0.5, and the higher score comes first.
 */
const hasMoment = (feedback: unknown): boolean =>
  typeof jsonAt(feedback, 'triggeredFeedback', 'repMetaData', 'timeInMs') === 'number';

/**
 * Compares feedback entries in a response. Entries with a time in the video come first, then those
 * with the higher score. Sort before parsing, because the saved records don't have the time.
 */
export const compareTriggeredFeedback = (one: unknown, other: unknown): number =>
  Number(hasMoment(other)) - Number(hasMoment(one)) ||
  Number(jsonAt(other, 'score')) - Number(jsonAt(one, 'score'));
