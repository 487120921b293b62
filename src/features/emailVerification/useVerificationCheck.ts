/*
 * Polls the server while switched on, and calls back once when the address turns out to be
 * verified. Flags local to each effect run keep checks from overlapping and silence late answers.
 */
import { useEffect, useEffectEvent } from 'react';
import { subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { loadIsEmailVerified } from './emailVerification.ts';

const EVERY_MS = 5_000;

/**
 * Checks every few seconds whether the email address is verified, and immediately when the member
 * returns to the app.
 */
export function useVerificationCheck(isOn: boolean, onVerified: () => void): void {
  // Calls the latest callback without making it a dependency, so a new function on each render
  // doesn't restart the polling.
  const handleVerified = useEffectEvent(onVerified);
  useEffect(() => {
    if (!isOn) return;
    let isOver = false;
    let isChecking = false;
    let timer: ReturnType<typeof setInterval> | undefined;
    const stop = () => {
      isOver = true;
      clearInterval(timer);
    };
    const check = async () => {
      if (isChecking) return;
      isChecking = true;
      const isVerified = await loadIsEmailVerified();
      isChecking = false;
      // The effect may have been cleaned up during the request, so isOver is tested again after
      // the await.
      if (!isVerified || isOver) return;
      stop();
      handleVerified();
    };
    // Clears the old timer first, so returning to the app never leaves two intervals running.
    const start = () => {
      clearInterval(timer);
      timer = setInterval(check, EVERY_MS);
      void check();
    };
    start();
    const unfollow = subscribeToAppLifecycle((state) => {
      if (state === 'resumed' && !isOver) start();
    });
    return () => {
      unfollow();
      stop();
    };
  }, [isOn]);
}
