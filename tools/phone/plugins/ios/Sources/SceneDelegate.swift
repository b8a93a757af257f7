import Capacitor
import UIKit

/// Passes links that open the app to the plug-ins. Apps that are built with Xcode 27 don't start without a class of this
/// kind. Capacitor contains one from version 8.5 on.
public class SceneDelegate: UIResponder, UIWindowSceneDelegate {
    /// Set by iOS to the window of `Main.storyboard`.
    public var window: UIWindow?

    public func scene(
        _ scene: UIScene, willConnectTo session: UISceneSession, options: UIScene.ConnectionOptions
    ) {
        // Load the plug-ins now, or they miss the link that has started the app.
        window?.rootViewController?.loadViewIfNeeded()
        self.scene(scene, openURLContexts: options.urlContexts)
    }

    public func scene(_ scene: UIScene, openURLContexts links: Set<UIOpenURLContext>) {
        for link in links {
            _ = ApplicationDelegateProxy.shared.application(UIApplication.shared, open: link.url)
        }
    }
}
