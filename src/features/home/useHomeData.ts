import { useOnTabOpened } from '#design/screen/useOnTabOpened.ts';
import { startSpan } from '#telemetry/spans.ts';
import { loadHomeData } from './homeData.ts';

/** Asks for what the home tab shows. */
export const useHomeData = (): void =>
  useOnTabOpened('home', () => {
    const end = startSpan('loadHomeData');
    loadHomeData();
    end();
  });
