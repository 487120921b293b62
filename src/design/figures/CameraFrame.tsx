import css from './CameraFrame.module.css';

interface CameraFrameProps {
  /** Shows whether the member stands in the right position. */
  readonly frameColor: string;
}

/** A frame over a camera preview, in which the member should stand. Fills its parent. */
export const CameraFrame = ({ frameColor }: CameraFrameProps) => (
  <div aria-hidden className={css.picture} style={{ color: frameColor }}>
    <div className={css.window}>
      {['topLeft', 'topRight', 'bottomRight', 'bottomLeft'].map((corner) => (
        <svg key={corner} aria-hidden viewBox="0 0 39 39" className={css[corner]}>
          <path d="M0 38.85V3.85A3.85 3.85 0 0 1 3.85 0H38.85" />
        </svg>
      ))}
    </div>
  </div>
);
