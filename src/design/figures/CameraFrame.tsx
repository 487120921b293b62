import css from './CameraFrame.module.css';

interface CameraFrameProps {
  /** Tells at a glance whether the member stands right. */
  readonly frameColor: string;
}

/** A window over the live picture of a camera: inside it the member should stand. Fills its parent. */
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
