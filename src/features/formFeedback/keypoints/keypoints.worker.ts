/*
 * Makes the overlay tasks callable from outside the worker.
 */
import { handleTasks } from '#host/backgroundWorker.ts';
import { tasks } from './keypointTasks.ts';

handleTasks(tasks);
