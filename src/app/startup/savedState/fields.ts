import { AppState } from '#models/AppState.ts';
import type { Codec } from '#models/kernel/codecs.ts';

export type FieldName = keyof AppState;

/** The codecs that read and write the fields of the state. */
export const fieldCodecs: ReadonlyMap<FieldName, Codec<unknown>> = new Map(
  AppState.fields.map(({ name, kind: codec }) => [name as FieldName, codec]),
);
