import { spawn, spawnSync } from 'node:child_process';
import fs from 'node:fs';
import net, { type AddressInfo } from 'node:net';
import path from 'node:path';
import { createInterface } from 'node:readline';
import { Builder, By, type WebDriver, WebElementCondition } from 'selenium-webdriver';
import { expect, journey } from './journey';

/** Whether the iPhone's engine runs on this machine. */
export const hasWebKit = ['WebKitWebDriver', 'Xvfb'].every((program) => !spawnSync(program, ['--help']).error);

const safari =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/17.5 Mobile/15E148 Safari/604.1';

/** A phone that saves power lets no film play by itself. The driver knows where its browser is. */
const strict = () => ({
  binary: /[\w./-]+\/MiniBrowser/.exec(fs.readFileSync('/usr/bin/WebKitWebDriver', 'latin1'))![0],
  args: ['--automation', '--autoplay-policy=deny', `--user-agent=${safari}`],
});

/** The browser's own bar would else be wider than a phone. */
const narrowBar = () => {
  const folder = path.resolve('.cache/webkit');
  fs.mkdirSync(`${folder}/gtk-3.0`, { recursive: true });
  fs.writeFileSync(`${folder}/gtk-3.0/gtk.css`, '* { min-width: 0; padding: 0 }');
  return folder;
};

/** The page is as large as an iPhone's, whatever the browser's bar takes. */
const resize = async (iphone: WebDriver) => {
  const window = iphone.manage().window();
  await window.setRect({ x: 0, y: 0, width: 390, height: 844 });
  const bar = await iphone.executeScript<number>(() => outerHeight - innerHeight);
  await window.setRect({ x: 0, y: 0, width: 390, height: 844 + bar });
};

const freePort = () =>
  new Promise<number>((resolve) => {
    const taken = net.createServer().listen(0, () => {
      const { port } = taken.address() as AddressInfo;
      taken.close(() => resolve(port));
    });
  });

/** The app in the iPhone's engine, with `see`, which waits for a text or an element and answers it. */
export const onIphone = journey.extend<{ iphone: WebDriver; see: (what: string) => ReturnType<WebDriver['findElement']> }>({
  iphone: async ({ service }, use, test) => {
    const screen = spawn('Xvfb', ['-displayfd', '1', '-screen', '0', '430x932x24'], { stdio: ['ignore', 'pipe', 'ignore'] });
    const display = await new Promise((resolve) => createInterface({ input: screen.stdout }).once('line', resolve));
    const port = await freePort();
    const env = { ...process.env, DISPLAY: `:${display}`, XDG_CONFIG_HOME: narrowBar(), WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1' };
    const driver = spawn('WebKitWebDriver', ['-p', String(port)], { env, stdio: 'ignore' });
    try {
      const address = `http://127.0.0.1:${port}`;
      await expect.poll(() => fetch(`${address}/status`).then(({ ok }) => ok, () => false)).toBe(true);
      const wishes = { browserName: 'MiniBrowser', 'webkitgtk:browserOptions': strict() };
      const iphone = await new Builder().usingServer(address).withCapabilities(wishes).build();
      await resize(iphone);
      await iphone.get(`${service.url}/?phone=ios-17`);
      await use(iphone);
      if (test.status !== test.expectedStatus) await test.attach('screenshot', { body: Buffer.from(await iphone.takeScreenshot(), 'base64'), contentType: 'image/png' });
      await iphone.quit();
    } finally {
      driver.kill();
      screen.kill();
    }
  },
  see: ({ iphone }, use) =>
    use((what) => {
      const found = what.startsWith('css:') ? By.css(what.slice(4)) : By.xpath(`//*[text()[contains(., "${what}")]]`);
      // Looked for anew each time: a field holds a hidden copy of its words until the message with them stands above it.
      const shown = async () => {
        const [first] = await iphone.findElements(found);
        return (await first?.isDisplayed().catch(() => false)) ? first : null;
      };
      return iphone.wait(new WebElementCondition(`for ${what}`, shown), 30_000);
    }),
});
