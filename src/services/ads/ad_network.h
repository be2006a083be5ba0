#pragma once

#include "engine/scene/fields.h"
#include "engine/tasks/task.h"
#include "services/ads/ad_screen.h"
#include "services/service_switches.h"

#include <condition_variable>
#include <map>
#include <mutex>
#include <thread>

namespace services
{
// One that was loaded or shown.
struct ServedAd
{
    std::string networkName; // who had an ad for us
    std::string networkPlacement;
    std::string placement; // as the game called it when it showed the ad
    std::string creativeId;
    double revenue = 0; // of this one view
    std::string revenuePrecision;
    std::int64_t latencyMilliseconds = 0;
};

struct AdError
{
    static constexpr const char* NoFill = "NoFill";
    static constexpr const char* NoNetwork = "NoNetwork";
    static constexpr const char* DisplayFailed = "AdDisplayFailed";
    static constexpr const char* Unspecified = "Unspecified";

    std::string code;
    std::string message;
    int mediatedNetworkCode = 0;
    std::string mediatedNetworkMessage;
    std::string loadFailureInfo;
    std::int64_t latencyMilliseconds = 0;
};

struct AdAnswer
{
    enum class What
    {
        Loaded,
        LoadFailed,
        Displayed,
        DisplayFailed,
        RewardReceived, // always before Hidden
        RevenuePaid,
        Hidden
    };
    What what;
    std::string unitId;
    ServedAd ad;
    AdError error; // of the two that failed
};

// An account with the network: its ad units, and who advertises there.
struct AdNetworkSettings
{
    struct Unit
    {
        AdKind kind{};
        std::string network;
        double revenue = 0;
        float fill = 1; // how many of its requests bring an ad
        float seconds = 1;
        static void Describe(engine::Fields<Unit>& fields);
    };
    engine::OrderedMap<std::string, Unit> units;
    std::vector<AdCreative> creatives;
    static void Describe(engine::Fields<AdNetworkSettings>& fields);
};

// Stands in for the network that ads come from, and draws them itself: they are for the shops of this game's own town.
// As with a real one, its answers come on a thread of its own.
class AdNetwork
{
public:
    using Listener = std::function<void(const AdAnswer& answer)>;

    explicit AdNetwork(const AdNetworkSettings& settings);
    ~AdNetwork();

    ServiceSwitches switches{"Ads"};

    // A real network wants to know whose game this is, and who plays.
    void Initialize(const std::string& sdkKey, const std::string& userId);
    bool IsInitialized() const { return _isInitialized; }
    // Null: nobody hears of this kind any more.
    void Listen(AdKind kind, Listener listener);

    // Everything else is told to the listener.
    void Load(AdKind kind, const std::string& unitId);
    bool IsReady(const std::string& unitId) const { return _ready.contains(unitId); }
    // An ad that isn't on the screen yet when this is cancelled won't come any more.
    void Show(const std::string& unitId, const std::string& placement, engine::CancellationToken token = {});
    // Over the whole screen, or on its way there.
    bool IsShowing() const { return _isShowing; }

    // Banners and rectangles are shown and hidden at once, and the game knows it.
    void ShowView(const std::string& unitId, const std::string& placement);
    void DestroyView(const std::string& unitId);
    // On the screen, in pixels.
    float BannerHeight() const { return _screen ? _screen->BannerHeight() : 0; }

    // Where ads are drawn. Without it none can be shown.
    void SetScreen(AdScreen* screen) { _screen = screen; }

    // For developers: the latest answers, the newest first.
    const std::vector<std::string>& LatestAnswers() const { return _latest; }

private:
    struct Unit
    {
        AdNetworkSettings::Unit settings;
        float luck = 0.5f; // an ad comes when it reaches 1
    };
    struct Ready
    {
        AdKind kind{};
        ServedAd ad;
        AdCreative creative;
    };
    engine::Task<> LoadAsync(AdKind kind, std::string unitId);
    engine::Task<> ShowAsync(std::string unitId, Ready ready, engine::CancellationToken token);
    AdError TryFill(AdKind kind, const std::string& unitId);
    void Answer(AdKind kind, AdAnswer answer);
    void SendAnswers(std::stop_token stop);

    std::map<std::string, Unit> _units;
    std::vector<AdCreative> _creatives;
    std::size_t _nextCreative = 0;
    std::map<std::string, Ready> _ready;
    engine::Ref<AdScreen> _screen;
    bool _isInitialized = false;
    bool _isShowing = false;
    std::vector<std::string> _latest;

    std::mutex _mutex; // for what the thread uses, too
    std::condition_variable_any _hasAnswers;
    std::vector<std::pair<AdKind, AdAnswer>> _answers;
    std::map<AdKind, std::shared_ptr<Listener>> _listeners;
    std::jthread _thread;
};
}
