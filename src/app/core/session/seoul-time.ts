/** A time as the back end writes it, or anything that names an instant. */
export type AnyDate = string | number | Date;
