package com.qelvano.phone;

import android.webkit.WebResourceRequest;
import android.webkit.WebResourceResponse;
import android.webkit.WebView;
import com.getcapacitor.BridgeWebViewClient;
import com.getcapacitor.Plugin;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.ByteArrayInputStream;
import java.util.Collections;

/** Keeps strangers' pages away from the app's own host, where the session lies. */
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
                /** The phone's files are there to be shown and sent. Opened as a page, one that another app laid there would run as this app. */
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
        // Only what opens as a page in a frame is asked for with this header.
        for (String header : request.getRequestHeaders().keySet()) {
            if (header.equalsIgnoreCase("Upgrade-Insecure-Requests")) return true;
        }
        return false;
    }
}
