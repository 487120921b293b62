/*
 * Shows images in boxes of set widths, then what appears when there is no image or it can't be
 * loaded, and last a banner for a movement.
 */
import type { ReactNode } from 'react';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { RemoteImage } from '#design/images/RemoteImage.tsx';
import { MovementBanner } from '#features/details/movement/MovementBanner.tsx';
import { Movement } from '#models/catalogue/movement.ts';
import { movementIds } from '#models/catalogue/movementIds.ts';
import { Sample, SampleGroup } from './Sample.tsx';

interface PlaceProps {
  readonly width: number;
  readonly children: ReactNode;
}

/**
 * The height follows from the width: 48 gives 27, and 300 gives 168.75. `position: relative` makes
 * the box the reference for any absolutely positioned content, which would otherwise align with
 * something further out.
 */
const Place = ({ width, children }: PlaceProps) => (
  <div
    style={{
      position: 'relative',
      width,
      aspectRatio: '16 / 9',
      background: 'var(--surfaceColor)',
    }}
  >
    {children}
  </div>
);

const SIZES = [48, 150, 300];

const benchPress = Movement.make({
  id: movementIds.benchPress,
  name: 'Bench Press',
  onMachine: true,
  countReps: true,
  imageAssetId: 'bench-press',
});

/**
 * Names under `.invalid` are reserved and never resolve, so the remote image is sure to fail
 * without relying on some server being down.
 */
export const PictureSamples = () => (
  <SampleGroup title="Pictures">
    <Sample title="Each as large as its place">
      {SIZES.map((width) => (
        <Place key={width} width={width}>
          <AssetImage assetId="push-day" />
        </Place>
      ))}
    </Sample>
    <Sample title="None, and one of another host that can’t be had">
      <Place width={150}>
        <AssetImage assetId={undefined} placeholder="Push Day" />
      </Place>
      <Place width={150}>
        <RemoteImage url="https://pictures.invalid/alex.jpeg" placeholder="AM" />
      </Place>
    </Sample>
    <Sample title="A movement, and the muscles that it works">
      <MovementBanner movement={benchPress} />
    </Sample>
  </SampleGroup>
);
