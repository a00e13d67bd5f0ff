export { EliteChallengeTipController } from './cells/elite-tip'
export { ExchangeItem } from './cells/exchange-item'
export { BattleRewardAccountItem, ConsumptionListItem, RoleListItem, UIStrategyInfoItem } from './cells/icon-cells'
export * from './cells/key-slots'
export { openScreen } from './open-screen'
export { UIPrepareInventoryShowItem } from './prepare/cells'
export { UIPrepareController } from './prepare/prepare-controller'
export { ScrollDirEnum, UIScrollControll } from './scroll/scroll-control'
export { LabelButton } from './text/label-button'
export { UISelectableTip } from './text/selectable-tip'
export * from './title/controllers'
export { UIToolController } from './tool/tool-controller'
export { UITrainController } from './train/train-controller'

/** A name that is registered and stands for nothing. */
export const RichTextFix = {}
