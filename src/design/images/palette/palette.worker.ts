import { answerTasks } from '#host/backgroundWorker.ts';
import { computePalette } from './palette.ts';

answerTasks({ computePalette });
