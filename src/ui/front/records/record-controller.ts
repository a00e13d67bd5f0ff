import { Logger } from '@/core/logger'
import { Const } from '@/data/vocab'
import { ListView, type Node, ScrollView } from '@/engine'
import { BattleAnalysisManager, BattleProcessManager, CharaDataManager, DescriptionManager } from '@/managers'
import { ChallengeBadge } from '@/ui/common/challenge-badge'
import { closeCovered } from '@/ui/common/covered-change'
import { selectTab, setText, slideIn, slideOut } from '@/ui/kit'
import { PagedScreen, slidePages } from '@/ui/results/pages/paged-screen'
import { UIBattleStatusSkillPage } from '@/ui/results/pages/skill-page'
import { type PastRun, pastRuns, RESULTS } from './past-runs'
import type { RecordEntry } from './record-item'

/** The top bar takes this long to leave, and as long to come back. */
const BAR_SECONDS = 0.31

/** The pages of a build read the battle's managers, so a past run is put into these for as long as it is looked at. */
function restoreRun({ record, snapshot }: PastRun): void {
  BattleProcessManager.Instance.initGameProcessData(
    snapshot.getInstanceId(),
    snapshot.getPlayerNum(),
    snapshot.isCpuPlayer(),
    false,
    snapshot,
  ).catch((error: unknown) => Logger.caught(error))
  BattleAnalysisManager.Instance.initAnalysisData(snapshot)
  CharaDataManager.Instance.initCharaInfoFromRecord(record, snapshot)
}

/** A run that is continued afterwards would otherwise inherit the three counters. */
function releaseRun(): void {
  const run = BattleProcessManager.Instance
  run.clearBattleData()
  run.clearGameRealStartPlayTime()
  run.clearBattleCount()
  run.clearReviveCount()
}

/** The runs that have ended, and the build of each. */
export class UIRecordController extends PagedScreen {
  /** 0 is all of them; the others follow `RESULTS`. */
  private tab = 0
  private runs: PastRun[] = []
  private isInDetail = false

  private get listPage(): Node {
    return this.area.at('ListPage')
  }

  override onInit(): void {
    const back = this.area.at('UpNode/Back')
    this.onClick(back, () => this.onClickBackBtn())
    this.hotkey('Esc', back)
    this.bindSwitches()
    for (const [index, tab] of this.listPage.at('Tabs').children.entries())
      this.onClick(tab, () => this.onClickTab(index))
    this.runs = pastRuns()
    this.refreshBar()
    this.lockInput()
    this.refreshAll()
    this.unlockInput()
  }

  override onClose(): void {
    if (this.isInDetail) releaseRun()
  }

  onClickDetailBtn(run: PastRun): void {
    restoreRun(run)
    this.isInDetail = true
    this.player = this.pageIndex = 0
    this.swapBar()
    slidePages(this.listPage, this.page)
    this.page.get(UIBattleStatusSkillPage).clearFilter()
    this.showPage()
    slideIn(this.area.at('DownNode'), 'down', BAR_SECONDS)
  }

  onClickBackBtn(): void {
    if (!this.isInDetail) return closeCovered(this)
    this.isInDetail = false
    releaseRun()
    this.swapBar()
    slideOut(this.area.at('DownNode'), 'down')
    slidePages(this.page, this.listPage)
    DescriptionManager.Instance.hideAll()
  }

  private onClickTab(tab: number): void {
    if (tab === this.tab) return
    this.tab = tab
    this.refreshAll()
  }

  private refreshAll(): void {
    const { listPage, tab } = this
    const entries = this.runs
      .filter(({ result }) => tab === 0 || result === RESULTS[tab - 1])
      .map((run): RecordEntry => ({ run, parentView: this }))
    const tabs = listPage.at('Tabs').children
    selectTab(tabs, tabs[tab])
    listPage.get(ScrollView, 'Panel/List').scrollToTop()
    listPage.get(ListView, 'Panel/List').setDataSource(entries)
    listPage.at('Panel/Empty').active = entries.length === 0
    setText(listPage.at('Count/Label'), `${entries.length}/${Const.MAX_RECORD_NUM}`)
  }

  /** The top bar leaves, and comes back with the buttons of the other view. */
  private swapBar(): void {
    const bar = this.area.at('UpNode')
    this.lockInputFor(2 * BAR_SECONDS, true)
    slideOut(bar, 'up')
    this.after(BAR_SECONDS, () => {
      this.refreshBar()
      slideIn(bar, 'up')
    })
  }

  private refreshBar(): void {
    const badge = this.area.at('UpNode/DailyChallenge')
    this.pageSwitch.active = this.isInDetail
    if (this.isInDetail) badge.get(ChallengeBadge).refresh()
    else badge.active = this.playerSwitch.active = false
  }
}
