import Foundation

/// As src/platform/phone/udp.ts describes it.
struct Plan: Decodable {
    struct Phase: Decodable {
        let lengths: [Int]
        let batch: Int
        let until: Double
    }

    let address: String
    let port: UInt16
    let replyPort: UInt16
    let pause: Double
    let duration: Double
    let phases: [Phase]
}

/// Runs one plan.
final class Sender {
    /// The first datagram makes iOS ask for the local network, and all are refused until the user has answered.
    private let patience = now() + 15_000
    private let plan: Plan
    private let lock = NSLock()
    private var stopped = false

    init(_ plan: Plan) {
        self.plan = plan
    }

    /// From any thread. The batch under way is finished.
    func stop() {
        lock.lock()
        defer { lock.unlock() }
        stopped = true
    }

    /// Blocks until the time is over or the sender is stopped.
    func run(heard: ([UInt8]) -> Void) throws {
        let handle = socket(AF_INET, SOCK_DGRAM, IPPROTO_UDP)
        guard handle >= 0 else { throw lastError() }
        defer { close(handle) }
        try prepare(handle)

        var sent = [Int](repeating: 0, count: plan.phases.count)
        let end = now() + plan.duration
        while goesOn(until: end) {
            let cycle = now()
            for (place, phase) in plan.phases.enumerated() {
                while goesOn(until: min(end, cycle + phase.until)) {
                    for _ in 0..<phase.batch {
                        try transmit(handle, length: phase.lengths[sent[place] % phase.lengths.count])
                        sent[place] += 1
                        Thread.sleep(forTimeInterval: plan.pause / 1000)
                    }
                    var buffer = [UInt8](repeating: 0, count: 1500)
                    let count = recv(handle, &buffer, 1500, MSG_DONTWAIT)
                    if count > 0 { heard(Array(buffer[..<count])) }
                }
            }
        }
    }

    private func goesOn(until time: Double) -> Bool {
        lock.lock()
        defer { lock.unlock() }
        return !stopped && now() < time
    }

    private func prepare(_ handle: Int32) throws {
        var on: Int32 = 1
        for option in [SO_BROADCAST, SO_REUSEADDR, SO_NOSIGPIPE] {
            guard setsockopt(handle, SOL_SOCKET, option, &on, socklen_t(MemoryLayout<Int32>.size)) == 0 else {
                throw lastError()
            }
        }
        let bound = withAddress("0.0.0.0", plan.replyPort) { bind(handle, $0, $1) }
        guard bound == 0 else { throw lastError() }
    }

    private func transmit(_ handle: Int32, length: Int) throws {
        let payload = [UInt8](repeating: UInt8(ascii: "1"), count: length)
        let result = withAddress(plan.address, plan.port) { sendto(handle, payload, length, 0, $0, $1) }
        // A full queue loses one datagram, as the air may.
        if result >= 0 || errno == ENOBUFS { return }
        guard errno == EHOSTUNREACH && now() < patience else { throw lastError() }
    }
}

private func now() -> Double {
    Double(DispatchTime.now().uptimeNanoseconds) / 1_000_000
}

private func lastError() -> Error {
    NSError(domain: NSPOSIXErrorDomain, code: Int(errno))
}

private func withAddress<T>(_ host: String, _ port: UInt16, _ use: (UnsafePointer<sockaddr>, socklen_t) -> T) -> T {
    let size = MemoryLayout<sockaddr_in>.size
    var address = sockaddr_in()
    address.sin_len = UInt8(size)
    address.sin_family = sa_family_t(AF_INET)
    address.sin_port = port.bigEndian
    inet_pton(AF_INET, host, &address.sin_addr)
    return withUnsafePointer(to: address) { pointer in
        pointer.withMemoryRebound(to: sockaddr.self, capacity: 1) { use($0, socklen_t(size)) }
    }
}
