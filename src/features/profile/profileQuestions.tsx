import type { FunctionComponent } from 'react';
import { HeightSelector } from '#design/wheels/HeightSelector.tsx';
import { WeightSelector } from '#design/wheels/WeightSelector.tsx';
import type { UserInfo, WexalStatus } from '#models/account/userInfo.ts';
import { Gender } from '#models/account/userInfo.ts';
import { Level } from '#models/catalogue/traits.ts';
import { dayIn } from '#models/kernel/calendarDay.ts';
import type { JsonObject } from '#models/kernel/json.ts';
import type { DurationRange } from './durationRange.ts';
import { durationRangeOf } from './durationRange.ts';
import { BirthDatePicker } from './parts/BirthDatePicker.tsx';
import {
  DurationRangeSelector,
  ExperienceLevelSelector,
  GenderSelector,
  WexalStatusSelector,
} from './parts/cardSelectors.tsx';
import { DaysPerWeekPicker } from './parts/DaysPerWeekPicker.tsx';

export interface PickerProps<Answer> {
  readonly value: Answer | undefined;
  /** Called with undefined when the member deselects the answer. */
  readonly onChange: (answer: Answer | undefined) => void;
}

export interface ProfileQuestion<Answer> {
  /** Returns the saved answer. */
  readonly read: (member: UserInfo) => Answer | undefined;
  /** Returns the answer in the format that `saveProfile` needs. */
  readonly patch: (answer: Answer) => JsonObject;
  readonly picker: FunctionComponent<PickerProps<Answer>>;
}

const question = <Answer,>(given: ProfileQuestion<Answer>) => given;

/** Returns the rounded-down value. The server sends 0 for an unknown one. */
const wholeMeasure = (value = 0): number | undefined => Math.trunc(value) || undefined;

/**
 * The questions about the member at sign-up and in the settings:
 *
 *     const { read, patch, picker: Picker } = profileQuestions.level;
 */
export const profileQuestions = {
  gender: question<Gender>({
    read: ({ gender }) => gender,
    patch: (gender) => ({ gender: Gender.write(gender) }),
    picker: GenderSelector,
  }),
  /** In the format `yyyy-MM-dd`. */
  dateOfBirth: question<string>({
    read: ({ dateOfBirth }) => dayIn(dateOfBirth),
    patch: (dateOfBirth) => ({ dateOfBirth }),
    picker: BirthDatePicker,
  }),
  /** In inches. */
  height: question<number>({
    read: ({ heightInches }) => wholeMeasure(heightInches),
    patch: (heightInches) => ({ heightInches }),
    picker: HeightSelector,
  }),
  /** In pounds. */
  weight: question<number>({
    read: ({ weightPounds }) => wholeMeasure(weightPounds),
    patch: (weightPounds) => ({ weightPounds }),
    picker: WeightSelector,
  }),
  level: question<Level>({
    read: ({ level }) => (level === 'none' ? undefined : level),
    patch: (level) => ({ level: Level.write(level) }),
    picker: ExperienceLevelSelector,
  }),
  workoutsPerWeek: question<number>({
    read: ({ workoutsPerWeek = 0 }) => (workoutsPerWeek < 1 ? undefined : workoutsPerWeek),
    patch: (workoutsPerWeek) => ({ workoutsPerWeek }),
    picker: DaysPerWeekPicker,
  }),
  workoutDuration: question<DurationRange>({
    read: durationRangeOf,
    patch: ({ min, max }) => ({ workoutDurationMin: min, workoutDurationMax: max }),
    picker: DurationRangeSelector,
  }),
  wexalStatus: question<WexalStatus>({
    read: ({ wexalStatus }) => (wexalStatus === 'none' ? undefined : wexalStatus),
    patch: (wexalStatus) => ({ wexalStatus }), // sent by name, not as its JSON value
    picker: WexalStatusSelector,
  }),
};
