import { AssetImage } from '../images/AssetImage.tsx';
import css from './RowPicture.module.css';

/** Stands before the title of a program or a workout in a list. */
export const RowPicture = ({ assetId }: { readonly assetId: string | undefined }) => (
  <span className={css.picture}>
    <AssetImage assetId={assetId} />
  </span>
);
