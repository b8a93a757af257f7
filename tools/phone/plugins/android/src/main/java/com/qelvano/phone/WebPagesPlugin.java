package com.qelvano.phone;

import android.annotation.SuppressLint;
import android.graphics.Bitmap;
import android.net.Uri;
import android.view.View;
import android.view.ViewGroup;
import android.webkit.CookieManager;
import android.webkit.GeolocationPermissions;
import android.webkit.JsPromptResult;
import android.webkit.JsResult;
import android.webkit.PermissionRequest;
import android.webkit.WebResourceError;
import android.webkit.WebResourceRequest;
import android.webkit.WebResourceResponse;
import android.webkit.WebSettings;
import android.webkit.WebStorage;
import android.webkit.WebView;
import android.webkit.WebViewClient;
import androidx.webkit.WebViewCompat;
import androidx.webkit.WebViewFeature;
import com.getcapacitor.BridgeWebChromeClient;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.util.Arrays;
import java.util.Collections;
import java.util.HashMap;
import java.util.List;
import java.util.Map;

/**
 * Shows web pages in views of their own, above the app's view and without a way to its plug-ins, storage or host.
 * A page goes by the id of the call that opened it, and that call tells the app what happens in the page.
 */
@CapacitorPlugin(name = "WebPages")
public class WebPagesPlugin extends Plugin {

    /** Under this name a page finds the way to post to the app. */
    private static final String HOST = "appHost";

    /** What a page may show in its view; all other addresses are the app's to open. */
    private static final List<String> PAGE_SCHEMES = Arrays.asList("https", "http", "about", "blob", "data");

    private interface Answer {
        void give(boolean isAllowed);
    }

    private static class Page {

        final PluginCall call;
        final WebView view;

        Page(PluginCall call, WebView view) {
            this.call = call;
            this.view = view;
        }

        void tell(String kind, JSObject news) {
            call.resolve(news.put("kind", kind));
        }
    }

    // All that follows is touched on the main thread only.
    private final Map<String, Page> pages = new HashMap<>();
    private final Map<Integer, Answer> questions = new HashMap<>();
    private int lastQuestion = 0;
    private PageDialogs dialogs;

    @Override
    public void load() {
        // Its file picker has to be announced before the app's window stands.
        dialogs = new PageDialogs();
    }

    /** Left over when the app itself loads anew. */
    @PluginMethod
    public void closeAll(PluginCall call) {
        getBridge().executeOnMainThread(() -> {
            removeAll();
            call.resolve();
        });
    }

    @PluginMethod
    public void forget(PluginCall call) {
        getBridge().executeOnMainThread(() -> {
            WebStorage.getInstance().deleteAllData();
            CookieManager.getInstance().removeAllCookies(null);
            getBridge().getWebView().clearCache(true);
            call.resolve();
        });
    }

    /** The app's window closes, which alone would leave the pages running. */
    @Override
    protected void handleOnDestroy() {
        removeAll();
    }

    @PluginMethod(returnType = PluginMethod.RETURN_CALLBACK)
    public void open(PluginCall call) {
        call.setKeepAlive(true);
        getBridge().executeOnMainThread(() -> {
            WebView view = makeView();
            Page page = new Page(call, view);
            pages.put(call.getCallbackId(), page);
            listen(page, call.getString("script", ""));
            view.setVisibility(View.INVISIBLE);
            ((ViewGroup) getBridge().getWebView().getParent()).addView(view, new ViewGroup.LayoutParams(1, 1));
            view.loadUrl(call.getString("url", "about:blank"));
        });
    }

    @SuppressLint("SetJavaScriptEnabled")
    private WebView makeView() {
        WebView view = new WebView(getActivity());
        WebSettings settings = view.getSettings();
        settings.setJavaScriptEnabled(true);
        settings.setDomStorageEnabled(true);
        settings.setUseWideViewPort(true);
        settings.setLoadWithOverviewMode(true);
        settings.setAllowFileAccess(false);
        settings.setAllowContentAccess(false);
        return view;
    }

    @SuppressLint("RequiresFeature")
    private void listen(Page page, String script) {
        if (WebViewFeature.isFeatureSupported(WebViewFeature.WEB_MESSAGE_LISTENER)) {
            WebViewCompat.addWebMessageListener(
                page.view,
                HOST,
                Collections.singleton("*"),
                (view, message, origin, isMainFrame, reply) -> {
                    // A frame in the page may hold anybody's page.
                    if (!isMainFrame) return;
                    page.tell("message", new JSObject().put("origin", origin.toString()).put("text", message.getData()));
                }
            );
        }
        boolean runsFirst = WebViewFeature.isFeatureSupported(WebViewFeature.DOCUMENT_START_SCRIPT);
        if (runsFirst) WebViewCompat.addDocumentStartJavaScript(page.view, script, Collections.singleton("*"));
        page.view.setWebViewClient(new PageClient(page, runsFirst ? null : script));
        page.view.setWebChromeClient(dialogs);
    }

    /** In the app's px; without a width the page hides. */
    @PluginMethod
    public void place(PluginCall call) {
        withPage(call, (page) -> {
            Double width = call.getDouble("width");
            if (width != null) {
                float density = getActivity().getResources().getDisplayMetrics().density;
                View app = getBridge().getWebView();
                ViewGroup.LayoutParams size = page.view.getLayoutParams();
                size.width = (int) Math.round(width * density);
                size.height = (int) Math.round(call.getDouble("height", 0.0) * density);
                page.view.setLayoutParams(size);
                page.view.setX(app.getX() + Math.round(call.getDouble("x", 0.0) * density));
                page.view.setY(app.getY() + Math.round(call.getDouble("y", 0.0) * density));
            }
            page.view.setVisibility(width == null ? View.INVISIBLE : View.VISIBLE);
        });
    }

