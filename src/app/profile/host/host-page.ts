import { type AfterViewInit, ChangeDetectionStrategy, Component, viewChild } from '@angular/core';
import { Page } from '@app/common/page/page';
import { PageBar } from '@app/common/ui/page-bar';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Host } from './host';

/** A host's profile as people see it who come from one of its items. */
@Component({
  selector: 'app-profile-host',
  imports: [Host, IonContent, IonHeader, PageBar, TranslatePipe],
  template: `
    <ion-header>
      <app-page-bar [title]="'Host_Profile' | translate" (back)="close()" (titleTap)="scrollToTop()" />
    </ion-header>
    <ion-content [scrollY]="scrolls()"><app-host from="profile/host" [host]="record.data" [ready]="ready" /></ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class HostPage extends Page<'profile/host'> implements AfterViewInit {
  private readonly host = viewChild.required(Host);
  protected readonly ready = () => this.ui_didenter;

  ngAfterViewInit() {
    void this.host().load();
  }
}
