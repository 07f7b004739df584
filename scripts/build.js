import { ngBuild, packages } from './ready.js';

/* npm run build -- -c release   builds the app for its own servers, into the folder that phones take it from */
await packages();
await ngBuild(...process.argv.slice(2));
