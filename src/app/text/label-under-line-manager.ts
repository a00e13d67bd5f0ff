export class LabelUnderLineManager {}
