export class UIManager {}
