/*
 * Shows a joined program as a row with its picture and one optional fact, and opens the summary of
 * the enrollment on a tap.
 */
import { ListRow } from '#design/rows/ListRow.tsx';
import { RowPicture } from '#design/rows/RowPicture.tsx';
import { goTo } from '#navigation/navigator.ts';
import { useMemberId } from '#store/member.ts';

interface ProgramRowProps {
  /** The member's enrollment in a program. */
  readonly program: {
    /**
     * Id of the enrollment, which the summary page gets as its subscriptionId. Without it, the row
     * has no tap handler.
     */
    readonly id?: string | undefined;
    readonly programId: string;
    readonly programName?: string | undefined;
    readonly assetId?: string | undefined;
  };
  readonly fact?: string | undefined;
}

/** A program that the member has joined. A tap opens its summary. */
export function ProgramRow({ program, fact }: ProgramRowProps) {
  const userId = useMemberId();
  const { id, programId } = program;
  // Takes the id as a parameter, so that the check for undefined in onTap guarantees a string
  // here.
  const open = (subscriptionId: string) =>
    goTo('programSummary', {
      programId,
      subscriptionId,
      userId,
      animationRequired: true,
      extra: { fromWhereTab: 'Home', fromWherePage: 'Home' },
    });
  return (
    <ListRow
      title={program.programName}
      facts={[fact]}
      leading={<RowPicture isShaded assetId={program.assetId} />}
      onTap={id === undefined ? undefined : () => open(id)}
    />
  );
}
