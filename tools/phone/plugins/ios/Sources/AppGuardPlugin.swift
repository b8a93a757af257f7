import Capacitor
import WebKit

/// Lets only the app itself call plug-ins, never a page in one of its frames, and keeps its data out of backups.
@objc(AppGuardPlugin)
public class AppGuardPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "AppGuardPlugin"
    public let jsName = "AppGuard"
    public let pluginMethods: [CAPPluginMethod] = []

    override public func load() {
        excludeFromBackups()
        guard let webView = bridge?.webView, let plugins = webView.uiDelegate as? WKScriptMessageHandler else {
            return CAPLog.print("AppGuard: frames are not kept from the plug-ins")
        }
        let calls = webView.configuration.userContentController
        calls.removeScriptMessageHandler(forName: "bridge")
        calls.add(MainFrameCalls(to: plugins), name: "bridge")
    }

    /// The web view stores the session in these folders. A backup, or a copy for a new phone, would carry it to whoever
    /// can read it. WebKit creates them later, and a folder that exists keeps its mark.
    private func excludeFromBackups() {
        let library = FileManager.default.urls(for: .libraryDirectory, in: .userDomainMask)[0]
        for name in ["WebKit", "Cookies", "NoCloud"] {
            var folder = library.appendingPathComponent(name, isDirectory: true)
            var marks = URLResourceValues()
            marks.isExcludedFromBackup = true
            do {
                try FileManager.default.createDirectory(at: folder, withIntermediateDirectories: true)
                try folder.setResourceValues(marks)
            } catch {
                CAPLog.print("AppGuard: backups contain \(name): \(error)")
            }
        }
    }
}

private class MainFrameCalls: NSObject, WKScriptMessageHandler {
    private weak var plugins: WKScriptMessageHandler?

    init(to plugins: WKScriptMessageHandler) {
        self.plugins = plugins
    }

    func userContentController(_ controller: WKUserContentController, didReceive message: WKScriptMessage) {
        guard message.frameInfo.isMainFrame else { return }
        plugins?.userContentController(controller, didReceive: message)
    }
}
