import '@fontsource-variable/mona-sans/wdth.css';
import './design/theme/theme.css';
import { createRoot } from 'react-dom/client';
import { App } from './app/App.tsx';

createRoot(document.getElementById('root')!).render(<App />);
