import { Camera, CircleAlert } from 'lucide';
import { commonTexts } from '#l10n/common.ts';
import { Icon } from '../images/Icon.tsx';
import { EmptyState } from '../text/EmptyState.tsx';
import css from './CameraNotReadyPlaceholder.module.css';

interface CameraNotReadyPlaceholderProps {
  /** What the member can do about it. */
  readonly description?: string | undefined;
}

/** Stands in place of a camera's picture if there is no camera, or the member doesn't allow its use. */
export const CameraNotReadyPlaceholder = ({
  description = commonTexts.cameraIsNotReadyDescription,
}: CameraNotReadyPlaceholderProps) => (
  <EmptyState
    picture={
      <span className={css.camera}>
        <Icon of={Camera} size={58} />
        <span className={css.problem}>
          <Icon of={CircleAlert} size={22} />
        </span>
      </span>
    }
    title={commonTexts.cameraIsNotReadyTitle}
    subtitle={description}
  />
);
