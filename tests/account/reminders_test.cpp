/*
 * Checks when the desktop reminders are delivered, what switching the feature off does to them,
 * and how their data is written. The fixture sets focus, pause and the feature switch by hand; the
 * controller reads them and passes reminders to a notification center that works when Update() is
 * called.
 */
#include "account/notifications/notifications_controller.h"
#include "engine/time/clock.h"
#include "services/notification_center.h"
#include "tests/engine/temporary_folder.h"

#include <gmock/gmock.h>

using namespace velmora;
using enum MobileNotificationStatus;

namespace
{
struct Switches : IFeatureSwitches
{
    bool isOn = true;
    bool IsFeatureEnabled(FeatureType) const override { return isOn; }
    void Turn(bool on)
    {
        isOn = on;
        // Raised after the flag is set, so a listener that asks IsFeatureEnabled() gets the new
        // state.
        FeatureStateChanged(FeatureType::Notifications, on);
    }
};

struct Desktop : IAppLifeCycleNotifier
{
    bool hasFocus = true, isPaused = false;
    bool HasFocus() const override { return hasFocus; }
    bool IsPaused() const override { return isPaused; }
    bool IsAppQuitRequested() const override { return false; }
};

class Reminders : public testing::Test
{
protected:
    Reminders() { controller->Initialize(); }
    std::optional<int> Remind(std::optional<NotificationCustomData> data = {})
    {
        // Due at once, so the next Update() of the center decides about it.
        return controller->ScheduleNotification("text", Clock::Instance->Now(), "Lives", data, "title", "", true);
    }

    TemporaryFolder folder;
    services::NotificationCenter center{folder.Path() / "notifications.json"};
    Switches features;
    Desktop application;
    std::shared_ptr<DesktopNotificationsController> controller =
        Make<DesktopNotificationsController>(center, features, application);
};

TEST_F(Reminders, ComeOnlyToThoseWhoDoNotPlay)
{
    struct Case
    {
        bool hasFocus, isPaused;
        MobileNotificationStatus status;
    };
    // Focus without a pause means that somebody is playing, and the due reminder is dropped: its
    // status becomes Unknown. Losing focus or being paused is enough by itself for a delivery.
    for (auto [hasFocus, isPaused, status] :
         {Case{true, false, Unknown}, Case{false, false, Delivered}, Case{true, true, Delivered}})
    {
        application.hasFocus = hasFocus;
        application.isPaused = isPaused;
        int id = *Remind();
        EXPECT_EQ(controller->GetNotificationStatus(id), Scheduled);
        center.Update();
        EXPECT_EQ(controller->GetNotificationStatus(id), status) << hasFocus << isPaused;
    }
}

TEST_F(Reminders, SwitchedOffTheyAreGone)
{
    int id = *Remind();
    features.Turn(false);
    EXPECT_EQ(controller->GetNotificationStatus(id), Unavailable);
    EXPECT_EQ(Remind(), std::nullopt);
    controller->RegisterNotificationChannel("Lives", "Lives", "");
    EXPECT_TRUE(center.Channels().empty());
    features.Turn(true);
    // Unknown rather than Scheduled: switching off discarded the reminder, and switching on
    // doesn't bring it back.
    EXPECT_EQ(controller->GetNotificationStatus(id), Unknown);
}

TEST_F(Reminders, CarryWhatTheyAreAbout)
{
    NotificationCustomData lives{"Lives", 1, 1}, nothing{{}, 2, 5};
    EXPECT_EQ(Json(lives).Write(), R"({"Type":"Lives","TypeID":1,"MessageID":1})");
    // A missing type is written as null, not left out, and reads back as an empty optional.
    EXPECT_EQ(Json(nothing).Write(), R"({"Type":null,"TypeID":2,"MessageID":5})");
    EXPECT_EQ(Json::Parse(Json(nothing).Write()).As<NotificationCustomData>(), nothing);
}
}
