/*
 * Puts `AsyncContent` through four fixed combinations of load and value, without requesting
 * anything.
 */
import type { Load } from '#design/hooks/useLoad.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { Sample, SampleGroup } from './Sample.tsx';

const reload = () => {};
/**
 * The keys serve as titles. A missing value and an empty list are different cases: the first two
 * entries have no value at all, 'nothing' has a list without items, and the last has items while
 * still busy.
 */
const states: Readonly<Record<string, { load: Load; value?: readonly string[] }>> = {
  'on its way': { load: { busy: true, reload } },
  failed: { load: { busy: false, error: new Error('offline'), reload } },
  nothing: { load: { busy: false, reload }, value: [] },
  'there, and loaded again': { load: { busy: true, reload }, value: ['First workout'] },
};

export const LoadingSamples = () => (
  <SampleGroup title="What a screen loads">
    {Object.entries(states).map(([name, { load, value }]) => (
      <Sample key={name} title={name}>
        <AsyncContent load={load} value={value} empty={<p>No achievements yet</p>}>
          {(achievements) => <p>{achievements.join()}</p>}
        </AsyncContent>
      </Sample>
    ))}
  </SampleGroup>
);
