/*
 * Upgrades a phone's HTTP request to a WebSocket and plugs it into the switchboard of the server's
 * database, which writes frames to it until the socket closes.
 */
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer } from 'ws';
import type { MockServer } from '../mockServer.ts';
import { readToken } from '../tokens.ts';
import { switchboardOf } from './switchboard.ts';

const server = new WebSocketServer({ noServer: true });

/** Accepts the WebSocket over which a phone receives signaling messages, if its token is valid. */
export function acceptPhone(
  { db }: MockServer,
  request: IncomingMessage,
  socket: Duplex,
  head: Buffer,
): void {
  // `request.url` contains only a path and a query, which `URL` can't parse without a base.
  const { searchParams } = new URL(request.url!, 'http://localhost');
  if (!readToken(searchParams.get('authorization') ?? '', 'socket')) return void socket.destroy();
  server.handleUpgrade(request, socket, head, (phone) => {
    const unplug = switchboardOf(db).plugIn((frame) => phone.send(frame));
    phone.on('close', unplug);
  });
}
