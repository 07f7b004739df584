import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { Field, missing } from '@app/common/forms/field';
import { isEmail, isPassword } from '@app/common/forms/rules';
import { TextField } from '@app/common/forms/text-field';
import { SocialLoginProvider } from '@app/core/signin/social-login';
import { UtilHelper } from '@app/core/ui/util-helper';
import { SendButton } from './send-button';

/** The first step of agencies and hosts: an address and a password to sign in with. */
@Component({
  selector: 'app-email-account',
  imports: [SendButton, TextField],
  template: `
    <app-text-field
      label="Email_ID" hint="Biz_Email_Hint" kind="email" autocomplete="username"
      [max]="100" [field]="req_email_form.email" [locked]="code_req()"
    />
    <app-text-field
      label="Pwd" hint="Biz_Pwd_Hint" kind="password" autocomplete="new-password"
      [max]="20" [field]="req_email_form.pwd" [locked]="code_req()"
    />
    <app-text-field
      label="Pwd2" complaint="Not_Match_Pwd" kind="password" autocomplete="new-password"
      [max]="20" [field]="req_email_form.pwd2" [locked]="code_req()" (keydown.enter)="reqEmail()"
    />
    <app-send-button label="New_Email_Acct" [missing]="missing()" [busy]="code_req()" (pressed)="reqEmail()" />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmailAccount {
  private readonly sociallogin = inject(SocialLoginProvider);
  private readonly utilHelper = inject(UtilHelper);

  readonly accttype = input.required<'biz' | 'host'>();
  /** The address that the new account signs in with. */
  readonly created = output<string>();
  /** The address has an account already. */
  readonly known = output();

  private readonly pwd = new Field(isPassword);
  protected readonly req_email_form = {
    email: new Field(isEmail),
    pwd: this.pwd,
    pwd2: new Field((text) => isPassword(text) && text === this.pwd.value()),
  };
  protected readonly missing = computed(() => {
    const { email, pwd, pwd2 } = this.req_email_form;
    return missing({ Email_ID: email, Pwd: pwd, Pwd2: pwd2 });
  });
  protected readonly code_req = signal(false);

  protected async reqEmail() {
    if (this.missing().length || this.code_req()) return;
    const { email, pwd } = this.req_email_form;
    this.code_req.set(true);
    await this.utilHelper.loadingProgress2();
    try {
      const user = await this.sociallogin.doEmailSignUp(email.value(), pwd.value(), this.accttype());
      this.created.emit(user.email ?? '');
    } catch (error) {
      this.explain((error as { code?: string }).code);
    } finally {
      await this.utilHelper.loadingEnd();
    }
  }

  private explain(code?: string) {
    if (code === 'auth/email-already-in-use') return this.known.emit();
    this.code_req.set(false);
    if (code === 'auth/invalid-email') return this.req_email_form.email.refuse('Need_Vaild_Email');
    this.utilHelper.presentToast('Error_Email', 'middle');
  }
}
