interface LogoProps {
  readonly className?: string | undefined;
}

/** The trainer's two arms, raised above its name. */
export const Logo = ({ className }: LogoProps) => (
  <svg viewBox="0 0 160 132" role="img" aria-label="Wexal" className={className}>
    <path
      d="M36 12 58 72 80 28 102 72 124 12"
      fill="none"
      stroke="currentColor"
      strokeWidth="13"
      strokeLinejoin="bevel"
    />
    <text
      x="80"
      y="124"
      textAnchor="middle"
      textLength="156"
      fill="currentColor"
      fontFamily="Mona Sans Variable, sans-serif"
      fontSize="34"
      fontStretch="125%"
      fontWeight="800"
    >
      WEXAL
    </text>
  </svg>
);
