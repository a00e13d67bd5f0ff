export class ReportManager {}
