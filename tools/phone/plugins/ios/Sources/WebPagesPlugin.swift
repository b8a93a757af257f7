import Capacitor
import UIKit
import WebKit

/// Shows web pages in views of their own, above the app's view and without access to its plug-ins, storage or host.
/// The id of a page is that of the call of `open`, and this call also reports to the app what happens in the page.
/// If a page wants to use the camera or the position, iOS itself asks and names the page's host.
@objc(WebPagesPlugin)
public class WebPagesPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "WebPagesPlugin"
    public let jsName = "WebPages"
    public let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "closeAll", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "forget", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "signOut", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "open", returnType: CAPPluginReturnCallback),
        CAPPluginMethod(name: "place", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "run", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "goBack", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "close", returnType: CAPPluginReturnPromise)
    ]

    /// Used on the main thread only.
    private var pages: [String: WebPage] = [:]

    /// Closes all pages. The app calls this when it starts, because a reload leaves them open.
    @objc func closeAll(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            self.pages.values.forEach { $0.close() }
            self.pages.removeAll()
            call.resolve()
        }
    }

    /// Deletes what web pages have stored, and the cache that they share with the app.
    @objc func forget(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            let kinds = WKWebsiteDataStore.allWebsiteDataTypes()
            WKWebsiteDataStore.default().removeData(ofTypes: kinds, modifiedSince: .distantPast) {
                call.resolve()
            }
        }
    }

    /// Signs the engineer out of a website: deletes its cookies and what it has in its local storage. Its databases stay,
    /// because they hold unsent forms.
    @objc func signOut(_ call: CAPPluginCall) {
        let host = URL(string: call.getString("url", ""))?.host ?? ""
        DispatchQueue.main.async {
            let store = WKWebsiteDataStore.default()
            let kinds: Set<String> = [WKWebsiteDataTypeCookies, WKWebsiteDataTypeLocalStorage]
            store.fetchDataRecords(ofTypes: kinds) { records in
                // A record is named after the whole domain, such as "example.com" for "web.example.com".
                let ownRecords = records.filter { host == $0.displayName || host.hasSuffix("." + $0.displayName) }
                store.removeData(ofTypes: kinds, for: ownRecords) { call.resolve() }
            }
        }
    }

    @objc func open(_ call: CAPPluginCall) {
        call.keepAlive = true
        DispatchQueue.main.async {
            guard let app = self.bridge?.webView, let url = URL(string: call.getString("url", "")) else {
                call.keepAlive = false
                return call.resolve(["kind": "failed"])
            }
            let page = WebPage(call: call, screen: self.bridge?.viewController)
            self.pages[call.callbackId] = page
            page.view.isHidden = true
            app.addSubview(page.view)
            page.view.load(URLRequest(url: url))
        }
    }

    /// Moves the page to a place in CSS pixels of the app. Without a width the page is hidden.
    @objc func place(_ call: CAPPluginCall) {
        withPage(call) { page in
            let width = call.getDouble("width")
            if let width = width {
                let origin = CGPoint(x: call.getDouble("x", 0), y: call.getDouble("y", 0))
                page.view.frame = CGRect(origin: origin, size: CGSize(width: width, height: call.getDouble("height", 0)))
            }
            page.view.isHidden = width == nil
        }
    }

    @objc func run(_ call: CAPPluginCall) {
        withPage(call) { $0.view.evaluateJavaScript(call.getString("script", ""), completionHandler: nil) }
    }

    @objc func goBack(_ call: CAPPluginCall) {
        withPage(call) { _ = $0.view.goBack() }
    }

    @objc func close(_ call: CAPPluginCall) {
        withPage(call) { page in
            self.pages.removeValue(forKey: call.getString("id", ""))
            self.bridge?.releaseCall(withID: call.getString("id", ""))
            page.close()
        }
    }

    private func withPage(_ call: CAPPluginCall, use: @escaping (WebPage) -> Void) {
        DispatchQueue.main.async {
            if let page = self.pages[call.getString("id", "")] { use(page) }
            call.resolve()
        }
    }
}

