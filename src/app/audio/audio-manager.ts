export class AudioManager {}
