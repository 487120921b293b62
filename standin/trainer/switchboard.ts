import { randomUUID } from 'node:crypto';
import { SignalingMessage } from '#models/devices/trainerLink.ts';
import type { World } from '../worlds/world.ts';

/** A phone or a trainer that can be reached, by its own id. */
interface Device {
  readonly userId: string;
  readonly take: (message: SignalingMessage) => void;
}

/** Where a member's phones and trainers find each other. Nobody reaches another member's. */
function createSwitchboard() {
  /** What writes to a phone, by the id of its connection. */
  const sockets = new Map<string, (frame: string) => void>();
  const phones = new Map<string, Device>();
  const trainers = new Map<string, Device>();

  return {
    /** Takes a phone's socket; returns what is to be called when it is gone. */
    plugIn(write: (frame: string) => void): () => void {
      const id = randomUUID();
      sockets.set(id, write);
      write(JSON.stringify({ r: `/connection/${id}/`, hb: false }));
      return () => sockets.delete(id);
    },
    /** A phone waits for trainers, all of which are told. */
    await(userId: string, peerId: string, connectionId: string): void {
      const route = `/signaler/users/${userId}/lumero-peers/${peerId}/send`;
      phones.set(peerId, {
        userId,
        take(message) {
          const write = sockets.get(connectionId);
          write?.(JSON.stringify({ r: route, hb: true }));
          const nothing = { sdp: null, candidate: null }; // they pass through as they were sent
          write?.(JSON.stringify({ ...nothing, ...SignalingMessage.write(message) }));
        },
      });
      const hello = SignalingMessage.make({ type: 'connect', senderId: peerId, targetId: '' });
      for (const trainer of trainers.values()) if (trainer.userId === userId) trainer.take(hello);
    },
    send(userId: string, message: SignalingMessage): void {
      const device = phones.get(message.targetId) ?? trainers.get(message.targetId);
      if (device?.userId === userId) device.take(message);
    },
    leave: (peerId: string): void => void phones.delete(peerId),
    /** A trainer is on, until the returned function is called. It hears of the phones that wait already. */
    addTrainer(peerId: string, trainer: Device): () => void {
      trainers.set(peerId, trainer);
      for (const [senderId, { userId }] of phones)
        if (userId === trainer.userId)
          trainer.take(SignalingMessage.make({ type: 'connect', senderId, targetId: peerId }));
      return () => trainers.delete(peerId);
    },
  };
}

const switchboards = new WeakMap<World, ReturnType<typeof createSwitchboard>>();

export function switchboardOf(world: World) {
  const switchboard = switchboards.get(world) ?? createSwitchboard();
  switchboards.set(world, switchboard);
  return switchboard;
}
