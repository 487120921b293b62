import type { ApiResponse } from '#models/api/messages.ts';

/**
 * Our servers return web pages only inside of JSON. The pattern allows comments before the page.
 */
const WEB_PAGE = /^\s*<([^]*<)?(!doctype )?html\b/i;

/**
 * True if a gateway, a company filter or the login page of a Wi-Fi network has responded instead of
 * our servers. Its server errors count as those of our servers: both are temporary.
 */
export const isFromGateway = ({ statusCode, body }: Pick<ApiResponse, 'statusCode' | 'body'>) =>
  statusCode < 500 && typeof body === 'string' && WEB_PAGE.test(body);
