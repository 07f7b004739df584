import type { Driver } from './settings-drivers';

/** What identifies a person. On a phone it is kept encrypted, by the keychain of iOS or the keystore of Android. */
const identity = new Set([
  'uid', 'masterid', 'acctid', 'nicknm', 'email', 'social_name', 'photoURL', 'photofile', 'uuid', 'token',
]);

/** The part of the phone's secure storage that is used. */
interface Vault {
  keys(): Promise<string[]>;
  getItem(key: string): Promise<string | null>;
  setItem(key: string, text: string): Promise<unknown>;
  removeItem(key: string): Promise<unknown>;
}

const phoneVault = async (): Promise<{ vault: Vault }> => {
  const { SecureStorage } = await import('@aparajita/capacitor-secure-storage');
  // Wrapped, because a promise would take the plugin for another promise.
  return { vault: SecureStorage };
};

/** Settings of which those that identify a person lie in the vault. Where it doesn't work, they last until the app ends. */
export class GuardedDriver implements Driver {
  constructor(private readonly settings: Driver, private readonly openVault = phoneVault) {}

  async open(name: string) {
    const entries = await this.settings.open(name);
    const open = entries.filter(([key]) => !identity.has(key));
    const exposed = entries.filter(([key]) => identity.has(key));
    try {
      // An iPhone's keychain outlives the app: a new installation begins with nobody.
      if (!entries.length) await this.empty();
      // Older versions kept all of it in the open.
      for (const [key, text] of exposed) {
        await this.set(key, text);
        await this.settings.remove(key);
      }
      return [...open, ...(await this.secrets())];
    } catch {
      console.warn('The secure storage does not open');
      return [...open, ...exposed];
    }
  }

  async set(key: string, text: string) {
    if (!identity.has(key)) return this.settings.set(key, text);
    return (await this.openVault()).vault.setItem(key, text);
  }

  async remove(key: string) {
    if (!identity.has(key)) return this.settings.remove(key);
    // Where the vault has failed, an older version's copy may still be there.
    await this.settings.remove(key);
    return (await this.openVault()).vault.removeItem(key);
  }

  private async secrets() {
    const { vault } = await this.openVault();
    const keys = (await vault.keys()).filter((key) => identity.has(key));
    return Promise.all(keys.map(async (key): Promise<[string, string]> => [key, (await vault.getItem(key)) ?? 'null']));
  }

  private async empty() {
    const { vault } = await this.openVault();
    await Promise.all((await vault.keys()).map((key) => vault.removeItem(key)));
  }
}
