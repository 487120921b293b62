import type { UserInfo } from './userInfo.ts';
import { Gender } from './userInfo.ts';

/** What a member can change about their body. */
export interface BodyAndHealthEntity {
  /** In inches; 0 if unknown. */
  readonly heightValue: number;
  /** In pounds; 0 if unknown. */
  readonly weightValue: number;
  readonly gender?: Gender | undefined;
  /** The day of birth. */
  readonly dob?: string | undefined;
}

export const bodyAndHealthOf = (member: UserInfo): BodyAndHealthEntity => ({
  heightValue: Math.trunc(member.heightInches ?? 0),
  weightValue: Math.trunc(member.weightPounds ?? 0),
  gender: member.gender,
  dob: member.dateOfBirth?.slice(0, 'yyyy-MM-dd'.length),
});

/** What the member's account is told: only what is known. */
export const bodyAndHealthRequest = (
  body: BodyAndHealthEntity,
): Readonly<Record<string, string | number>> => ({
  ...(body.heightValue > 0 && { heightInches: body.heightValue }),
  ...(body.weightValue > 0 && { weightPounds: body.weightValue }),
  ...(body.gender && { gender: Gender.write(body.gender) }),
  ...(body.dob && { dateOfBirth: body.dob }),
});
