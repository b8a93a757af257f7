package com.qelvano.phone;

import android.app.Fragment;
import android.app.FragmentManager;
import android.content.Intent;
import android.webkit.WebResourceError;
import android.webkit.WebResourceRequest;
import android.webkit.WebResourceResponse;
import android.webkit.WebSettings;
import android.webkit.WebView;
import com.getcapacitor.BridgeWebViewClient;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.ByteArrayInputStream;
import java.util.Collections;
import java.util.HashMap;
import java.util.Map;

/**
 * Keeps pages of others from running on the app's own host, where they could read the session, limits the size of
 * texts, forgets old links, and tells the app why its requests fail.
 */
@CapacitorPlugin(name = "AppGuard")
public class AppGuardPlugin extends Plugin {

    /** Header by which the app gives each of its requests an id. */
    private static final String REQUEST_ID = "X-Client-Request-ID";

    private static final int MOST_ERRORS = 100;

    /** The largest text in per cent of the normal one, whatever the phone's setting: the app's pages don't fit larger text. */
    private static final int LARGEST_TEXT = 140;

    /** The web view's error for each failed request, by the request's id. Used on the main thread only. */
    private final Map<String, String> errors = new HashMap<>();

    static WebResourceResponse forbidden() {
        ByteArrayInputStream nothing = new ByteArrayInputStream(new byte[0]);
        return new WebResourceResponse("text/plain", "utf-8", 403, "Forbidden", Collections.emptyMap(), nothing);
    }

    /**
     * Tag of an empty fragment, which Android keeps when it closes the app to free memory. If the fragment exists at the
     * start, Android is only restoring the app.
     */
    private static final String WAS_OPEN = "wasOpen";

    @Override
    public void load() {
        forgetOldLink();
        WebSettings settings = getBridge().getWebView().getSettings();
        settings.setTextZoom(Math.min(settings.getTextZoom(), LARGEST_TEXT));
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

                @Override
                public void onReceivedError(WebView view, WebResourceRequest request, WebResourceError error) {
                    super.onReceivedError(view, request, error);
                    String id = header(request, REQUEST_ID);
                    if (id == null) return;
                    // The app doesn't ask about requests that it has cancelled, so their errors would pile up.
                    if (errors.size() >= MOST_ERRORS) errors.clear();
                    errors.put(id, String.valueOf(error.getDescription()));
                }
            }
        );
    }

    /**
     * Removes the link that once started the app if Android now only restores it, such as after the camera was in front.
     * Otherwise the app would open the old link again, in place of the engineer's page.
     */
    @SuppressWarnings("deprecation")
    private void forgetOldLink() {
        Intent start = getActivity().getIntent();
        FragmentManager fragments = getActivity().getFragmentManager();
        boolean isRestored = fragments.findFragmentByTag(WAS_OPEN) != null;
        if (!isRestored) fragments.beginTransaction().add(new Fragment(), WAS_OPEN).commit();
        boolean isFromRecentApps = (start.getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0;
        if (isRestored || isFromRecentApps) start.setData(null);
    }

    /** Returns why a request got no answer, such as "net::ERR_NAME_NOT_RESOLVED"; empty if that is not known. */
    @PluginMethod
    public void whyFailed(PluginCall call) {
        // The web view reports errors on the main thread, so there this one has already arrived.
        getBridge().executeOnMainThread(() -> {
            String error = errors.remove(call.getString("id", ""));
            call.resolve(new JSObject().put("error", error == null ? "" : error));
        });
    }

    private static boolean isDocument(WebResourceRequest request) {
        // In frames, web views send this header only for pages, not for pictures and other files.
        return request.isForMainFrame() || header(request, "Upgrade-Insecure-Requests") != null;
    }

    /** Returns a header of the request, whatever its case; null if there is none. */
    private static String header(WebResourceRequest request, String name) {
        for (Map.Entry<String, String> header : request.getRequestHeaders().entrySet()) {
            if (header.getKey().equalsIgnoreCase(name)) return header.getValue();
        }
        return null;
    }
}
