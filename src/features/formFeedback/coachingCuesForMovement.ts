/*
 * Looks up fixed form tips for a movement by its ID, without any request or recorded film.
 * Movements that share the same advice are grouped, so the lookup walks the groups in order and
 * stops at the first that contains the ID. An ID that is in no group gives an empty list rather
 * than undefined, so callers can loop over the result or check its length directly. The result is
 * the group's own array and not a copy: `readonly` guards it at compile time only, and a change
 * forced on it would show up for every movement of that group.
 */
import { movementIds } from '#models/catalogue/movementIds.ts';

/**
 * One group: the tips and the movements they apply to. The tips come back in the order written
 * here, so moving one changes the order callers receive. IDs are compared as whole strings and by
 * case, which is why a new one has to be written exactly as the catalogue has it, in lower case
 * like those below. The field shares its name with the imported `movementIds`: inside the table
 * `movementIds.frontSquat` still means the import, as a property key creates no variable, but in
 * the lookup's callback the destructured field hides the import.
 */
interface CueList {
  readonly cues: readonly string[];
  readonly movementIds: readonly string[];
}

/**
 * Order matters only if an ID stands in two groups: the earlier one wins and the later tips are
 * never reached, so move an ID rather than copy it. Groups aren't merged, so each has to carry its
 * full set of three or four tips. Some wordings are therefore repeated, such as 'Keep knees in
 * line with hips and feet' in three groups, and a new wording has to be put into each of them. For
 * example, `movementIds.singleArmRow` passes ten groups without a match and gets the four tips of
 * the eleventh, where it is the only movement.
 */
