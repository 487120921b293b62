/*
 * Answers, in a worker, the keypoint tasks that loadOverlays.ts calls.
 */
import { answerTasks } from '#host/backgroundWorker.ts';
import { tasks } from './keypointTasks.ts';

answerTasks(tasks);
