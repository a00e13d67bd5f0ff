export class AdManager {}
