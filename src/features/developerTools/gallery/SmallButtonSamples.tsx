/*
 * Renders the small buttons of the design system in four samples. Several buttons stand there
 * twice, once with a tap handler and once without, so that the two looks can be compared. The
 * buttons share a handler and a menu that do nothing, while the info button opens a real modal.
 * The two toggles keep their own state, so they can really be switched.
 */
import { Plus } from 'lucide';
import { useState } from 'react';
import { BookmarkAction } from '#design/buttons/BookmarkAction.tsx';
import { CarouselArrowButton } from '#design/buttons/CarouselArrowButton.tsx';
import { CircleActionButton } from '#design/buttons/CircleActionButton.tsx';
import { CompactUtilityMenuButton } from '#design/buttons/CompactUtilityMenuButton.tsx';
import { CloseAction, HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { InfoButton } from '#design/buttons/InfoButton.tsx';
import { ResetAction } from '#design/buttons/ResetAction.tsx';
import { ShareAction } from '#design/buttons/ShareAction.tsx';
import { BookmarkButton, LikeToggleButton } from '#design/buttons/ToggleIconButton.tsx';
import { UtilityMenuAction } from '#design/buttons/UtilityMenuAction.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { Sample, SampleGroup } from './Sample.tsx';

/**
 * Passing this instead of leaving out `onTap` matters: the samples without a handler are there to
 * show the other look of the same button.
 */
const doNothing = () => {};
const menu = [{ label: 'Share', action: doNothing }];
/**
 * `void` drops whatever `showAppModal` returns, so the tap handler returns nothing and does not
 * wait for the modal.
 */
const explain = () =>
  void showAppModal({ title: 'Volume', message: 'All the weight that you have moved.' });

/**
 * Both buttons get their state from outside through `isOn`, so something has to store what
 * `onChange` reports. Storing it here means that a tap renders these two again and not the whole
 * group. One starts off and the other on, which shows both looks before any tap.
 */
function Toggles() {
  const [isSaved, setSaved] = useState(false);
  const [isLiked, setLiked] = useState(true);
  return (
    <>
      <BookmarkButton isOn={isSaved} onChange={setSaved} />
      <LikeToggleButton isOn={isLiked} onChange={setLiked} />
    </>
  );
}

export const SmallButtonSamples = () => (
  <SampleGroup title="Small buttons">
    <Sample title="Info, bookmark, like, menu of an item">
      <div style={{ display: 'flex', alignItems: 'center', gap: 24 }}>
        <InfoButton about="Volume" onTap={explain} />
        <Toggles />
        <CompactUtilityMenuButton about="Push Day" items={menu} />
        <CompactUtilityMenuButton about="Pull Day" isVertical items={menu} />
      </div>
    </Sample>
    <Sample title="At the side of a bar">
      <ShareAction onTap={doNothing} />
      <BookmarkAction isOn onChange={doNothing} />
      <UtilityMenuAction items={menu} />
      <HeaderTextAction label="Save" onTap={doNothing} />
      <HeaderTextAction label="Save" />
      <ResetAction onTap={doNothing} />
      <CloseAction hasBackdrop onTap={doNothing} />
    </Sample>
    <Sample title="Before, after, nothing more">
      <CarouselArrowButton direction="left" label="Go To Previous Month" onTap={doNothing} />
      <CarouselArrowButton direction="right" label="Go To Next Month" />
    </Sample>
    <Sample title="Discs">
      <CircleActionButton caption="Block" label="Add a Block" onTap={doNothing}>
        <Icon of={Plus} />
      </CircleActionButton>
      <CircleActionButton caption="Block" label="Add a Block">
        <Icon of={Plus} />
      </CircleActionButton>
    </Sample>
  </SampleGroup>
);
