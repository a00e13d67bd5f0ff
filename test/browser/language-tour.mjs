// Runs inside the page, next to the game.
import { BattleConfig } from '@/data/config/battle-config'
import { Label } from '@/engine'
import { textFaults } from '@/testing/measure-screen'
import { tourMenus, tourRun } from '@/testing/screen-tour'
import { textTableOf } from '@/texts'
import { setText } from '@/ui/kit'
import { SpeakerView } from '@/ui/talk/speaker-view'
import { wordsOf } from '@/ui/talk/speakers'

/** Nothing is drawn, so long frames do. */
const FRAME_SECONDS = 0.1
/**
 * The test that run passes stays false, so the whole span goes by in frames of 0.1 s. waitFor is
 * the probe's stepUntil as it is, with shorter frames of 1/60 s unless the caller names a length.
 */
const clock = { run: (seconds) => probe.stepUntil(() => false, seconds, FRAME_SECONDS), waitFor: probe.stepUntil }

/**
 * Needs a talk screen with a speaker whose TextPart is showing, because each line of each talk is
 * written into that one view and measured there.
 */
function faultsOfAllTalks(screen) {
  const speaker = screen.getComponentsInChildren(SpeakerView).find(({ node }) => node.at('TextPart').activeInHierarchy)
  return BattleConfig.TalkConfig.flatMap(({ TalkStage }) => TalkStage).flatMap((line) => {
    speaker.write(wordsOf(line), Infinity)
    return textFaults(speaker.node)
  })
}

/** Which wares are on offer is chance, so each of these labels is tried with every name that it may show. */
const NAME_LABELS = {
  UIBattleShop: ['Ware/Title', /^(inventory|skill)_name_\d+$/],
  UISkillSelect: ['SkillNameText', /^(module|inventory)_name_\d+$/],
  UIBook: ['UIBookItem/Name', /^(module|inventory)_name_\d+$/],
}

/**
 * Leaves the last name that it tried in the label.
 */
function faultsOfAllNames(screen, path, keys) {
  const label = screen
    .getComponentsInChildren(Label)
    .findLast(({ node }) => `${node.parent.name}/${node.name}`.endsWith(path) && node.activeInHierarchy)
  const table = textTableOf(quorvane.LanguageManager.Instance.getLanguageType())
  return Object.keys(table)
    .filter((key) => keys.test(key))
    .flatMap((key) => {
      setText(label.node, table[key])
      // A cut word is reported with the text that is left of it, and the label is then not
      // measured further. The leading space parts the key from the page name that visit puts in
      // front.
      return label.cutsWord ? ` ${key} is cut: ${label.text}` : textFaults(label.node).map((fault) => ` ${key}${fault}`)
    })
}

window.findTextFaults = async () => {
  const faults = []
  const visit = (page, screen) => {
    const found = page === 'UITalk' ? faultsOfAllTalks(screen) : textFaults(screen)
    // The screen is measured first, with the texts it opened with, because trying the names
    // overwrites a label.
    if (NAME_LABELS[page]) found.push(...faultsOfAllNames(screen, ...NAME_LABELS[page]))
    faults.push(...found.map((fault) => `${page}${fault}`))
  }
  await tourRun(clock, visit, { cpu: true })
  await tourMenus(clock, visit)
  return faults
}