private class WebPage: NSObject, WKNavigationDelegate, WKUIDelegate, WKScriptMessageHandler,
    UIGestureRecognizerDelegate {
    /// Name of the message handler by which web pages post to the app.
    private static let host = "appHost"

    /// A link to another app counts as tapped within this many seconds after a tap, as in Android's web views. WebKit
    /// does not distinguish links opened by a script from tapped ones.
    private static let tapCountsFor = 5.0

    let view: WKWebView
    private let call: CAPPluginCall
    private weak var screen: UIViewController?
    private var history: NSKeyValueObservation?
    private var lastTap = Date.distantPast
    /// A page that keeps opening dialogs could keep the engineer from leaving it, so further ones are cancelled.
    private static let mostDialogs = 3
    private var dialogsSinceTap = 0

    init(call: CAPPluginCall, screen: UIViewController?) {
        self.call = call
        self.screen = screen
        let settings = WKWebViewConfiguration()
        settings.allowsInlineMediaPlayback = true
        let script = WKUserScript(
            source: call.getString("script", ""), injectionTime: .atDocumentStart, forMainFrameOnly: true)
        settings.userContentController.addUserScript(script)
        view = WKWebView(frame: .zero, configuration: settings)
        super.init()
        settings.userContentController.add(self, name: WebPage.host)
        view.allowsBackForwardNavigationGestures = true
        view.navigationDelegate = self
        view.uiDelegate = self
        let taps = UITapGestureRecognizer(target: self, action: #selector(recordTap))
        taps.cancelsTouchesInView = false
        taps.delegate = self
        view.addGestureRecognizer(taps)
        history = view.observe(\.canGoBack) { [weak self] view, _ in
            self?.report("history", ["canGoBack": view.canGoBack])
        }
    }

    @objc private func recordTap() {
        lastTap = Date()
        dialogsSinceTap = 0
    }

    /// Lets the page receive the taps too.
    func gestureRecognizer(
        _ recognizer: UIGestureRecognizer, shouldRecognizeSimultaneouslyWith other: UIGestureRecognizer
    ) -> Bool {
        true
    }

    func close() {
        history = nil
        view.configuration.userContentController.removeScriptMessageHandler(forName: WebPage.host)
        view.removeFromSuperview()
        call.keepAlive = false
    }

    private func report(_ kind: String, _ details: [String: Any] = [:]) {
        call.resolve(details.merging(["kind": kind]) { $1 })
    }

    func userContentController(_ controller: WKUserContentController, didReceive message: WKScriptMessage) {
        // Ignore messages from frames, which can contain pages of others.
        guard message.frameInfo.isMainFrame, let text = message.body as? String else { return }
        let sender = message.frameInfo.securityOrigin
        let port = sender.port == 0 ? "" : ":\(sender.port)"
        report("message", ["origin": "\(sender.`protocol`)://\(sender.host)\(port)", "text": text])
    }

    func webView(
        _ webView: WKWebView, decidePolicyFor action: WKNavigationAction,
        decisionHandler: @escaping (WKNavigationActionPolicy) -> Void
    ) {
        let url = action.request.url
        let isPage = ["http", "https", "about", "blob", "data"].contains(url?.scheme?.lowercased() ?? "")
        if !isPage {
            let isTapped = Date().timeIntervalSince(lastTap) < WebPage.tapCountsFor
            report("link", ["url": url?.absoluteString ?? "", "isTapped": isTapped])
        }
        decisionHandler(isPage ? .allow : .cancel)
    }

    func webView(_ webView: WKWebView, didFinish navigation: WKNavigation!) {
        report("loaded")
    }

    /// Shows an error text, because the view would stay blank. If the first page fails, the app replaces it by its own.
    func webView(_ webView: WKWebView, didFailProvisionalNavigation navigation: WKNavigation!, withError error: Error) {
        let failure = error as NSError
        guard failure.domain == NSURLErrorDomain, failure.code != NSURLErrorCancelled else { return }
        report("failed")
        let text = "<meta name='viewport' content='width=device-width'><p align='center'>页面打开失败，请检查网络后重试</p>"
        webView.loadHTMLString(text, baseURL: failure.userInfo[NSURLErrorFailingURLErrorKey] as? URL)
    }

    /// Opens links that ask for a new window in the same view.
    func webView(
        _ webView: WKWebView, createWebViewWith configuration: WKWebViewConfiguration,
        for action: WKNavigationAction, windowFeatures: WKWindowFeatures
    ) -> WKWebView? {
        webView.load(action.request)
        return nil
    }

    func webView(
        _ webView: WKWebView, runJavaScriptAlertPanelWithMessage message: String,
        initiatedByFrame frame: WKFrameInfo, completionHandler: @escaping () -> Void
    ) {
        ask(message, choices: ["确定"]) { _ in completionHandler() }
    }

    func webView(
        _ webView: WKWebView, runJavaScriptConfirmPanelWithMessage message: String,
        initiatedByFrame frame: WKFrameInfo, completionHandler: @escaping (Bool) -> Void
    ) {
        ask(message, choices: ["取消", "确定"]) { completionHandler($0 == "确定") }
    }

    private func ask(_ message: String, choices: [String], answer: @escaping (String) -> Void) {
        // Cancel dialogs of hidden pages, because they would seem to come from the visible one.
        guard !view.isHidden, let screen = screen, screen.presentedViewController == nil,
            dialogsSinceTap < WebPage.mostDialogs
        else { return answer("") }
        dialogsSinceTap += 1
        let alert = UIAlertController(title: nil, message: message, preferredStyle: .alert)
        for choice in choices {
            alert.addAction(UIAlertAction(title: choice, style: .default) { _ in answer(choice) })
        }
        screen.present(alert, animated: true)
    }
}