const cueLists: readonly CueList[] = [
  {
    cues: [
      'Keep knees in line with hips and feet',
      'Maintain proud posture with shoulders pulled back',
      'Pull hips down and back like sitting into a chair',
      'Hips and chest rise at the same time',
    ],
    movementIds: [
      movementIds.frontSquat,
      '2bd4de7e-d0d0-4aab-ac2d-8511cc80d918',
      'cc0aaa36-dd08-4be3-852e-cf6365f840ce',
      '03157c8a-2c1b-41cb-a8c3-7169033bb094',
      '7d6175b3-1351-4dad-830e-632ab3e6ecb6',
      'f2f15034-7c0f-4a9d-8f21-24ca3abadd93',
      movementIds.bodyWeightSquat,
      '84df58e8-4b42-46ee-abb3-c953d1148fda',
    ],
  },
  {
    cues: [
      'Keep front knee in line with foot and hip',
      'Maintain proud posture centered over your mid-thigh',
      'Maintain chest over mid-thigh of the front leg as you descend',
      'Keep torso and front shin tracking parallel',
    ],
    movementIds: [
      '380f1643-9a10-4ef5-bda3-ef7bde449c57',
      '1b74ca5c-1633-42d3-a9dd-eebc3b505d75',
      '2b1e45e5-1d18-4332-806b-2f833176dffc',
      '0b8f03ae-b64a-45c5-8443-dd955637777f',
      'd4634ec3-7a7f-49b2-b2a5-e965aaa67744',
      'd0211436-8cfe-43b7-841e-638f67ec2b60',
      '4bb481a8-567d-430b-b014-9f27bba7a802',
      movementIds.splitSquat,
      '88135233-36ea-43f4-aee8-1d33f18fe185',
      'b930fb0b-f492-47ca-b776-9c53654e345c',
      '99a561e8-ecf0-423f-848d-7116e8bb1189',
      '91b999fa-d906-4785-b128-9c5aebfb22ac',
      '7e9109b1-47cc-44ce-ad5f-957c52eea105',
      '8905f979-603d-4ed3-890b-d245c5cf9ba4',
      '61402e4e-bded-4ef8-ba91-77c0c72dbb35',
      '8c86cb06-c6bc-4566-a99a-16baf7215789',
      '963ff377-e0cf-4760-962c-d8924bcaa67f',
      'db0df66c-2a8f-4336-bbf5-0f8c3eea544d',
    ],
  },
  {
    cues: [
      'Maintain a neutral spine',
      'Keep knees in line with hips and feet',
      'Drive hips back as if you were pushing a car door shut',
      'Create tension from heel to hip by pressing heels into the floor',
    ],
    movementIds: [
      'b551d374-8525-4528-be61-7fc828c9ce58',
      'ef5f1802-a99e-4e56-b473-32bbf353fb73',
      '7f71d0b7-43ba-4f06-b47c-3527a6421432',
      movementIds.neutralGripDeadlift,
      '0cbe3d68-2026-41fe-a2fc-a598f7dc0b2c',
      'd02af998-53da-4042-8441-2f6f7c22b8b0',
      'c4f3f895-61c4-4916-9e11-6f3ec68e8dba',
    ],
  },
  {
    cues: [
      'Maintain a stable, neutral spine',
      'Keep knees in line with hips and feet',
      'Start with & maintain a slight knee bend',
      'Maintain straight line from back heel to head',
    ],
    movementIds: [
      movementIds.romanianDeadlift,
      '5276eb41-fd52-4d32-8e25-033f2b2a7d1c',
      '465987e9-92f2-4c8e-9df8-890e1355f3c6',
      '391cc5b7-5074-4e88-b9d9-098231476a15',
    ],
  },
  {
    cues: [
      'Maintain a straight line from heels to head',
      'Keep spine in neutral posture',
      'Keep elbow and/or hands directly under shoulders',
      'Brace abs and glutes while breathing steadily',
    ],
    movementIds: [
      movementIds.forearmPlank,
      '76fad22d-5fc5-4e4e-bcff-cbcfa9d5a4f6',
      '856961a3-6f59-49fa-98e8-42562309a7ca',
      '6d6ad0f3-a332-418f-8746-d47f2ff17c6a',
      'a4c2835f-332c-4064-9933-2b9586d6e648',
      'ae6fddf5-0ec6-4169-9aab-dc35828508f1',
      'd509c836-0e78-48d5-8daf-3900add72be4',
      '7e662049-f067-46f2-b83a-33d9ce1ea6a3',
      '596e53e7-6213-4626-b64e-d8cd0c947fd1',
      '526891db-c314-4bc4-9656-25e78f2e2ae5',
      'a2c09363-d4a3-46c1-a4c2-4fcfe42ef19b',
      'd7f2eac2-d0b5-4d85-9977-97278607e34b',
      'f19f734d-704e-4e71-984d-bcbc61de692b',
      '5c43660f-c700-4bda-9ce5-16b12f2db2dd',
      '006e2157-32cf-4044-9be3-2a04b04cbceb',
    ],
  },
  {
    cues: [
      'Keep shoulders squarely above hips as you rotate',
      'Maintain fully extended arms',
      'Exhale as you rotate away from Wexal',
    ],
    movementIds: [
      movementIds.rotationalChop,
      'b62564d5-f986-4a75-afc5-1bf2d3d7c3c1',
      '12d4e320-fc8a-43cd-842c-5934b4bba3c8',
      'b68dd564-eb27-4b76-904f-67e25cf6de8c',
      'b935c139-fd87-49bb-b83e-f38a33494a02',
      '1ccf6cfe-26a5-4f9a-96be-0dab6b5f96f5',
      'e990622a-b138-4283-9475-7201ddb9edd4',
      '596e7a05-1086-4045-84fb-2b8a2edc88dd',
      'c234a1ff-547d-4c59-a375-497f3e37d0b1',
      'ee792812-174b-4d87-bdfe-be33f1fa5e23',
      '6f306d4c-897a-49d3-b300-0a07de26bc0c',
      '40244ea9-22a6-4112-86c8-662aaa2da058',
      '15acaa71-011b-4dc1-b932-1b3d00c1115b',
      '71d78981-b0a9-40a4-8235-2485e2116bf5',
      'ea30d4b4-4b45-4dc6-a4ee-1b8a85eb88f9',
    ],
  },
  {
    cues: [
      'Keep shoulders squarely above hips as you rotate',
      'Pivot and drive through your back leg to finish facing away from Wexal',
      'Power from your hips and through your core',
    ],
    movementIds: [movementIds.rotationalLift, '329bc87e-d7a2-47f4-9a65-fd19cf24b144'],
  },
  {
    cues: [
      'Keep shoulders down and away from ears',
      'Squeeze armpits and keep elbows 45 degrees from body',
      'Keep bar or handles in line with midchest',
    ],
    movementIds: [
      movementIds.benchPress,
      'c9afad76-751b-4f7a-99b7-6b5dc09d3901',
      'eb067021-46de-433c-9262-deea70debde2',
      '8edc0211-4594-4e5e-8e1b-b05dfc1d67c7',
      '656d4ed1-df6b-48bf-9c6d-9e5a40ffb269',
      '3b3f0628-37ce-4985-ab71-8ae10141ed98',
    ],
  },
  {
    cues: [
      'Keep shoulders down and away from ears',
      'Keep rib cage pulled down and core tight',
      'Squeeze armpits and keep elbows 45 degrees from body',
      'Keep handles in line with midchest',
    ],
    movementIds: [
      movementIds.inclineChestPress,
      'ce9f5bf6-df1f-430b-a69e-89b455664b53',
      '8e82d264-dc5b-4ff1-8548-5a75142cb442',
      '2916e77f-31a3-450c-9af1-ce4e26e9cdb0',
      '408611a4-684c-4fbc-bc7f-215939e854a3',
      '327a3b0b-f58f-4eb2-a552-ac31acf27a2d',
    ],
  },
  {
    cues: [
      'Keep shoulders back and down away from ears',
      'Keep a tall, neutral spine',
      'Pull elbows towards hips',
    ],
    movementIds: [
      movementIds.bentOverRow,
      'dda6c9c4-4142-43a0-ab41-092d842e8bf0',
      'b5aa04b0-19d9-4553-ab28-18959d33abe4',
      '3d0c5a39-646a-4d21-b6b0-734e415b62c6',
      'ec9edd5f-4745-45b7-b78b-b7368839ca38',
      'b49810b9-44bd-4e7d-9b5d-88029681d855',
      '6143f6f7-a9ad-4c8b-a63e-c44f59526014',
      '517eadf3-84a0-4800-96f3-072f4a53c7f8',
      '97854f66-63ce-4d82-8d62-554a19174113',
    ],
  },
  {
    cues: [
      'Brace for a neutral spine to avoid rotation as you row',
      'Keep shoulder down and away from ears',
      'Keep back leg extended and parallel to floor',
      'Pull elbow towards hip',
    ],
    movementIds: [movementIds.singleArmRow],
  },
  {
    cues: [
      'Keep shoulders down and away from ears',
      'Brace abdominals to preserve a neutral spine posture',
      'Punch knuckles straight to the ceiling',
      'Finish with biceps in line with your ears',
    ],
    movementIds: [
      movementIds.standingOverheadPress,
      'eabcfa09-599a-4efd-8997-de107832de01',
      '77c3e119-33e8-4a70-85d1-9c29ace43f20',
      'b5909b6d-21b0-41c0-b3ee-852f529c6afc',
      'a906fa8b-a55d-4acf-b350-c6b12f77bf40',
      'd2454e78-e0ad-40ba-bf4f-9e4d981a2966',
      '15e61478-bbe3-41dc-a45c-7dd857bb8968',
      'c3387b0d-c4e4-470f-aa7a-1fe20a3ce071',
      'f15f586b-90f6-426c-b445-3415c1d4fea0',
    ],
  },
  {
    cues: [
      'Maintain proud posture with chest facing Wexal',
      'Keep knees tracking in line with your middle toe',
      'Strive to maintain your squat depth',
    ],
    movementIds: [movementIds.gobletSquat],
  },
];

/** Returns short tips for the correct form. */
export const coachingCuesForMovement = (movementId: string): readonly string[] =>
  cueLists.find(({ movementIds }) => movementIds.includes(movementId))?.cues ?? [];
