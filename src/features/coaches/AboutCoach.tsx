import { Play } from 'lucide';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { CoachAvatar } from '#design/cards/CoachAvatar.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { Section } from '#design/screen/Section.tsx';
import { previewCoachIntro } from '#features/content/previewIntro.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import type { Coach } from '#models/catalogue/coach.ts';
import { coachAboutText, coachDisplayName, isGuestCoach } from '#models/catalogue/coach.ts';
import css from './AboutCoach.module.css';

interface CoachProps {
  readonly coach: Coach;
}

const WatchIntro = ({ coach }: CoachProps) => (
  <Tappable className={css.intro} onTap={() => previewCoachIntro(coach)}>
    <span className={css.play}>
      <Icon of={Play} size={12} />
    </span>
    {browseTexts.watchIntro}
  </Tappable>
);

function SocialHandle({ coach }: CoachProps) {
  const handle = coach.instagramHandle!;
  const page = `https://www.instagram.com/${encodeURIComponent(handle)}/`;
  return (
    <Tappable
      className={css.handle}
      cta={{ buttonText: `Instagram of ${coachDisplayName(coach)}` }}
      onTap={() => openExternalUrl(page, { kind: 'instagram', instagramHandle: handle })}
    >
      @{handle}
    </Tappable>
  );
}

/** The coach's photo, name, description and links. */
export function AboutCoach({ coach }: CoachProps) {
  const { infoVidId, trainingStyle, song, instagramHandle } = coach;
  const about = coachAboutText(coach);
  return (
    <>
      <div className={css.portrait}>
        <CoachAvatar coach={coach} size={100} />
      </div>
      <h2 className={css.name}>{coachDisplayName(coach)}</h2>
      {isGuestCoach(coach) && <p className={css.guest}>{browseTexts.guest}</p>}
      {about && (
        <Section title={commonTexts.about}>
          <p className={css.text}>{about}</p>
          {infoVidId && <WatchIntro coach={coach} />}
        </Section>
      )}
      {trainingStyle && (
        <Section title={browseTexts.coachingStyle}>
          <p className={css.text}>{trainingStyle}</p>
        </Section>
      )}
      {song && (
        <Section title={browseTexts.pumpUpSong}>
          <p className={css.text}>{song}</p>
        </Section>
      )}
      {instagramHandle && (
        <Section title={browseTexts.social}>
          <SocialHandle coach={coach} />
        </Section>
      )}
    </>
  );
}
