#pragma once

#include "analytics/send_analytics_controller.h"
#include "engine/outside/saved_values.h"

#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace velmora
{
// The player's books. A kill comes between two frames, so in every single one of them what is saved has to be right:
// - Goods come and go as the game reports it, no more and no less.
// - What they were given or paid for is noted in the same frame. Else a kill in the next moment would bring them again,
//   or cost them.
class Ledger : public IAnalyticsEventTracker
{
public:
    Ledger();
    ~Ledger() override;

    // What isn't right, a line each.
    std::vector<std::string> faults;

    // The test gives the player something, or takes it.
    void BeginAnew() { _before.clear(); }

    // The game is killed next: whatever it does as it ends doesn't count.
    void BeforeKill() { _isKilled = true; }

    Task<> TrackEventAsync(AnalyticsEvent analyticsEvent, AnalyticsRecord record) override;

private:
    using Values = std::map<std::string, SavedValue, std::less<>>;
    using Goods = std::map<std::string, int>;
    struct Report
    {
        std::string cause;
        bool isBought = false; // for coins
        Goods goods;
        std::string text;
    };

    void Install(const std::string& scene, Container& container);
    void OnFrameEnded();
    void Compare(const Values& before, const Values& now);
    void CheckCauses(const Goods& came, const std::vector<std::string>& changedKeys);
    static Goods Count(const Values& saved);

    std::map<std::filesystem::path, Values> _before; // on each device
    std::vector<Report> _reports;
    bool _isKilled = false;
};
}
