/** What has the focus, also where it stands inside one of Ionic's elements. */
export const focused = () => {
  const { activeElement } = document;
  return (activeElement?.shadowRoot?.activeElement ?? activeElement) as HTMLElement | null;
};
