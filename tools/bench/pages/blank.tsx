import '@fontsource-variable/mona-sans/wdth.css';
import '../../../src/design/theme/theme.css';
import { createRoot } from 'react-dom/client';

createRoot(document.getElementById('root')!).render(<input />);
