interface LogoProps {
  readonly className?: string | undefined;
}

/** Paths of the letters "WEXAL". Text would change its shape when the font has loaded. */
const letters = [
  'M2 99.2h7.5l4 18.2 4.4-18.2h7.4l4.4 18.2 3.9-18.2h7.2L34.4 124h-8.8l-4.1-16.8-4 16.8H8.8z',
  'M45.6 99.2H67v5.4H52.5v4.4h12.8v5.1H52.5v4.5h14.6v5.4H45.6z',
  'M72.3 99.2h8.5l5.4 7.3 5.5-7.3h8.3l-9.3 11.7 10 13.1h-8.6L86 115.8 79.6 124h-8.1l10.2-12.9z',
  'M115.1 99.2h8.9L134.2 124h-7.3l-1.7-4.6h-11.3l-1.6 4.6H105zm4.4 4.8-3.7 10.3h7.6z',
  'M139.1 99.2h6.9v19.2h11.8v5.6h-18.7z',
].join('');

/** The logo: the raised arms of the trainer above the name. */
export const Logo = ({ className }: LogoProps) => (
  <svg viewBox="0 0 160 132" role="img" aria-label="Wexal" className={className}>
    <path
      d="M36 12 58 72 80 28 102 72 124 12"
      fill="none"
      stroke="currentColor"
      strokeWidth="13"
      strokeLinejoin="bevel"
    />
    <path d={letters} fill="currentColor" />
  </svg>
);
