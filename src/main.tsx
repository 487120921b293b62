import '@fontsource-variable/mona-sans/wdth.css';
import './design/theme/theme.css';
import { createRoot } from 'react-dom/client';
import { App } from './app/App.tsx';

if (import.meta.env.MODE !== 'production') {
  const { prepareForDevelopers } = await import('./app/startup/developer.ts');
  await prepareForDevelopers();
}
createRoot(document.getElementById('root')!).render(<App />);