    @PluginMethod
    public void run(PluginCall call) {
        withPage(call, (page) -> page.view.evaluateJavascript(call.getString("script", ""), null));
    }

    @PluginMethod
    public void goBack(PluginCall call) {
        withPage(call, (page) -> page.view.goBack());
    }

    @PluginMethod
    public void close(PluginCall call) {
        withPage(call, (page) -> {
            pages.remove(page.call.getCallbackId());
            remove(page);
        });
    }

    /** Whether a page may use what it asked for. */
    @PluginMethod
    public void answer(PluginCall call) {
        getBridge().executeOnMainThread(() -> {
            Answer answer = questions.remove(call.getInt("question", 0));
            if (answer != null) answer.give(call.getBoolean("isAllowed", false));
            call.resolve();
        });
    }

    private interface Use {
        void of(Page page);
    }

    private void withPage(PluginCall call, Use use) {
        getBridge().executeOnMainThread(() -> {
            Page page = pages.get(call.getString("id", ""));
            if (page != null) use.of(page);
            call.resolve();
        });
    }

    private void removeAll() {
        for (Page page : pages.values()) remove(page);
        pages.clear();
    }

    private void remove(Page page) {
        ((ViewGroup) page.view.getParent()).removeView(page.view);
        page.view.destroy();
        page.call.release(getBridge());
    }

    /** The app decides, which knows the origin and can ask the engineer. Only a page in sight gets an answer. */
    private void ask(String right, String origin, Answer answer) {
        for (Page page : pages.values()) {
            if (page.view.getVisibility() != View.VISIBLE) continue;
            lastQuestion += 1;
            questions.put(lastQuestion, answer);
            page.tell("question", new JSObject().put("question", lastQuestion).put("right", right).put("origin", origin));
            return;
        }
        answer.give(false);
    }

    private class PageClient extends WebViewClient {

        private final Page page;
        /** For phones that cannot run it before the page's own scripts. */
        private final String script;

        PageClient(Page page, String script) {
            this.page = page;
            this.script = script;
        }

        @Override
        public boolean shouldOverrideUrlLoading(WebView view, WebResourceRequest request) {
            Uri url = request.getUrl();
            if (PAGE_SCHEMES.contains(url.getScheme())) return false;
            page.tell("link", new JSObject().put("url", url.toString()).put("isTapped", request.hasGesture()));
            return true;
        }

        @Override
        public WebResourceResponse shouldInterceptRequest(WebView view, WebResourceRequest request) {
            boolean isApp = getBridge().getHost().equalsIgnoreCase(request.getUrl().getAuthority());
            return isApp ? AppGuardPlugin.forbidden() : null;
        }

        @Override
        public void onPageStarted(WebView view, String url, Bitmap icon) {
            if (script != null) view.evaluateJavascript(script, null);
        }

        @Override
        public void onReceivedError(WebView view, WebResourceRequest request, WebResourceError error) {
            if (request.isForMainFrame()) page.tell("failed", new JSObject());
        }

        @Override
        public void onPageFinished(WebView view, String url) {
            page.tell("loaded", new JSObject());
        }

        @Override
        public void doUpdateVisitedHistory(WebView view, String url, boolean isReload) {
            page.tell("history", new JSObject().put("canGoBack", view.canGoBack()));
        }
    }

    /** Files, alerts and the phone's rights are asked for as in the app, but not without its word. */
    private class PageDialogs extends BridgeWebChromeClient {

        PageDialogs() {
            super(getBridge());
        }

        /** What a covered page says would seem to come from the one above it. */
        private boolean isSilenced(WebView view, JsResult result) {
            if (view.getVisibility() == View.VISIBLE) return false;
            result.cancel();
            return true;
        }

        @Override
        public boolean onJsAlert(WebView view, String url, String message, JsResult result) {
            return isSilenced(view, result) || super.onJsAlert(view, url, message, result);
        }

        @Override
        public boolean onJsConfirm(WebView view, String url, String message, JsResult result) {
            return isSilenced(view, result) || super.onJsConfirm(view, url, message, result);
        }

        @Override
        public boolean onJsPrompt(WebView view, String url, String message, String given, JsPromptResult result) {
            return isSilenced(view, result) || super.onJsPrompt(view, url, message, given, result);
        }

        @Override
        public void onPermissionRequest(PermissionRequest request) {
            List<String> asked = Arrays.asList(request.getResources());
            boolean isCamera = asked.contains(PermissionRequest.RESOURCE_VIDEO_CAPTURE);
            boolean isMicrophone = asked.contains(PermissionRequest.RESOURCE_AUDIO_CAPTURE);
            if (!isCamera && !isMicrophone) {
                request.deny();
                return;
            }
            String right = !isCamera ? "microphone" : isMicrophone ? "cameraAndMicrophone" : "camera";
            ask(right, request.getOrigin().toString(), (isAllowed) -> {
                if (isAllowed) super.onPermissionRequest(request);
                else request.deny();
            });
        }

        @Override
        public void onGeolocationPermissionsShowPrompt(String origin, GeolocationPermissions.Callback callback) {
            ask("position", origin, (isAllowed) -> {
                if (isAllowed) super.onGeolocationPermissionsShowPrompt(origin, callback);
                else callback.invoke(origin, false, false);
            });
        }
    }
}
