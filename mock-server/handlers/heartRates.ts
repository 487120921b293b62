/*
 * Reads, generates and stores the heart rates of workouts, and computes the heart rate zones of a
 * member. Stored rates live in `member.heartRates` under the id of the activity. A read prefers
 * them and otherwise makes up one value for each second of the workout. The post handlers depend
 * on their order: one stores the whole record, and the other can then replace its values.
 */
import { endpoints } from '#api/endpoints.ts';
import { HeartRates, HeartRateValue, HeartRateZones } from '#models/activity/heartRate.ts';
import { list } from '#models/kernel/collections.ts';
import { plus, seconds } from '#models/kernel/dateTime.ts';
import { isJsonObject } from '#models/kernel/json.ts';
import { randomFrom } from '../data/random.ts';
import type { MockRequest, MockResponse } from './handler.ts';
import { handler, jsonResponse, notFound } from './handler.ts';
import { aboutActivity } from './history.ts';
import type { Found } from './setActivities.ts';

/**
 * True while the simulated monitor has no signal, which happens for a few seconds in each minute.
 */
const isLost = (index: number): boolean => index % 60 > 56;

/**
 * Returns the heart rates of a workout. Generated ones rise and fall, and some workouts have none.
 */
function heartRatesOf({ history, member }: Found): MockResponse {
  const sent = member.heartRates.get(history.id);
  if (sent) return jsonResponse(HeartRates, sent);
  // Phones also send the heart rates of recorded workouts, so there was no monitor.
  if (member.recordings.has(history.id)) return notFound;
  // The seed contains the workout id and not the activity id, so activities of the same workout
  // share the draw below.
  const random = randomFrom(`heart ${history.workoutId}`);
  if (random.next() < 0.3) return notFound;
  const count = history.totalDuration;
  // The curve is half a sine wave with up to 6 beats of noise. In a workout of 1,800 seconds, it
  // starts around 88, reaches 88 + 70 * sin(π / 2) = 158 at index 900 and falls back. Seconds 57
  // to 59 of each minute are 0.
  const workoutHeartRateValues = Array.from({ length: count }, (_, index) =>
    HeartRateValue.make({
      timestamp: plus(history.utcTimestamp, seconds(index)),
      heartRate: isLost(index)
        ? 0
        : Math.round(88 + 70 * Math.sin((Math.PI * index) / count) + random.between(-6, 6)),
    }),
  );
  // Drops the zeros of a lost signal, which would otherwise become the minimum and pull down the
  // average.
  const rates = workoutHeartRateValues.flatMap(({ heartRate }) => heartRate || []);
  return jsonResponse(
    HeartRates,
    HeartRates.make({
      workoutActivityId: history.id,
      avgHeartRate: Math.round(rates.reduce((sum, rate) => sum + rate, 0) / rates.length),
      minHeartRate: Math.min(...rates),
      maxHeartRate: Math.max(...rates),
      caloriesBurned: history.calories?.[0]?.caloriesBurned,
      workoutHeartRateValues,
      heartRateSource: 'Bluetooth',
    }),
  );
}

function heartRateZones({ owner }: MockRequest): MockResponse {
  // Only the year counts, so a member born in 1985 is 40 during all of 2025. That gives a maximum
  // of 180 and boundaries of 90, 108, 126, 144 and 162.
  const born = owner.userInfo.dateOfBirth ?? '1985';
  const maxHeartRate = 220 - (new Date().getFullYear() - Number(born.slice(0, 4)));
  const heartRateZoneBoundaries = [0.5, 0.6, 0.7, 0.8, 0.9].map((part) =>
    Math.round(part * maxHeartRate),
  );
  return jsonResponse(
    HeartRateZones,
    HeartRateZones.make({ maxHeartRate, heartRateZoneBoundaries }),
  );
}

/** Saves heart rates. The phone sends the minimum and maximum first, and the values later. */
function keepHeartRates({ member, params, body }: MockRequest): MockResponse {
  const workoutActivityId = params['workoutActivityId']!;
  // The order of the spreads matters. The empty list is a default that the body can replace, while
  // the id from the path comes last and wins over one in the body.
  const sent = { workoutHeartRateValues: [], ...(isJsonObject(body) && body), workoutActivityId };
  const rates = HeartRates.read(sent);
  member.heartRates.set(workoutActivityId, rates);
  return jsonResponse(HeartRates, rates);
}

export const heartRateHandlers = [
  handler(endpoints.heartRates, 'get', aboutActivity('workoutActivityId', heartRatesOf)),
  handler(endpoints.heartRateZones, 'get', heartRateZones),
  handler(endpoints.heartRates, 'post', keepHeartRates),
  handler(endpoints.workoutActivityHeartRateMeasurments, 'post', ({ member, params, body }) => {
    const id = params['workoutActivityId']!;
    const rates = member.heartRates.get(id);
    if (!rates) return notFound;
    const workoutHeartRateValues = list(HeartRateValue).read(body);
    // Only the values change. The average, minimum and maximum stay as they were first sent.
    member.heartRates.set(id, { ...rates, workoutHeartRateValues });
    return jsonResponse(list(HeartRateValue), workoutHeartRateValues);
  }),
];
