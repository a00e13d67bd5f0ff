export class DirtyWordFilter {}
