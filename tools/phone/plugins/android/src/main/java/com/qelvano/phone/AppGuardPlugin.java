package com.qelvano.phone;

import android.webkit.WebResourceRequest;
import android.webkit.WebResourceResponse;
import android.webkit.WebView;
import com.getcapacitor.BridgeWebViewClient;
import com.getcapacitor.Plugin;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.ByteArrayInputStream;
import java.util.Collections;

/** Keeps pages of others from running on the app's own host, where they could read the session. */
@CapacitorPlugin(name = "AppGuard")
public class AppGuardPlugin extends Plugin {

    static WebResourceResponse forbidden() {
        ByteArrayInputStream nothing = new ByteArrayInputStream(new byte[0]);
        return new WebResourceResponse("text/plain", "utf-8", 403, "Forbidden", Collections.emptyMap(), nothing);
    }

    @Override
    public void load() {
        getBridge().setWebViewClient(
            new BridgeWebViewClient(getBridge()) {
                /**
                 * Refuses to open the phone's files as pages; the app only shows and uploads them. A page that another
                 * app has stored on the phone would otherwise run with the rights of this app.
                 */
                @Override
                public WebResourceResponse shouldInterceptRequest(WebView view, WebResourceRequest request) {
                    String path = request.getUrl().getPath();
                    if (path != null && path.startsWith("/_capacitor_") && isDocument(request)) return forbidden();
                    return super.shouldInterceptRequest(view, request);
                }
            }
        );
    }

    private static boolean isDocument(WebResourceRequest request) {
        if (request.isForMainFrame()) return true;
        // In frames, web views send this header only for pages, not for pictures and other files.
        for (String header : request.getRequestHeaders().keySet()) {
            if (header.equalsIgnoreCase("Upgrade-Insecure-Requests")) return true;
        }
        return false;
    }
}
