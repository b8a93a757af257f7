import Capacitor
import WebKit

/// Stops pages in frames from calling plug-ins, and excludes the app's data from backups.
@objc(AppGuardPlugin)
public class AppGuardPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "AppGuardPlugin"
    public let jsName = "AppGuard"
    public let pluginMethods: [CAPPluginMethod] = []

    override public func load() {
        excludeFromBackups()
        guard let webView = bridge?.webView, let plugins = webView.uiDelegate as? WKScriptMessageHandler else {
            return CAPLog.print("AppGuard: pages in frames can call plug-ins. Adapt this plug-in to the web view.")
        }
        let calls = webView.configuration.userContentController
        calls.removeScriptMessageHandler(forName: "bridge")
        calls.add(MainFrameCalls(to: plugins), name: "bridge")
    }

    /// Excludes the folders in which the web view stores the session from backups and copies to a new phone. Creates
    /// them before WebKit does, which keeps the setting of existing folders.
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

/// Passes on calls of plug-ins from the app's own page only.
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
