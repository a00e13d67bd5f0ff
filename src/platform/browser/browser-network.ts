import { guarded, type Link, type LinkHandlers, type Network, type PeerLink, type PeerOptions } from '@/engine'

const ABNORMAL_CLOSE = 1006

export const browserNetwork: Network = {
  async request({ url, json }) {
    const post = { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: json, keepalive: true }
    const response = await fetch(url, json === undefined ? {} : post)
    return { status: response.status, text: await response.text() }
  },

  openSocket(url, handlers) {
    try {
      return linkOver(new WebSocket(url), handlers)
    } catch {
      setTimeout(() => guarded(() => handlers.onClose(ABNORMAL_CLOSE)))
      return { send() {}, close() {} }
    }
  },

  openPeer: (options) => (typeof RTCPeerConnection === 'undefined' ? null : openPeer(options)),
}

function linkOver(channel: WebSocket | RTCDataChannel, handlers: LinkHandlers): Link {
  channel.binaryType = 'arraybuffer'
  channel.onopen = () => guarded(() => handlers.onOpen())
  channel.onmessage = ({ data }: MessageEvent) => {
    if (data instanceof ArrayBuffer) guarded(() => handlers.onMessage(new Uint8Array(data)))
  }
  channel.onclose = (event: Event) =>
    guarded(() => handlers.onClose(event instanceof CloseEvent ? event.code : ABNORMAL_CLOSE))
  return {
    send(bytes) {
      if (channel.readyState === WebSocket.OPEN || channel.readyState === 'open')
        channel.send(bytes as Uint8Array<ArrayBuffer>)
    },
    close: () => channel.close(),
  }
}

interface Signal {
  description?: RTCSessionDescriptionInit
  candidate?: RTCIceCandidateInit
}

function openPeer(options: PeerOptions): PeerLink {
  const connection = new RTCPeerConnection({ iceServers: options.stunServers.map((urls) => ({ urls })) })
  const link = linkOver(connection.createDataChannel('game', { negotiated: true, id: 0 }), options)
  const signal = (content: Signal) => guarded(() => options.onSignal(JSON.stringify(content)))
  const describe = async () => {
    await connection.setLocalDescription()
    if (connection.localDescription) signal({ description: connection.localDescription })
  }
  const accept = async (text: string) => {
    const { description, candidate } = JSON.parse(text) as Signal
    if (candidate) await connection.addIceCandidate(candidate)
    if (description) await connection.setRemoteDescription(description)
    if (description?.type === 'offer') await describe()
  }
  const close = () => {
    link.close()
    connection.close()
  }
  connection.onicecandidate = ({ candidate }) => candidate && signal({ candidate })
  connection.onconnectionstatechange = () => connection.connectionState === 'failed' && close()
  if (options.offers) describe().catch(close)
  return { send: link.send, close, acceptSignal: (text) => void accept(text).catch(close) }
}
