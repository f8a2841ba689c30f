import { typefaces } from './typefaces';

// Declared, not loaded: the browser fetches a face when a text first needs it. Here a required file is its address.
const style = document.createElement('style');
style.textContent = Object.entries(typefaces)
  .map(([name, file]) => `@font-face{font-family:"${name}";font-display:swap;src:url("${file}")}`)
  .join('\n');
document.head.append(style);

export const useTypefaces = () => true;
