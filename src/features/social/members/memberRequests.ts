import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { cursorPages } from '#api/request/paging.ts';

export const followingPages = (userId: string) =>
  cursorPages((headers) => apiRequest(endpoints.followings, { params: { userId }, headers }));

export const followerPages = (userId: string) =>
  cursorPages((headers) => apiRequest(endpoints.followsUser, { params: { userId }, headers }));

export const blockedPages = (userId: string) =>
  cursorPages((headers) => apiRequest(endpoints.blockUser, { params: { userId }, headers }));
