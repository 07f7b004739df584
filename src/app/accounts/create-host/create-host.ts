import { ChangeDetectionStrategy, Component } from '@angular/core';
import { COMPANY, CompanyPage, companyParts } from '../sign-up/company-page';

@Component({
  selector: 'app-create-host',
  imports: companyParts,
  templateUrl: '../sign-up/company-page.html',
  styleUrl: '../sign-up/form-page.scss',
  providers: [{ provide: COMPANY, useValue: 'host' }],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class CreateHostPage extends CompanyPage {}
