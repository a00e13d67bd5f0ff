/*
 * Looks for a scene in which an effect makes a visible difference. For each distinct company it
 * plays a scene without the effect, keeps that recording for later claims, and compares it with a
 * play that has both. The first difference ends the search.
 */
import type { Claim } from './claims'
import { joined, type Kit } from './kit'
import { FIRST_RUN_SCENES, SCENES } from './scenes'
import { differs, type Recording, record, type Scene } from './stage'

const recordings = new Map<string, Recording>()

export const keyOf = ({ lines = [], skills = [], role, weapon }: Kit) => JSON.stringify([lines, skills, role, weapon])

async function without(scene: Scene, company: Kit): Promise<Recording> {
  const key = scene.name + keyOf(company)
  const recording = recordings.get(key) ?? (await record(scene, company))
  recordings.set(key, recording)
  return recording
}

async function shows(scene: Scene, effect: Kit, company: Kit): Promise<boolean> {
  if (effect.dailyRule && scene.players > 1) return false
  const recording = await without(scene, company)
  // If the play without the effect did not read any of its properties, a second play is spared. An
  // effect without lines has nothing to look up and is played.
  const isAskedFor = effect.lines?.some(([property]) => recording.read.has(property)) ?? true
  return (isAskedFor || !!scene.buysAbility) && differs(scene, joined(company, effect), recording)
}

/** Returns the name of the first scene that the effect changes; nothing if it is silent in all. */
export async function prove({ effect, companies, isFirstCard }: Claim): Promise<string | undefined> {
  const distinct = new Map(companies.map((company) => [keyOf(company), company]))
  for (const company of distinct.values())
    for (const scene of isFirstCard ? FIRST_RUN_SCENES : SCENES)
      if (await shows(scene, effect, company)) return scene.name
  return undefined
}
