/*
 * Answers palette requests inside a worker; the key passed to `handleTasks` matches the name that
 * `generatePalette` calls.
 */
import { handleTasks } from '#host/backgroundWorker.ts';
import { computePalette } from './palette.ts';

handleTasks({ computePalette });
