import Capacitor
import WebKit

/// Lets only the app itself call plug-ins, never a page in one of its frames.
@objc(AppGuardPlugin)
public class AppGuardPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "AppGuardPlugin"
    public let jsName = "AppGuard"
    public let pluginMethods: [CAPPluginMethod] = []

    override public func load() {
        guard let webView = bridge?.webView, let plugins = webView.uiDelegate as? WKScriptMessageHandler else {
            return CAPLog.print("AppGuard: frames are not kept from the plug-ins")
        }
        let calls = webView.configuration.userContentController
        calls.removeScriptMessageHandler(forName: "bridge")
        calls.add(MainFrameCalls(to: plugins), name: "bridge")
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
