import { AssetImage } from '../images/AssetImage.tsx';
import css from './RowPicture.module.css';

interface RowPictureProps {
  readonly assetId: string | undefined;
  /** Wider, and darker towards its foot. */
  readonly isShaded?: boolean | undefined;
  readonly className?: string | undefined;
}

/** Stands before the title of a program or a workout in a list. */
export const RowPicture = ({ assetId, isShaded, className = '' }: RowPictureProps) => (
  <span className={`${css.picture} ${isShaded ? css.shaded : ''} ${className}`}>
    <AssetImage assetId={assetId} />
  </span>
);
