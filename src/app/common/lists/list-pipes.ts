import { Pipe, type PipeTransform } from '@angular/core';

/** The rows that a test accepts. The test may read what changes, so the rows are tested at every drawing. */
@Pipe({ name: 'filter', pure: false })
export class FilterPipe implements PipeTransform {
  transform<T>(rows: T[], accepts?: (row: T) => boolean): T[];
  transform<T>(rows: T[] | undefined, accepts?: (row: T) => boolean): T[] | undefined;
  transform<T>(rows: T[] | undefined, accepts?: (row: T) => boolean) {
    return rows && accepts ? rows.filter(accepts) : rows;
  }
}

/** Orders the list itself by one field, again when the page hands over another list: 1 ascending, -1 descending. */
@Pipe({ name: 'sort' })
export class SortPipe implements PipeTransform {
  transform<T>(rows: T[], field: keyof T, direction: 1 | -1): T[] {
    return rows.sort((a, b) => (a[field] < b[field] ? -direction : a[field] > b[field] ? direction : 0));
  }
}
