/*
 * Shows the page where one movement of a workout draft gets its sets, sides, modes and
 * description. EditMovementScreen looks the movement up in the catalogue, or opens the builder tab
 * if the block or the item it needs is gone. SettingsPage keeps one form in state, hands it with a
 * change callback to the settings sections and rebuilds the item from it on each render. The
 * bottom button then writes that item to the draft through submit, or deletes it if an existing
 * item was left unedited.
 */
import { useRef, useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import type { TextBox } from '#design/fields/textFilters.ts';
import { TagChip } from '#design/figures/TagChip.tsx';
import { focusOn } from '#design/focus/focusOn.ts';
import { useLeaveOnScroll } from '#design/focus/useLeaveOnScroll.ts';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { LoadStatus } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { slugify } from '#design/testKey.ts';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { AccessoryRequiredNotice } from '#features/details/AccessoryRequiredNotice.tsx';
import { MovementBanner } from '#features/details/movement/MovementBanner.tsx';
import {
  changeWithinLimit,
  readDraft,
  showSetLimitDialog,
} from '#features/workoutDraft/currentDraft.ts';
import { updateItem, wouldExceedSetLimit } from '#features/workoutDraft/draft.ts';
import { addItems, deleteItem } from '#features/workoutDraft/editDraft.ts';
import { returnToDraft } from '#features/workoutDraft/returnToDraft.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { BlockItemData } from '#models/builder/draft.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import {
  missingAccessories,
  movementAccessories,
  movementDisplayName,
} from '#models/catalogue/movementValues.ts';
import { randomUuid } from '#models/kernel/uuid.ts';
import { goTo, openHomeTab } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { problemOfMovementDescription } from '../names.ts';
import { ReplacementsBox } from '../parts/ReplacementsBox.tsx';
import css from './EditMovementScreen.module.css';
import { explainWarmUp, suggestDescription } from './firstTimes.tsx';
import { variantsOf } from './genericMovements.ts';
import {
  AssistanceSettings,
  MoveTypeSettings,
  SideSettings,
  WeightSettings,
} from './ModeSettings.tsx';
import { buildItem, hasVisibleReps, openingForm, toggleWarmUp } from './movementForm.ts';
import { SetsSettings } from './SetsSettings.tsx';
import { SettingsSection } from './SettingsSection.tsx';

const MAX_DESCRIPTION = 80;

type PlaceInDraft = Pick<PageProps<'editMovement'>, 'blockNumber' | 'numSets' | 'action'> & {
  /**
   * Needed for 'update' and 'replace', which EditMovementScreen checks before it renders
   * SettingsPage. 'add' works without one.
   */
  readonly item: BlockItemData | undefined;
};

interface SettingsPageProps extends PlaceInDraft {
  readonly base: Movement;
  readonly movements: ReadonlyMap<string, Movement>;
}

/** Saves the settings in the draft. Returns false if they would exceed the set limit. */
function submit({ action, blockNumber }: PlaceInDraft, item: BlockItemData): boolean {
  // Updating and replacing both go through updateItem in the same block. An undefined result from
  // changeWithinLimit is the sign that the change was not made.
  if (action !== 'add')
    return changeWithinLimit((draft) => updateItem(draft, blockNumber, item)) !== undefined;
  // Returns before the snack bar, so that it can't report a movement that was not added.
  if (!addItems(blockNumber, [item])) return false;
  showAppSnackBar(builderTexts.movementsAdded(1));
  return true;
}

