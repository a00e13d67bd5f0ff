export class PopupManager {}
