import Capacitor
import CoreLocation
import EventKit

/// Functions of iPhones that the app needs and the official plug-ins lack.
@objc(PhoneExtrasPlugin)
public class PhoneExtrasPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "PhoneExtrasPlugin"
    public let jsName = "PhoneExtras"
    public let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "addCalendarEvent", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "addressOf", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "askForPosition", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "checkPermissions", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "requestPermissions", returnType: CAPPluginReturnPromise)
    ]

    /// Returns whether the app may add events to the calendar.
    @objc override public func checkPermissions(_ call: CAPPluginCall) {
        let state: String
        switch EKEventStore.authorizationStatus(for: .event) {
        case .notDetermined: state = "prompt"
        case .denied, .restricted: state = "denied"
        default: state = "granted"
        }
        call.resolve(["calendar": state])
    }

    @objc override public func requestPermissions(_ call: CAPPluginCall) {
        let calendars = EKEventStore()
        let answer: EKEventStoreRequestAccessCompletionHandler = { _, _ in
            // Using the store here keeps it in memory until the engineer has answered.
            withExtendedLifetime(calendars) { self.checkPermissions(call) }
        }
        if #available(iOS 17.0, *) {
            calendars.requestWriteOnlyAccessToEvents(completion: answer)
        } else {
            calendars.requestAccess(to: .event, completion: answer)
        }
    }

    /// Adds an event with a reminder to the engineer's main calendar. Times are in milliseconds since 1970.
    @objc func addCalendarEvent(_ call: CAPPluginCall) {
        let calendars = EKEventStore()
        guard let calendar = calendars.defaultCalendarForNewEvents else {
            return call.reject("The phone has no calendar to write to")
        }
        let start = call.getDouble("start", 0)
        let event = EKEvent(eventStore: calendars)
        event.calendar = calendar
        event.title = call.getString("title", "")
        event.notes = call.getString("description", "")
        event.location = call.getString("location", "")
        event.startDate = Date(timeIntervalSince1970: start / 1000)
        event.endDate = Date(timeIntervalSince1970: max(start, call.getDouble("end", start)) / 1000)
        event.addAlarm(EKAlarm(relativeOffset: -60 * call.getDouble("remindMinutes", 60)))
        do {
            try calendars.save(event, span: .thisEvent)
            call.resolve()
        } catch {
            call.reject("The event could not be added to the calendar", nil, error)
        }
    }

    /// Stored, because the question of `askForPosition` closes together with its manager.
    private let positions = CLLocationManager()

    /// Asks the engineer whether the app may use the position. Does nothing if that is already decided.
    @objc func askForPosition(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            self.positions.requestWhenInUseAuthorization()
            call.resolve()
        }
    }

    /// Finds the address of a position.
    @objc func addressOf(_ call: CAPPluginCall) {
        let position = CLLocation(latitude: call.getDouble("latitude", 0), longitude: call.getDouble("longitude", 0))
        let language = Locale(identifier: "zh_CN")
        CLGeocoder().reverseGeocodeLocation(position, preferredLocale: language) { places, error in
            guard let place = places?.first else {
                return call.reject("The phone found no address for this position", nil, error)
            }
            call.resolve([
                "province": place.administrativeArea ?? "",
                "city": place.locality ?? "",
                "district": place.subLocality ?? "",
                "street": place.thoroughfare ?? "",
                "streetNum": place.subThoroughfare ?? "",
                "poiName": place.areasOfInterest?.first ?? ""
            ])
        }
    }
}
