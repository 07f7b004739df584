import { once } from 'node:events';
import net, { type AddressInfo, type Socket } from 'node:net';

/** The way to a service that is so many milliseconds away, there and back: everything takes it, live connections too. */
export const farFrom = async (url: string, away: number) => {
  const { port } = new URL(url);
  const open = new Set<Socket>();
  const carry = (from: Socket, to: Socket) => {
    const later = (work: () => void) => setTimeout(() => to.destroyed || work(), away / 2);
    open.add(from);
    from.on('data', (bytes) => later(() => to.write(bytes)));
    from.on('end', () => later(() => to.end()));
    from.on('error', () => to.destroy());
    from.on('close', () => open.delete(from));
  };
  const way = net.createServer((phone) => {
    const service = net.connect(Number(port), 'localhost');
    [phone, service].forEach((end) => end.setNoDelay());
    carry(phone, service);
    carry(service, phone);
  });
  await once(way.listen(0, '127.0.0.1'), 'listening');
  const close = () => {
    way.close();
    open.forEach((end) => end.destroy());
  };
  return { url: `http://localhost:${(way.address() as AddressInfo).port}`, close };
};
