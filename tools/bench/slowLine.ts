import type { AddressInfo, Socket } from 'node:net';
import { connect, createServer } from 'node:net';

const BYTES_A_MS = 200; // 1.6 Mbit/s
const ONE_WAY_MS = 75; // one way, so a round trip takes 150 ms

/**
 * Starts a proxy that simulates a slow mobile connection to a server. All requests share its
 * bandwidth.
 */
export async function openSlowLine(origin: string) {
  const sockets = new Set<Socket>();
  let busyUntil = 0;
  const line = createServer((phone) => {
    const host = connect(Number(new URL(origin).port), '127.0.0.1');
    const greeted = performance.now() + 2 * ONE_WAY_MS;
    phone.on('data', (data) => {
      const wait = Math.max(0, greeted - performance.now());
      setTimeout(() => host.write(data), wait + ONE_WAY_MS);
    });
    host.on('data', (data) => {
      const now = performance.now();
      busyUntil = Math.max(busyUntil, now) + data.length / BYTES_A_MS;
      host.pause(); // let the other connections continue
      setTimeout(() => host.resume(), busyUntil - now);
      setTimeout(() => phone.write(data), busyUntil - now + ONE_WAY_MS);
    });
    for (const socket of [phone, host]) {
      sockets.add(socket);
      socket.on('error', () => {}); // the other side has closed the connection
    }
    phone.on('close', () => host.destroy());
    host.on('close', () =>
      setTimeout(() => phone.end(), busyUntil - performance.now() + ONE_WAY_MS),
    );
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
