export class FrameManager {}
