package com.qelvano.phone;

import android.annotation.SuppressLint;
import android.app.AlertDialog;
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
import android.widget.EditText;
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
 * Shows web pages in views of their own, above the app's view and without access to its plug-ins, storage or host.
 * The id of a page is that of the call of `open`, and this call also reports to the app what happens in the page.
 */
@CapacitorPlugin(name = "WebPages")
public class WebPagesPlugin extends Plugin {

    /** Name of the global object by which web pages post to the app. */
    private static final String HOST = "appHost";

    /** Schemes that open in the view. Links with other schemes are reported to the app, which may open another app. */
    private static final List<String> PAGE_SCHEMES = Arrays.asList("https", "http", "about", "blob", "data");

    private static final int MOST_DIALOGS = 3;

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

        void report(String kind, JSObject details) {
            call.resolve(details.put("kind", kind));
        }
    }

    // The fields below are used on the main thread only.
    private final Map<String, Page> pages = new HashMap<>();
    private final Map<Integer, Answer> questions = new HashMap<>();
    private int lastQuestion = 0;
    private PageDialogs dialogs;
    /** How many dialogs web pages have opened since the engineer last touched one of the pages. */
    private int dialogsSinceTap = 0;

    @Override
    public void load() {
        // Create the dialogs here: their file picker must be registered before the app's window has started.
        dialogs = new PageDialogs();
    }

    /** Closes all pages. The app calls this when it starts, because a reload leaves them open. */
    @PluginMethod
    public void closeAll(PluginCall call) {
        getBridge().executeOnMainThread(() -> {
            removeAll();
            call.resolve();
        });
    }

    /** Deletes what web pages have stored, and the cache that they share with the app. */
    @PluginMethod
    public void forget(PluginCall call) {
        getBridge().executeOnMainThread(() -> {
            WebStorage.getInstance().deleteAllData();
            CookieManager.getInstance().removeAllCookies(null);
            getBridge().getWebView().clearCache(true);
            call.resolve();
        });
    }

    /**
     * Signs the engineer out of a website: deletes all cookies and what the website has in its local storage. Its databases
     * stay, because they hold unsent forms.
     */
    @PluginMethod
    public void signOut(PluginCall call) {
        getBridge().executeOnMainThread(() -> {
            CookieManager.getInstance().removeAllCookies(null);
            // Android can only empty the storage of all websites at once, which includes the app's own. So open an empty page
            // in the website's name, which clears the storage itself.
            WebView page = makeView();
            page.setWebViewClient(
                new WebViewClient() {
                    @Override
                    public void onPageFinished(WebView view, String url) {
                        getBridge().executeOnMainThread(view::destroy);
                        call.resolve();
                    }
                }
            );
            String script = "<script>localStorage.clear()</script>";
            page.loadDataWithBaseURL(call.getString("url"), script, "text/html", "utf-8", null);
        });
    }

    /** Closes the pages when the app's window closes, because they would go on running. */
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

    @SuppressLint({ "SetJavaScriptEnabled", "ClickableViewAccessibility" })
    private WebView makeView() {
        WebView view = new WebView(getActivity());
        view.setOnTouchListener((touched, event) -> {
            dialogsSinceTap = 0;
            return false;
        });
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
                    // Ignore messages from frames, which can contain pages of others.
                    if (!isMainFrame) return;
                    page.report("message", new JSObject().put("origin", origin.toString()).put("text", message.getData()));
                }
            );
        }
        boolean runsFirst = WebViewFeature.isFeatureSupported(WebViewFeature.DOCUMENT_START_SCRIPT);
        if (runsFirst) WebViewCompat.addDocumentStartJavaScript(page.view, script, Collections.singleton("*"));
        page.view.setWebViewClient(new PageClient(page, runsFirst ? null : script));
        page.view.setWebChromeClient(dialogs);
    }

    /** Moves the page to a place in CSS pixels of the app. Without a width the page is hidden. */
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

    /** Receives the app's decision whether a page may use the camera, microphone or position. */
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

    /** Lets the app decide about a permission. Denies it if no page is visible. */
    private void ask(String right, String origin, Answer answer) {
        for (Page page : pages.values()) {
            if (page.view.getVisibility() != View.VISIBLE) continue;
            lastQuestion += 1;
            questions.put(lastQuestion, answer);
            page.report("question", new JSObject().put("question", lastQuestion).put("right", right).put("origin", origin));
            return;
        }
        answer.give(false);
    }

    private class PageClient extends WebViewClient {

        private final Page page;
        /** The start script, on phones that cannot run it before the page's own scripts; otherwise null. */
        private final String script;

        PageClient(Page page, String script) {
            this.page = page;
            this.script = script;
        }

        @Override
        public boolean shouldOverrideUrlLoading(WebView view, WebResourceRequest request) {
            Uri url = request.getUrl();
            if (PAGE_SCHEMES.contains(url.getScheme())) return false;
            page.report("link", new JSObject().put("url", url.toString()).put("isTapped", request.hasGesture()));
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
            if (request.isForMainFrame()) page.report("failed", new JSObject());
        }

        @Override
        public void onPageFinished(WebView view, String url) {
            page.report("loaded", new JSObject());
        }

        @Override
        public void doUpdateVisitedHistory(WebView view, String url, boolean isReload) {
            page.report("history", new JSObject().put("canGoBack", view.canGoBack()));
        }
    }

    /** Shows file pickers, alerts and permission requests as in the app, but asks the app first about permissions. */
    private class PageDialogs extends BridgeWebChromeClient {

        PageDialogs() {
            super(getBridge());
        }

        /**
         * Cancels dialogs of hidden pages, because they would seem to come from the visible one, and those of a page that
         * keeps opening them, because the engineer could not leave it.
         */
        private boolean isSilenced(WebView view, JsResult result) {
            boolean isOnScreen = view.getVisibility() == View.VISIBLE && !getActivity().isFinishing();
            if (isOnScreen && dialogsSinceTap++ < MOST_DIALOGS) return false;
            result.cancel();
            return true;
        }

        /** Returns a dialog with Chinese buttons. Those of Capacitor's dialogs are English. */
        private AlertDialog.Builder dialog(String message, JsResult result) {
            return new AlertDialog.Builder(getActivity())
                .setMessage(message)
                .setPositiveButton("确定", (dialog, button) -> result.confirm())
                .setOnCancelListener((dialog) -> result.cancel());
        }

        @Override
        public boolean onJsAlert(WebView view, String url, String message, JsResult result) {
            if (!isSilenced(view, result)) dialog(message, result).show();
            return true;
        }

        @Override
        public boolean onJsConfirm(WebView view, String url, String message, JsResult result) {
            if (isSilenced(view, result)) return true;
            dialog(message, result).setNegativeButton("取消", (dialog, button) -> result.cancel()).show();
            return true;
        }

        @Override
        public boolean onJsPrompt(WebView view, String url, String message, String given, JsPromptResult result) {
            if (isSilenced(view, result)) return true;
            EditText input = new EditText(getActivity());
            input.setText(given);
            dialog(message, result)
                .setView(input)
                .setPositiveButton("确定", (dialog, button) -> result.confirm(input.getText().toString()))
                .setNegativeButton("取消", (dialog, button) -> result.cancel())
                .show();
            return true;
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
