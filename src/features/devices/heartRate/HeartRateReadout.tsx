/*
 * Draws the live heart rate with a heart in the colour of its zone and a bar for the zones. The
 * rate comes from the shared heart rate record, and the zone boundaries from the app store, which
 * the load on this component is there to fill.
 */
import { Heart } from 'lucide';
import type { CSSProperties } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { Icon } from '#design/images/Icon.tsx';
import { commonTexts } from '#l10n/common.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import css from './HeartRateReadout.module.css';
import { heartRateRecord } from './heartRateRecord.ts';
import { heartRateZoneOf, zoneParts } from './heartRateZone.ts';

const loadHeartRateZones = (userId: string) =>
  apiRequest(endpoints.heartRateZones, { params: { userId }, cache: true });

/**
 * Limits the zone to the five colours: 0 uses the first and 7 the fifth.
 */
const zoneColor = (zone: number): string => `var(--orange${Math.min(Math.max(zone, 1), 5)})`;

/** Shows the current heart rate and its zone. Hidden until a heart rate has been measured. */
export function HeartRateReadout() {
  const latest = heartRateRecord.use((state) => state.latest);
  // Depends on the samples and not on the latest value, so the readout stays visible, greyed and
  // with dashes, when the signal stalls.
  const hasStarted = heartRateRecord.use(({ samples }) => samples.length > 0);
  useLoad(loadHeartRateZones, useMemberId());
  const zones = useFromStore((state) => state.heartRateZones);
  // Returns after the hooks above, because React needs them to run in the same order on each
  // render.
  if (!hasStarted) return null;
  const isLive = latest !== undefined && !latest.isStalled;
  const heartRate = latest?.heartRate ?? 0;
  // Until the zones are known, the heart has the colour of zone 5 and the bar is left out.
  const zone = zones ? heartRateZoneOf(heartRate, zones.heartRateZoneBoundaries) : 5;
  return (
    <div className={css.readout}>
      <span style={{ color: isLive ? zoneColor(zone) : 'rgb(255 255 255 / 30%)' }}>
        <Icon of={Heart} size={20} className={css.heart} label={commonTexts.heartRate} />
      </span>
      <span className={`${css.rate} ${isLive ? '' : css.stalled}`}>
        {isLive ? heartRate : '——'}
      </span>
      {zones && (
        <span className={css.zones}>
          {zoneParts(heartRate, zones).map((part, index) => (
            <span
              key={index}
              style={{ '--part': part, '--zone': zoneColor(index + 1) } as CSSProperties}
            />
          ))}
        </span>
      )}
    </div>
  );
}
