/*
 * Simulates an augmented-reality session as timed steps over one room state. Methods of the view's
 * channel start a list of steps; each step merges its changes into the room, repaints the canvas
 * and sends the whole state on four event channels. All lists share one timer, so only one runs at
 * a time. create returns the room to its start and hands out the picture of the canvas.
 */
import type { ARManualWallState, ARTrackedWallsState } from '#models/devices/placement.ts';
import { eventChannel } from './eventSource.ts';
import type { MockChannel } from './mockHost.ts';
import { photoOf } from './picture.ts';

const ID = 1;
/** Path of the trainer's 3D model on the phone. */
const MODEL = '/tmp/wexal.glb';
const SIZE = { width: 720, height: 1280 };
/** Milliseconds between two steps of the simulation. */
const STEP_MS = 2_000;

interface Room {
  readonly isLit: boolean;
  readonly walls: ARTrackedWallsState;
  readonly marker: ARManualWallState;
  readonly hasTrainer: boolean;
}
type Step = Partial<Room>;

const emptyRoom: Room = {
  isLit: true,
  walls: 'notStarted',
  marker: 'notStarted',
  hasTrainer: false,
};

/** The light is turned on, and the phone finds the wall. */
const finding: readonly Step[] = [
  { isLit: false, walls: 'noWalls' },
  { isLit: true },
  { walls: 'hasWalls' },
  { hasTrainer: true },
];
/**
 * Spreads emptyRoom to remove the trainer and the marker too. No step follows, so the room stays
 * without a wall until the member marks one.
 */
const failing: readonly Step[] = [{ ...emptyRoom, walls: 'noWalls' }];
/**
 * Ends at markerReady, because the wall is added only when setWallMarker is called.
 */
const marking: readonly Step[] = [{ marker: 'noMarker' }, { marker: 'markerReady' }];
const marked: readonly Step[] = [{ marker: 'wallAdded', hasTrainer: true }];

function paint(canvas: HTMLCanvasElement, { isLit, marker, hasTrainer }: Room): void {
  const context = canvas.getContext('2d');
  if (!context) return; // tests have no canvas
  const { width, height } = SIZE;
  const fill = (color: string, ...box: readonly [number, number, number, number]) => {
    context.fillStyle = color;
    context.fillRect(...box);
  };
  // Later boxes cover earlier ones: the floor fills 860 to 1280, and the strip from 850 to 864
  // hides its edge with the wall.
  fill('hsl(33 24% 72%)', 0, 0, width, height);
  fill('hsl(24 28% 42%)', 0, 860, width, 420);
  fill('hsl(33 20% 88%)', 0, 850, width, 14);
  if (marker === 'markerReady') fill('#40ef90', 250, 846, 220, 22);
  if (hasTrainer) {
    fill('#1b1b1f', 300, 330, 120, 530);
    fill('#0a0a0c', 316, 350, 88, 300);
    context.beginPath();
    for (const side of [-1, 1]) {
      context.moveTo(360 + 60 * side, 400);
      context.lineTo(360 + 150 * side, 280);
    }
    Object.assign(context, { lineWidth: 16, lineCap: 'round', strokeStyle: '#1b1b1f' });
    context.stroke();
  }
  if (!isLit) fill('rgb(0 0 0 / 0.8)', 0, 0, width, height);
}

/**
 * Simulates the augmented-reality view of the trainer in a room. At first, the phone finds a wall
 * by itself. After "Reset", the member has to mark one.
 *
 *     vi.stubGlobal('wexalHost', createMockHost(roomView()));
 */
export function roomView(): readonly MockChannel[] {
  const light = eventChannel(`com.wexal.ar/litEnoughChanged-${ID}`);
  const walls = eventChannel(`com.wexal.ar/trackedWallsState-${ID}`);
  const marker = eventChannel(`com.wexal.ar/manualWallState-${ID}`);
  const trainer = eventChannel(`com.wexal.ar/modelPinned-${ID}`);
  const canvas = Object.assign(document.createElement('canvas'), SIZE);
  let room = emptyRoom;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const take = ([step, ...next]: readonly Step[]): void => {
    // Stops the running list first. Otherwise its next step would mix with the new list, and a
    // wall could be found after a reset.
    clearTimeout(timer);
    if (!step) return;
    room = { ...room, ...step };
    paint(canvas, room);
    light.emit(room.isLit);
    walls.emit(room.walls);
    marker.emit(room.marker);
    trainer.emit(room.hasTrainer);
    // The first step is immediate and the others follow every 2 seconds, so in finding, the
    // trainer appears after 6 seconds. A last call with an empty list ends the sequence.
    timer = setTimeout(() => take(next), STEP_MS);
  };
  return [
    {
      name: 'com.wexal.mobile/files',
      methods: { writeTemporary: ({ name }: { readonly name: string }) => `/tmp/${name}` },
    },
    { name: 'com.wexal.ar/main', methods: { init: () => null, isSupported: () => true } },
    {
      name: 'com.wexal.ar/sceneView',
      methods: {
        create() {
          room = emptyRoom;
          paint(canvas, room);
          // The stream is live, so whatever paint draws later appears in it.
          return { id: ID, picture: canvas.captureStream() };
        },
      },
    },
    {
      name: `com.wexal.ar/sceneView${ID}`,
      methods: {
        startSession: () => take(finding),
        changeModel: ({ filePath }: { readonly filePath: string }) => {
          // Matches only a model that was written as wexal.glb, since writeTemporary puts /tmp/
          // before the name.
          if (filePath !== MODEL) throw new Error(`Not found: ${filePath}`);
        },
        showDebugOverlay: () => null,
        setWallDetectionMode: () => take(marking),
        setWallMarker: () => take(marked),
        takePhoto: () => photoOf(canvas),
        reset: () => take(failing),
        dispose: () => clearTimeout(timer),
      },
    },
    light,
    walls,
    marker,
    trainer,
  ];
}
