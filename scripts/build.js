import { ngBuild, packages } from './ready.js';

/* npm run build -- -c release   builds the app for its own servers, whatever was built before */
packages();
ngBuild(...process.argv.slice(2));
