import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { GuestView } from '@app/profile/tab/guest-view';
import { MemberView } from '@app/profile/tab/member-view';

/** The own profile as far as it is built: who is signed in, and the way in and out. */
@Component({
  selector: 'app-profile-tab-soon',
  imports: [GuestView, MemberView],
  template: `
    @if (['guest', 'none'].includes(datahelper.acct_type())) {
      <app-guest-view />
    } @else {
      <app-member-view />
    }
  `,
  styles: `
    app-guest-view,
    app-member-view {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ProfileTabSoon {
  protected readonly datahelper = inject(DatahelperProvider);
}
