import { AssetImage } from '../images/AssetImage.tsx';
import css from './RowPicture.module.css';

interface RowPictureProps {
  readonly assetId: string | undefined;
  /** Makes the image wider, and darker towards the bottom. */
  readonly isShaded?: boolean | undefined;
  readonly className?: string | undefined;
}

/** The image before the title of a program or workout in a list. */
export const RowPicture = ({ assetId, isShaded, className = '' }: RowPictureProps) => (
  <span className={`${css.picture} ${isShaded ? css.shaded : ''} ${className}`}>
    <AssetImage assetId={assetId} />
  </span>
);
