import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { GuestView } from '@app/profile/tab/guest-view';
import SoonPage from './soon';

/** The own profile as far as it is built: a guest's. */
@Component({
  selector: 'app-profile-tab-soon',
  imports: [GuestView, SoonPage],
  template: `
    @if (['guest', 'none'].includes(datahelper.acct_type())) {
      <app-guest-view />
    } @else {
      <app-soon />
    }
  `,
  styles: `
    app-guest-view,
    app-soon {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ProfileTabSoon {
  protected readonly datahelper = inject(DatahelperProvider);
}
