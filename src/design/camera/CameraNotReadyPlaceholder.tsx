import { Camera, CircleAlert } from 'lucide';
import { commonTexts } from '#l10n/common.ts';
import { Icon } from '../images/Icon.tsx';
import { EmptyState } from '../text/EmptyState.tsx';
import css from './CameraNotReadyPlaceholder.module.css';

interface CameraNotReadyPlaceholderProps {
  /** Tells the member how to solve the problem. */
  readonly description?: string | undefined;
}

/**
 * Shown instead of the camera image if there is no camera, or if the member doesn't allow its use.
 */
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
