package com.qelvano.phone;

import android.Manifest;
import android.content.ContentResolver;
import android.content.ContentUris;
import android.content.ContentValues;
import android.content.Intent;
import android.database.Cursor;
import android.location.Address;
import android.location.Geocoder;
import android.net.Uri;
import android.os.Build;
import android.os.Environment;
import android.provider.CalendarContract.Calendars;
import android.provider.CalendarContract.Events;
import android.provider.CalendarContract.Reminders;
import androidx.core.content.FileProvider;
import com.getcapacitor.JSObject;
import com.getcapacitor.PermissionState;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.getcapacitor.annotation.Permission;
import com.getcapacitor.annotation.PermissionCallback;
import java.io.File;
import java.io.IOException;
import java.net.NetworkInterface;
import java.util.List;
import java.util.Locale;
import java.util.TimeZone;

/** Functions of Android phones that the app needs and the official plug-ins lack. */
@CapacitorPlugin(
    name = "PhoneExtras",
    permissions = @Permission(
        alias = "calendar",
        strings = { Manifest.permission.READ_CALENDAR, Manifest.permission.WRITE_CALENDAR }
    )
)
public class PhoneExtrasPlugin extends Plugin {

    @PluginMethod
    public void addCalendarEvent(PluginCall call) {
        if (getPermissionState("calendar") == PermissionState.GRANTED) insertEvent(call);
        else requestPermissionForAlias("calendar", call, "calendarAnswered");
    }

    @PermissionCallback
    private void calendarAnswered(PluginCall call) {
        if (getPermissionState("calendar") == PermissionState.GRANTED) insertEvent(call);
        else call.reject("Permission denied");
    }

    private void insertEvent(PluginCall call) {
        ContentResolver resolver = getContext().getContentResolver();
        Long calendar = writableCalendar(resolver);
        if (calendar == null) {
            call.reject("The phone has no calendar to write to");
            return;
        }
        long start = call.getLong("start", System.currentTimeMillis());
        ContentValues event = new ContentValues();
        event.put(Events.CALENDAR_ID, calendar);
        event.put(Events.TITLE, call.getString("title", ""));
        event.put(Events.DESCRIPTION, call.getString("description", ""));
        event.put(Events.EVENT_LOCATION, call.getString("location", ""));
        event.put(Events.DTSTART, start);
        event.put(Events.DTEND, Math.max(start, call.getLong("end", start)));
        event.put(Events.EVENT_TIMEZONE, TimeZone.getDefault().getID());
        event.put(Events.HAS_ALARM, 1);
        Uri added = resolver.insert(Events.CONTENT_URI, event);
        if (added == null) {
            call.reject("The event could not be added to the calendar");
            return;
        }
        ContentValues reminder = new ContentValues();
        reminder.put(Reminders.EVENT_ID, ContentUris.parseId(added));
        reminder.put(Reminders.MINUTES, call.getInt("remindMinutes", 60));
        reminder.put(Reminders.METHOD, Reminders.METHOD_ALERT);
        resolver.insert(Reminders.CONTENT_URI, reminder);
        call.resolve();
    }

    /** Returns the id of a calendar that can be changed, preferably the engineer's main one; null if there is none. */
    private Long writableCalendar(ContentResolver resolver) {
        String writable = Calendars.CALENDAR_ACCESS_LEVEL + " >= " + Calendars.CAL_ACCESS_CONTRIBUTOR;
        String[] columns = { Calendars._ID };
        try (Cursor found = resolver.query(Calendars.CONTENT_URI, columns, writable, null, Calendars.IS_PRIMARY + " DESC")) {
            return found != null && found.moveToFirst() ? found.getLong(0) : null;
        }
    }

    /** Opens the phone's installer, which asks the engineer and checks the signature of the package. */
    @PluginMethod
    public void installPackage(PluginCall call) {
        File file = new File(String.valueOf(Uri.parse(call.getString("path", "")).getPath()));
        try {
            Uri shared = FileProvider.getUriForFile(getContext(), getContext().getPackageName() + ".fileprovider", file);
            Intent install = new Intent(Intent.ACTION_VIEW);
            install.setDataAndType(shared, "application/vnd.android.package-archive");
            install.addFlags(Intent.FLAG_GRANT_READ_URI_PERMISSION | Intent.FLAG_ACTIVITY_NEW_TASK);
            getContext().startActivity(install);
            call.resolve();
        } catch (RuntimeException failure) {
            call.reject(failure.getMessage(), failure);
        }
    }

    /** Deletes a picture that the camera has stored in the app's own folders. Rejects for files in other folders. */
    @PluginMethod
    public void deletePicture(PluginCall call) {
        File file = new File(String.valueOf(Uri.parse(call.getString("path", "")).getPath()));
        File folder = file.getParentFile();
        boolean isOwn =
            getContext().getCacheDir().equals(folder) ||
            (folder != null && folder.equals(getContext().getExternalFilesDir(Environment.DIRECTORY_PICTURES)));
        if (isOwn && file.delete()) call.resolve();
        else call.reject("The picture cannot be deleted");
    }

    @PluginMethod
    public void openNotificationSettings(PluginCall call) {
        String app = getContext().getPackageName();
        Intent settings = new Intent("android.settings.APP_NOTIFICATION_SETTINGS");
        if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.O) {
            settings.putExtra("android.provider.extra.APP_PACKAGE", app);
        } else {
            settings.putExtra("app_package", app);
            settings.putExtra("app_uid", getContext().getApplicationInfo().uid);
        }
        getActivity().startActivity(settings);
        call.resolve();
    }

    /** Returns the MAC address of the phone's Wi-Fi. Newer phones do not reveal it. */
    @PluginMethod
    public void macAddress(PluginCall call) {
        StringBuilder digits = new StringBuilder();
        try {
            NetworkInterface wifi = NetworkInterface.getByName("wlan0");
            byte[] address = wifi == null ? null : wifi.getHardwareAddress();
            if (address == null) {
                call.unavailable("The phone does not reveal its MAC address");
                return;
            }
            for (byte part : address) digits.append(String.format("%02x", part));
            call.resolve(new JSObject().put("value", digits.toString()));
        } catch (IOException failure) {
            call.reject(failure.getMessage(), failure);
        }
    }

    /** Finds the address of a position, if the phone can. Runs in a thread, because it may need the network. */
    @PluginMethod
    public void addressOf(PluginCall call) {
        double latitude = call.getDouble("latitude", 0.0);
        double longitude = call.getDouble("longitude", 0.0);
        new Thread(() -> {
            try {
                List<Address> found = new Geocoder(getContext(), Locale.CHINA).getFromLocation(latitude, longitude, 1);
                if (found == null || found.isEmpty()) {
                    call.unavailable("The phone found no address for this position");
                    return;
                }
                Address address = found.get(0);
                call.resolve(
                    new JSObject()
                        .put("province", address.getAdminArea())
                        .put("city", address.getLocality())
                        .put("district", address.getSubLocality())
                        .put("street", address.getThoroughfare())
                        .put("streetNum", address.getSubThoroughfare())
                        .put("poiName", address.getFeatureName())
                );
            } catch (IOException | RuntimeException failure) {
                call.reject(failure.getMessage(), failure);
            }
        })
            .start();
    }
}
