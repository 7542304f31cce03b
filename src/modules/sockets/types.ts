/** What the company's socket tells, whatever form it came in. */
export interface CompanyEvent {
  eventname?: string;
  /** The talk that a message belongs to. */
  idtalk?: number | string;
  data?: { onlineUsers?: (number | string)[]; userId?: number | string };
}
