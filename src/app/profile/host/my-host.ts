import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ProfileHead } from '@app/common/profiles/profile-head';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { OwnProfile } from '../tab/own-profile';

/** A host's own profile. */
@Component({
  selector: 'app-my-host',
  imports: [ProfileHead],
  template: `<app-profile-head [name]="datahelper.getMyName()" [pictures]="{ image: [datahelper.getMyMainAvatar()] }" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyHost implements OwnProfile {
  protected readonly datahelper = inject(DatahelperProvider);

  async load() {
    return undefined;
  }
}
