import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonThumbnail } from '@ionic/angular/ion-thumbnail';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';

type Story = { name: string; photo: string; text: string };

const latest = { cmd: 3172, data: { genre: '-1', acctid: 0, page: 0, country: 'GLOBAL' } };

/** The latest stories, asked for with one command. */
@Component({
  selector: 'app-list',
  imports: [IonContent, IonHeader, IonItem, IonLabel, IonList, IonThumbnail, IonTitle, IonToolbar],
  template: `
    <ion-header><ion-toolbar><ion-title>Stories</ion-title></ion-toolbar></ion-header>
    <ion-content>
      <ion-list>
        @for (story of stories(); track $index) {
          <ion-item button>
            <ion-thumbnail slot="start"><img alt="" loading="lazy" [src]="story.photo" /></ion-thumbnail>
            <ion-label>
              <h2>{{ story.name }}</h2>
              <p>{{ story.text }}</p>
            </ion-label>
          </ion-item>
        }
      </ion-list>
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class List {
  protected readonly stories = signal<Story[]>([]);

  constructor() {
    void this.load();
  }

  private async load() {
    const headers = { 'content-type': 'application/json' };
    const answer = await fetch('/service/api', { method: 'POST', headers, body: JSON.stringify(latest) });
    const { data } = await answer.json();
    const stories: Story[] = data.lists.map(([, , name, photo, , text]: string[]) => ({
      name, text, photo: `/service/media/post/s/${photo.split(',')[0]}`,
    }));
    // Long enough to be scrolled.
    this.stories.set(Array.from({ length: 12 }, () => stories).flat());
  }
}
