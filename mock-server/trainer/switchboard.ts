import { randomUUID } from 'node:crypto';
import { SignalingMessage } from '#models/devices/trainerLink.ts';
import type { MockDatabase } from '../data/database.ts';

/** A phone or trainer that can receive signaling messages. */
interface Device {
  readonly userId: string;
  readonly take: (message: SignalingMessage) => void;
}

/** Forwards signaling messages between the phones and trainers of the same member. */
function createSwitchboard() {
  /** Functions that write to a phone, by connection id. */
  const sockets = new Map<string, (frame: string) => void>();
  const phones = new Map<string, Device>();
  const trainers = new Map<string, Device>();

  return {
    /** Registers the socket of a phone. Returns the function that removes it. */
    plugIn(write: (frame: string) => void): () => void {
      const id = randomUUID();
      sockets.set(id, write);
      write(JSON.stringify({ r: `/connection/${id}/`, hb: false }));
      return () => sockets.delete(id);
    },
    /** Registers a phone that waits for trainers, and notifies the member's trainers. */
    await(userId: string, peerId: string, connectionId: string): void {
      const route = `/signaler/users/${userId}/lumero-peers/${peerId}/send`;
      phones.set(peerId, {
        userId,
        take(message) {
          const write = sockets.get(connectionId);
          write?.(JSON.stringify({ r: route, hb: true }));
          const nothing = { sdp: null, candidate: null }; // the real server sends missing fields as null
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
    /**
     * Registers a trainer, and notifies it of phones that are already waiting. Returns the function
     * that removes it.
     */
    addTrainer(peerId: string, trainer: Device): () => void {
      trainers.set(peerId, trainer);
      for (const [senderId, { userId }] of phones)
        if (userId === trainer.userId)
          trainer.take(SignalingMessage.make({ type: 'connect', senderId, targetId: peerId }));
      return () => trainers.delete(peerId);
    },
  };
}

const switchboards = new WeakMap<MockDatabase, ReturnType<typeof createSwitchboard>>();

export function switchboardOf(db: MockDatabase) {
  const switchboard = switchboards.get(db) ?? createSwitchboard();
  switchboards.set(db, switchboard);
  return switchboard;
}
