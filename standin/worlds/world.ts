import { UserInfo } from '#models/account/session.ts';

/** All that the cloud knows of one member. Answers read it, and writes change it. */
export interface Member {
  readonly password: string;
  userInfo: UserInfo;
}

/** Everything that the local cloud remembers, until it is made anew. */
export interface World {
  readonly members: Map<string, Member>;
}

const newMember = (id: string, email: string, firstName: string): Member => ({
  password: 'wexal-sample',
  userInfo: UserInfo.make({ id, email, firstName, lastName: 'Sample', emailVerified: true }),
});

export function sampleWorld(): World {
  const members = [
    newMember('active-member', 'active-member@wexal.test', 'Alex'),
    newMember('new-member', 'new-member@wexal.test', 'Nora'),
  ];
  return { members: new Map(members.map((member) => [member.userInfo.id, member])) };
}
