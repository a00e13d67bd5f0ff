/*
 * Carries the engine's requests, sockets and peer connections over fetch, WebSocket and WebRTC.
 * linkOver gives sockets and data channels the same face, so that the engine sends bytes and hears
 * of opening, messages and closing alike for both. A peer gets its link only once a channel
 * exists, made by the offering side or announced to the answering one.
 */
import {
  guarded,
  type Link,
  type LinkHandlers,
  type Network,
  type PeerDescription,
  type PeerLink,
  type PeerOptions,
} from '@/engine'

const ABNORMAL_CLOSE = 1006

export const browserNetwork: Network = {
  async request({ url, json }) {
    // With keepalive, a post can still finish after the page has been closed.
    const post = { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: json, keepalive: true }
    const response = await fetch(url, json === undefined ? {} : post)
    return { status: response.status, text: await response.text() }
  },

  openSocket(url, handlers) {
    try {
      // A relative address is resolved against the page, and its scheme follows: http becomes ws,
      // and https becomes wss.
      return linkOver(new WebSocket(new URL(url, location.href).href.replace(/^http/, 'ws')), handlers)
    } catch (error) {
      // Told later, so that the caller holds the returned link before it hears of the close.
      setTimeout(() => guarded(() => handlers.onClose(ABNORMAL_CLOSE, String(error))))
      return { send: () => false, close() {} }
    }
  },

  openPeer(options) {
    try {
      return openPeer(options)
    } catch {
      // WebRTC is switched off, or the STUN setting is no address.
      return null
    }
  },
}

function linkOver(channel: WebSocket | RTCDataChannel, handlers: LinkHandlers): Link {
  channel.binaryType = 'arraybuffer'
  channel.onopen = () => guarded(() => handlers.onOpen())
  channel.onmessage = ({ data }: MessageEvent) => {
    // Text messages are dropped; only binary ones reach the handlers.
    if (data instanceof ArrayBuffer) guarded(() => handlers.onMessage(new Uint8Array(data)))
  }
  channel.onclose = (event: Event) => {
    // A data channel closes with a plain event that has neither code nor reason.
    const { code, reason } = event instanceof CloseEvent ? event : { code: ABNORMAL_CLOSE, reason: '' }
    guarded(() => handlers.onClose(code, reason))
  }
  return {
    send(bytes) {
      // A socket's state is a number, a data channel's a word.
      if (channel.readyState !== WebSocket.OPEN && channel.readyState !== 'open') return false
      try {
        channel.send(bytes as Uint8Array<ArrayBuffer>)
        return true
      } catch {
        return false
      }
    },
    close: () => channel.close(),
  }
}

function openPeer(options: PeerOptions): PeerLink {
  const connection = new RTCPeerConnection({ iceServers: options.stunServers.map((urls) => ({ urls })) })
  let link: Link | null = null
  const adopt = (channel: RTCDataChannel) => {
    channel.onerror = ({ error }) => guarded(() => options.onError(error.message, error.errorDetail))
    // The first channel stays the link; a later one only gets its errors reported.
    link ??= linkOver(channel, options)
  }
  const describe = async (type: PeerDescription['type']) => {
    // Without an argument, the browser makes an offer or an answer, whichever the connection's
    // state calls for.
    await connection.setLocalDescription()
    return { type, sdp: connection.localDescription?.sdp ?? '' }
  }
  connection.ondatachannel = ({ channel }) => adopt(channel)
  connection.onicecandidate = ({ candidate: found }) => {
    // A null candidate, which marks the end of the search, is passed on as null.
    const candidate = found && { candidate: found.candidate, sdpMid: found.sdpMid, sdpMLineIndex: found.sdpMLineIndex }
    guarded(() => options.onCandidate(candidate))
  }
  connection.oniceconnectionstatechange = () => guarded(() => options.onIceState(connection.iceConnectionState))
  return {
    send: (bytes) => link?.send(bytes) ?? false,
    close() {
      link?.close()
      connection.close()
    },
    async createOffer(channelName) {
      // The channel must exist before the offer is made, or the offer would not mention it.
      adopt(connection.createDataChannel(channelName))
      return describe('offer')
    },
    async answerOffer(offer) {
      // The offer has to be in place first, since it is what turns the next local description into
      // an answer.
      await connection.setRemoteDescription(offer)
      return describe('answer')
    },
    acceptAnswer: (answer) => connection.setRemoteDescription(answer),
    addCandidate: (candidate) => connection.addIceCandidate(candidate),
  }
}
