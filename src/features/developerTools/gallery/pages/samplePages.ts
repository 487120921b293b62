import type { FunctionComponent } from 'react';
import { SampleChart } from './SampleChart.tsx';
import { SampleDetails } from './SampleDetails.tsx';
import { SampleFormStep } from './SampleFormStep.tsx';
import { SampleList } from './SampleList.tsx';
import { SampleSettings } from './SampleSettings.tsx';

/** A minimal example of each kind of page in the app. */
export const samplePages: Readonly<Record<string, FunctionComponent>> = {
  'details-page': SampleDetails,
  'list-page': SampleList,
  'settings-page': SampleSettings,
  'form-page': SampleFormStep,
  'chart-page': SampleChart,
};
