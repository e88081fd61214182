import Capacitor
import Foundation

@objc(UdpPlugin)
public class UdpPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "UdpPlugin"
    public let jsName = "Udp"
    public let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "send", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "stop", returnType: CAPPluginReturnPromise)
    ]

    /// Serial, so that a run has freed the port before the next binds it.
    private let queue = DispatchQueue(label: "com.velarin.udp", qos: .userInitiated)
    private var current: Sender?

    @objc func send(_ call: CAPPluginCall) {
        current?.stop()
        guard let plan = try? call.decode(Plan.self) else { return call.reject("not a plan") }
        let sender = Sender(plan)
        current = sender
        queue.async {
            do {
                try sender.run { self.notifyListeners("datagram", data: ["bytes": $0.map { Int($0) }]) }
                call.resolve()
            } catch {
                call.reject(error.localizedDescription)
            }
        }
    }

    @objc func stop(_ call: CAPPluginCall) {
        current?.stop()
        call.resolve()
    }
}
