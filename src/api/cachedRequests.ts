import type { Endpoint } from '#models/api/endpoint.ts';
import { endpoints } from './endpoints.ts';
import type { GetRequest } from './request/apiRequest.ts';

/** Describes a request that accepts a response from the last minute, loaded by any page. */
export const kept = (endpoint: Endpoint, query: GetRequest['query'] = {}): GetRequest => ({
  endpoint,
  query,
  cache: true,
});

/** Requests the videos that introduce the trainer to new members. */
export const introductionVideos = kept(endpoints.infoVidTiles, {
  ids: '176d8a2d-a27f-4d6e-ba6f-2df5f639789f',
  forWexal101: true,
});
