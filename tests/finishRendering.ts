import { act } from '@testing-library/react';
import { createRoot } from 'react-dom/client';

const emptyRoot = createRoot(document.createElement('div'));

/**
 * Runs the effects and deferred renders that React has postponed. On a busy computer, a test would
 * otherwise continue before them. `act` finishes the work of all roots when one has an update.
 */
export const finishRendering = () => act(async () => emptyRoot.render(null));