function SettingsPage({ base, movements, ...place }: SettingsPageProps) {
  const { action, blockNumber, numSets, item } = place;
  const hasFlag = useFeatureFlag('mobile_left_and_right_movements_workout_builder');
  const hasSides = hasFlag && base.isTwoSided === true;
  // Computed once, on the first render. The removal and description checks below compare the form
  // with this state, so it must not follow later edits or props.
  const [opening] = useState(() => openingForm({ movement: base, item, numSets, hasSides }));
  const [form, change] = useState(opening);
  const descriptionField = useRef<TextBox>(null);
  useLeaveOnScroll(descriptionField);
  // An existing item keeps its id. A new one draws its id once, because a fresh id on each render
  // would make every built item a different one.
  const [id] = useState(() => item?.id ?? randomUuid());

  const variants = variantsOf(base, movements);
  // Choosing another move type swaps the catalogue entry, so the code below uses this movement and
  // not base. Without a full set of variants, all three modes lead to the same entry.
  const movement = variants[form.genericMode];
  const owned = useFromStore((state) => state.capability?.accessories);
  const missing = [...missingAccessories(movementAccessories(movement), owned)];
  const built = buildItem(form, { movement, hasSides: hasFlag }, id);
  // Sends the opening form through the same buildItem with the same id. Comparing with the stored
  // item instead would count adjustments made by openingForm, such as an added resistance level,
  // as edits by the member.
  const untouched = buildItem(
    opening,
    { movement: variants[opening.genericMode], hasSides: hasFlag },
    id,
  );
  // An update that changes nothing would be pointless, so the button offers removal until the
  // first edit, and again if the edits are undone.
  const isRemoval = action === 'update' && BlockItemData.equals(built, untouched);
  // A description that is still the opening one is not checked, so text that is already in the
  // draft can't block the button.
  const problem =
    form.description === opening.description
      ? undefined
      : problemOfMovementDescription(form.description);

  const setWarmUp = (isOn: boolean) => {
    // A new item is not in the draft yet, so all its sets count together with the warm-up: 3 sets
    // ask for room for 4. An item that is already there asks for only 1 more.
    const added = action === 'add' ? numSets + 1 : 1;
    // Leaving before change keeps the switch off, since it shows the form's value. Turning the
    // warm-up off skips this check.
    if (isOn && wouldExceedSetLimit(readDraft(), added)) return void showSetLimitDialog();
    change(toggleWarmUp(form, isOn));
    if (isOn) explainWarmUp();
  };
  const [submitting, run] = useTask(async (context) => {
    // Deletion doesn't pass through submit, because it can't exceed the set limit.
    if (isRemoval) deleteItem(blockNumber, built);
    else {
      const isUndescribed = action === 'add' && movement.isGeneric && !built.description;
      // True means that the member wants to write a description. The task then ends without
      // saving, and the button must be tapped again. The suggestion appears only once, so the
      // later tap goes on to submit even if the field is still empty.
      if (isUndescribed && (await suggestDescription(context)))
        return focusOn(descriptionField.current);
      // Over the set limit, the page stays open with the form as it is.
      if (!submit(place, built)) return;
    }
    context.go(returnToDraft);
  });
  const usualLabels = {
    add: builderTexts.addMovement,
    replace: builderTexts.replace,
    update: commonTexts.update,
  };
  const label = isRemoval ? commonTexts.remove : usualLabels[action];
  const settings = { form, movement, onChange: change };
  // The first term keeps weight and assistance modes to movements on the machine. The other two
  // repeat the test by which SetsSettings chooses its reps layout, so the modes don't appear
  // beside a resistance level.
  const isLifted =
    movement.onMachine && hasVisibleReps(movement) && form.resistanceLevel === undefined;

  return (
    <PageScaffold
      title={movementDisplayName(movement)}
      testKey="edit-movement-screen"
      rightActions={
        <HeaderTextAction
          label={commonTexts.about}
          onTap={() => goTo('aboutMovement', { movementId: movement.id })}
          testKey="about-text-action"
        />
      }
      bottom={
        <AppButton
          label={label}
          cta={{ buttonText: label }}
          loading={submitting.busy}
          testKey={`${slugify(label)}-button`}
          onTap={problem ? undefined : () => void run()}
        />
      }
    >
      <div data-testid="edit-movement-scrollable-widget">
        <MovementBanner movement={movement} />
        {missing.length > 0 && (
          <div className={css.notice}>
            <AccessoryRequiredNotice missing={missing} user="movement" fromWhere="Edit Movement" />
          </div>
        )}
        {action === 'update' && item && !movement.isGeneric && (
          <ReplacementsBox blockNumber={blockNumber} numSets={numSets} item={built} />
        )}
        {movement.isGeneric && (
          <SettingsSection
            title={commonTexts.description}
            subtitle={<TagChip text={commonTexts.newString} />}
          >
            <AppTextField
              ref={descriptionField}
              value={form.description}
              onChange={(description) => change({ ...form, description })}
              errorText={problem}
              placeholder={builderTexts.describeCustomMovement}
              semanticLabel={commonTexts.description}
              maxLength={MAX_DESCRIPTION}
              autoCapitalize="none"
            />
          </SettingsSection>
        )}
        {hasSides && <SideSettings {...settings} />}
        <SetsSettings {...settings} onWarmUp={setWarmUp} />
        {isLifted && <WeightSettings {...settings} />}
        {isLifted && <AssistanceSettings {...settings} />}
        {variants.areAllThere && <MoveTypeSettings {...settings} />}
      </div>
    </PageScaffold>
  );
}

/** Edits the settings of a movement that is added, changed or used as a replacement. */
export function EditMovementScreen(page: PageProps<'editMovement'>) {
  const { movementId, blockNumber, numSets, action, extra: item } = page;
  const { load, value: movements } = useCatalogue('movements');
  // The item isn't part of the URL, so it is missing after a reload.
  const [isLost] = useState(() => !readDraft().blocks[blockNumber] || (action !== 'add' && !item));
  // The state above is set on the first render only, so changes that this page makes to the draft
  // later, such as deleting the item, don't trigger this redirect.
  useEffectWhen(isLost, () => openHomeTab('workoutBuilder'));
  const base = movements?.get(movementId);
  // SettingsPage must not mount before the catalogue has loaded, because it derives its opening
  // form from base just once.
  if (base && movements && !isLost)
    return <SettingsPage {...{ base, movements, blockNumber, numSets, action, item }} />;
  // Stays blank during the redirect, and otherwise shows the progress of loading.
  return <PageScaffold>{!isLost && <LoadStatus load={load} />}</PageScaffold>;
}
