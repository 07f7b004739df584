import { ChangeDetectionStrategy, Component } from '@angular/core';
import { COMPANY, CompanyPage, companyParts } from '../sign-up/company-page';

@Component({
  selector: 'app-create-biz',
  imports: companyParts,
  templateUrl: '../sign-up/company-page.html',
  styleUrl: '../sign-up/form-page.scss',
  providers: [{ provide: COMPANY, useValue: 'biz' }],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class CreateBizPage extends CompanyPage {}
