package com.qelvano.phone;

import android.Manifest;
import android.content.ContentResolver;
import android.content.ContentValues;
import android.graphics.BitmapFactory;
import android.net.Uri;
import android.os.Build;
import android.provider.MediaStore.Images;
import com.getcapacitor.PermissionState;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.getcapacitor.annotation.Permission;
import com.getcapacitor.annotation.PermissionCallback;
import java.io.File;
import java.io.FileInputStream;
import java.io.IOException;
import java.io.OutputStream;

/** Saves pictures to the phone's album. Only Android 9 and older ask the engineer for a permission. */
@CapacitorPlugin(
    name = "Album",
    permissions = @Permission(alias = "album", strings = Manifest.permission.WRITE_EXTERNAL_STORAGE)
)
public class AlbumPlugin extends Plugin {

    @PluginMethod
    public void save(PluginCall call) {
        if (mayWrite()) copy(call);
        else requestPermissionForAlias("album", call, "answered");
    }

    @PermissionCallback
    private void answered(PluginCall call) {
        if (mayWrite()) copy(call);
        else call.reject("Permission denied");
    }

    private boolean mayWrite() {
        return Build.VERSION.SDK_INT >= Build.VERSION_CODES.Q || getPermissionState("album") == PermissionState.GRANTED;
    }

    private void copy(PluginCall call) {
        File file = new File(String.valueOf(Uri.parse(call.getString("path", "")).getPath()));
        // Read the type from the content, because downloaded pictures can have any name.
        BitmapFactory.Options picture = new BitmapFactory.Options();
        picture.inJustDecodeBounds = true;
        BitmapFactory.decodeFile(file.getPath(), picture);
        if (picture.outMimeType == null) {
            call.reject("The file is no picture");
            return;
        }
        ContentValues entry = new ContentValues();
        entry.put(Images.Media.DISPLAY_NAME, file.getName());
        entry.put(Images.Media.MIME_TYPE, picture.outMimeType);
        ContentResolver resolver = getContext().getContentResolver();
        Uri added = null;
        try {
            added = resolver.insert(Images.Media.EXTERNAL_CONTENT_URI, entry);
            write(file, resolver, added);
            call.resolve();
        } catch (IOException | RuntimeException failure) {
            // Remove the entry, which the album would show as an empty picture.
            if (added != null) resolver.delete(added, null, null);
            call.reject(failure.getMessage(), failure);
        }
    }

    private static void write(File file, ContentResolver resolver, Uri added) throws IOException {
        try (FileInputStream from = new FileInputStream(file); OutputStream to = resolver.openOutputStream(added)) {
            byte[] part = new byte[64 * 1024];
            for (int size = from.read(part); size > 0; size = from.read(part)) to.write(part, 0, size);
        }
    }
}
