import { AssetImage } from '../images/AssetImage.tsx';
import css from './RowPicture.module.css';

interface RowPictureProps {
  readonly assetId: string | undefined;
  readonly className?: string | undefined;
}

/** Stands before the title of a program or a workout in a list. */
export const RowPicture = ({ assetId, className = '' }: RowPictureProps) => (
  <span className={`${css.picture} ${className}`}>
    <AssetImage assetId={assetId} />
  </span>
);
