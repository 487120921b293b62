/*
 * Opens the photo library through a hidden file input and passes the selected image on as a
 * `Blob`. The visible button clicks the input, whose change event starts `take`.
 */
import { Images } from 'lucide';
import { useRef } from 'react';
import { readImage } from '#design/images/readImage.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import { CameraControl } from './CameraControl.tsx';

const SCREEN = { width: 1080, height: 1920 };

/** Lets the member select an existing photo. */
export function LibraryPick({ onPicked }: { readonly onPicked: (photo: Blob) => void }) {
  const input = useRef<HTMLInputElement>(null);
  const take = async ([picked]: readonly File[]) => {
    // The list is empty if no file was selected.
    if (!picked) return;
    try {
      const { file, image } = await readImage(picked, SCREEN);
      // Just the file is passed on, so the URL of the decoded image is released here to free its
      // memory.
      URL.revokeObjectURL(image.src);
      onPicked(file);
    } catch {
      showAppSnackBar(commonTexts.genericErrorMessage);
    }
  };
  return (
    <>
      <CameraControl
        label={sharingTexts.chooseFromLibrary}
        icon={Images}
        onTap={() => input.current!.click()}
      />
      <input
        ref={input}
        type="file"
        accept="image/*"
        hidden
        onChange={({ target }) => {
          // The files are copied into an array first, because the reset below empties the
          // selection.
          void take([...(target.files ?? [])]);
          target.value = ''; // allows selecting the same photo again
        }}
      />
    </>
  );
}
