/*
 * Builds a static page that presents the form camera in three text parts, with a drawing after the
 * first one, and ends with a row that leads to phone stands. It keeps no state and takes no props.
 * The introduction text is read twice, for the title of the scaffold and for the heading in the
 * picture, with a different flag for each place. The address of the phone stands is built at the
 * moment of the tap, not when the page renders.
 */
import { ArrowRight } from 'lucide';
import type { ReactNode } from 'react';
import { phoneStandUrl } from '#api/hosts.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PictureHeader } from '#design/screen/PictureHeader.tsx';
import { formFeedbackTexts as texts } from '#l10n/formFeedback.ts';
import css from './ComputerVisionInstructionsScreen.module.css';
import { PhoneSeesMember } from './parts/SetUpDrawings.tsx';

const HEADER_PICTURE = '57f2f8a6-ee5b-46c5-b80a-b7338b9d5d54';

interface PartProps {
  readonly title: string;
  readonly children: ReactNode;
}

/**
 * The children end up inside a paragraph element, so pass text or inline elements. A block such as
 * a div or another paragraph would be invalid HTML there.
 */
const Part = ({ title, children }: PartProps) => (
  <section className={css.part}>
    <h2 className={css.heading}>{title}</h2>
    <p className={css.text}>{children}</p>
  </section>
);

/** Explains the benefits of the form camera, and how to place the phone. */
export const ComputerVisionInstructionsScreen = () => (
  <PageScaffold
    title={texts.introducingWexalLumero(false)}
    dark="header"
    edgeToEdge
    className={css.page}
    header={
      <PictureHeader picture={<AssetImage assetId={HEADER_PICTURE} />}>
        <h2 className={css.title}>{texts.introducingWexalLumero(true)}</h2>
      </PictureHeader>
    }
  >
    <Part title={texts.introToWexalLumeroSubtitle1}>{texts.introToWexalLumeroBody1}</Part>
    <div className={css.drawing}>
      <PhoneSeesMember />
    </div>
    <Part title={texts.introToWexalLumeroSubtitle2}>{texts.introToWexalLumeroBody2}</Part>
    <Part title={texts.introToWexalLumeroSubtitle3}>{texts.introToWexalLumeroBody3}</Part>
    <section className={css.stands}>
      <h2 className={css.heading}>{texts.recommendedPhoneStands}</h2>
      <ListRow
        title={texts.magsafePhoneStand}
        trailing={<Icon of={ArrowRight} />}
        onTap={() => openExternalUrl(phoneStandUrl())}
      />
    </section>
  </PageScaffold>
);
