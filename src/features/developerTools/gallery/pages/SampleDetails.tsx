/*
 * A sample details page that goes through the same steps as one with real data. The workout is
 * loaded through `useLoad`, and the title, picture, facts, description and start button wait for
 * its result. The frame of the page, with its header and the share action, is there from the
 * beginning.
 */
import { Share } from 'lucide';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderAction } from '#design/buttons/HeaderAction.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PictureHeader } from '#design/screen/PictureHeader.tsx';
import { SampleSections } from '../SectionSamples.tsx';
import css from './Sample.module.css';

const workout = {
  title: 'Three Strong Weeks for Shoulders That Carry You Through the Year',
  facts: '30 Min • Upper • Intermediate',
  description: 'Presses and rows in turns, with little rest between them. '.repeat(4),
};
/**
 * Being async, it delivers the workout after the first render at the earliest, even though the
 * data is at hand, so the state without data occurs too. Defined outside the component, it stays
 * the same function between renders.
 */
const loadWorkout = async () => workout;

/** A details page. Its title appears when the data has loaded. */
export function SampleDetails() {
  const load = useLoad(loadWorkout);
  // Undefined until the workout is there. The `known &&` checks below depend on this, and so does
  // the optional title.
  const known = load.result;
  // `AsyncContent` gets the load and the value, and hands the value to its child function. That is
  // why `description` can be read there without another check.
  return (
    <PageScaffold
      title={known?.title}
      dark="header"
      header={
        <PictureHeader picture={known && <AssetImage assetId="push-day" />}>
          {known && <p className="textStyleMedium30">{known.title}</p>}
          {known && <p className="textStyleBody14Regular">{known.facts}</p>}
        </PictureHeader>
      }
      rightActions={
        <HeaderAction label="Share" onTap={() => {}}>
          <Icon of={Share} />
        </HeaderAction>
      }
      bottom={known && <AppButton label="Start" onTap={() => showAppSnackBar('Get ready!')} />}
    >
      <AsyncContent load={load} value={known}>
        {({ description }) => (
          <>
            <p className={css.description}>{description}</p>
            <SampleSections />
          </>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
