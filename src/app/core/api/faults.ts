import { ErrorHandler, Injectable } from '@angular/core';
import { CallFailure } from './calls';

/** Reports what a page leaves unhandled, but not failed commands: the person has seen those. */
@Injectable()
export class Faults extends ErrorHandler {
  override handleError(error: unknown) {
    if (!(error instanceof CallFailure)) super.handleError(error);
  }
}
