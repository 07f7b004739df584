import { spawn, spawnSync } from 'node:child_process';
import fs from 'node:fs';
import net, { type AddressInfo } from 'node:net';
import { createInterface } from 'node:readline';
import { Builder, By, until, type WebDriver } from 'selenium-webdriver';
import { expect, journey } from './journey';

/** Whether the iPhone's engine runs on this machine. */
export const hasWebKit = ['WebKitWebDriver', 'Xvfb'].every((program) => !spawnSync(program, ['--help']).error);

/** A phone that saves power lets no film play by itself. The driver knows where its browser is. */
const strict = () => ({
  binary: /[\w./-]+\/MiniBrowser/.exec(fs.readFileSync('/usr/bin/WebKitWebDriver', 'latin1'))![0],
  args: ['--automation', '--autoplay-policy=deny'],
});

const freePort = () =>
  new Promise<number>((resolve) => {
    const taken = net.createServer().listen(0, () => {
      const { port } = taken.address() as AddressInfo;
      taken.close(() => resolve(port));
    });
  });

/** The app in the iPhone's engine, with `see`, which waits for a text or an element and answers it. */
export const onIphone = journey.extend<{ iphone: WebDriver; see: (what: string) => ReturnType<WebDriver['findElement']> }>({
  iphone: async ({ service }, use) => {
    const screen = spawn('Xvfb', ['-displayfd', '1', '-screen', '0', '430x932x24'], { stdio: ['ignore', 'pipe', 'ignore'] });
    const display = await new Promise((resolve) => createInterface({ input: screen.stdout }).once('line', resolve));
    const port = await freePort();
    const env = { ...process.env, DISPLAY: `:${display}`, WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1' };
    const driver = spawn('WebKitWebDriver', ['-p', String(port)], { env, stdio: 'ignore' });
    try {
      const address = `http://127.0.0.1:${port}`;
      await expect.poll(() => fetch(`${address}/status`).then(({ ok }) => ok, () => false)).toBe(true);
      const wishes = { browserName: 'MiniBrowser', 'webkitgtk:browserOptions': strict() };
      const iphone = await new Builder().usingServer(address).withCapabilities(wishes).build();
      await iphone.manage().window().setRect({ x: 0, y: 0, width: 390, height: 844 });
      await iphone.get(`${service.url}/?phone=ios-17`);
      await use(iphone);
      await iphone.quit();
    } finally {
      driver.kill();
      screen.kill();
    }
  },
  see: ({ iphone }, use) =>
    use((what) => {
      const found = what.startsWith('css:') ? By.css(what.slice(4)) : By.xpath(`//*[text()[contains(., "${what}")]]`);
      return iphone.wait(until.elementIsVisible(iphone.wait(until.elementLocated(found), 30_000)), 30_000);
    }),
});
