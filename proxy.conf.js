/** The local service behind `npm run dev`. */
export default { '/service': { target: `http://127.0.0.1:${process.env.SERVICE_PORT}`, ws: true } };
