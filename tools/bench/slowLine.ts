import type { AddressInfo, Socket } from 'node:net';
import { connect, createServer } from 'node:net';

const BYTES_A_MS = 200; // 1.6 Mbit/s
const WAY_MS = 75; // and back again: 150 ms

/** Leads to a server by a slow mobile line, which all connections share. */
export async function openSlowLine(origin: string) {
  const sockets = new Set<Socket>();
  let busyUntil = 0;
  const line = createServer((phone) => {
    const host = connect(Number(new URL(origin).port), '127.0.0.1');
    const greeted = performance.now() + 2 * WAY_MS;
    phone.on('data', (data) => {
      const wait = Math.max(0, greeted - performance.now());
      setTimeout(() => host.write(data), wait + WAY_MS);
    });
    host.on('data', (data) => {
      const now = performance.now();
      busyUntil = Math.max(busyUntil, now) + data.length / BYTES_A_MS;
      host.pause(); // the others' turn
      setTimeout(() => host.resume(), busyUntil - now);
      setTimeout(() => phone.write(data), busyUntil - now + WAY_MS);
    });
    for (const socket of [phone, host]) {
      sockets.add(socket);
      socket.on('error', () => {}); // one end has hung up
    }
    phone.on('close', () => host.destroy());
    host.on('close', () => setTimeout(() => phone.end(), busyUntil - performance.now() + WAY_MS));
  });
  await new Promise<void>((resolve) => line.listen(0, '127.0.0.1', resolve));
  return {
    origin: `http://127.0.0.1:${(line.address() as AddressInfo).port}`,
    cut() {
      line.close();
      for (const socket of sockets) socket.destroy();
    },
  };
}
