import type { UserInfo } from './userInfo.ts';
import { Gender } from './userInfo.ts';

/** The body data that a member can edit. */
export interface BodyAndHealthEntity {
  /** Height in inches, or 0 if unknown. */
  readonly heightValue: number;
  /** Weight in pounds, or 0 if unknown. */
  readonly weightValue: number;
  readonly gender?: Gender | undefined;
  /** Date of birth as `yyyy-MM-dd`. */
  readonly dob?: string | undefined;
}

export const bodyAndHealthOf = (member: UserInfo): BodyAndHealthEntity => ({
  heightValue: Math.trunc(member.heightInches ?? 0),
  weightValue: Math.trunc(member.weightPounds ?? 0),
  gender: member.gender,
  dob: member.dateOfBirth?.slice(0, 'yyyy-MM-dd'.length),
});

/** Returns the body of the request that updates the account. Unknown values are left out. */
export const bodyAndHealthRequest = (
  body: BodyAndHealthEntity,
): Readonly<Record<string, string | number>> => ({
  ...(body.heightValue > 0 && { heightInches: body.heightValue }),
  ...(body.weightValue > 0 && { weightPounds: body.weightValue }),
  ...(body.gender && { gender: Gender.write(body.gender) }),
  ...(body.dob && { dateOfBirth: body.dob }),
});
