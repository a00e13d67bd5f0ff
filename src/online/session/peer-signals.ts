// The messages by which the direct channel is set up and measured.
import { NetworkManager } from '@/managers'
import { oneOf, orNull, parseRecord, text, wholeBetween } from '../messages/checks'
import type { Receivers } from '../messages/kinds'
import { post } from '../messages/post'
import { CustomMsgType as Kind } from '../vocab'

const OFFER = { type: oneOf(['offer']), sdp: text(Infinity) }
const ANSWER = { type: oneOf(['answer']), sdp: text(Infinity) }
const CANDIDATE = { candidate: text(1000), sdpMid: orNull(text(100)), sdpMLineIndex: orNull(wholeBetween(0, 100)) }

/**
 * Looked up for each message, so that loading this module touches no manager instance.
 */
const peer = () => NetworkManager.Instance.session.peer

export const peerReceivers = {
  // The JSON comes from the other player's game. Text that yields no record is dropped before it
  // reaches the channel.
  [Kind.P2P_OFFER]({ offerJsonStr }) {
    const offer = parseRecord(offerJsonStr, OFFER)
    if (offer) peer()._recievePeerOfferCreatePeerAnswer(offer)
  },
  [Kind.P2P_ANSWER]({ answerJsonStr }) {
    const answer = parseRecord(answerJsonStr, ANSWER)
    if (answer) peer()._recievePeerAnswer(answer)
  },
  [Kind.P2P_ICE_CANDIDATE]({ iceCandidateJsonStr }) {
    const candidate = parseRecord(iceCandidateJsonStr, CANDIDATE)
    if (candidate) peer()._receieveIceCandidate(candidate)
  },
  // The asker's timestamp goes back unchanged, so one clock measures the whole trip: asked at 5000
  // and answered at 5120 gives 120 ms, even if the two clocks disagree.
  [Kind.P2P_HEART_ASK]: ({ timestamp }) => post(Kind.P2P_HEART_ANSWER, { timestamp }),
  [Kind.P2P_HEART_ANSWER]: ({ timestamp }) => peer().takeHeartAnswer(timestamp),
} satisfies Partial<Receivers>
