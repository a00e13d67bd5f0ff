export class LanguageManager {}
