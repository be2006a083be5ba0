#pragma once

#include "engine/scene/component_type.h"
#include "engine/scene/template.h"
#include "engine/tasks/task.h"
#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "engine/widgets/label.h"
#include "engine/widgets/slider.h"

#include <functional>

namespace services
{
class AdNetwork;

enum class AdKind : int
{
    Rewarded,
    Interstitial,
    Banner,
    Rectangle
};

// An advertisement: who has something to offer. Its pictures are the sprites ads/ID and ads/small_ID.
struct AdCreative
{
    std::string id;
    std::string title;
    std::string text;
    static void Describe(engine::Fields<AdCreative>& fields);
};

// Shows one advertisement, in whatever size its template has.
class AdView : public engine::Component
{
public:
    static void Describe(engine::Fields<AdView>& fields);
    void Show(const AdCreative& creative);

private:
    engine::Ref<engine::Image> _picture;
    bool _isSmall = false;
    engine::Ref<engine::Label> _title;
    engine::Ref<engine::Label> _text;
};

// A full-screen advertisement. It goes when the player closes it; who does so before the reward is asked first.
class AdCard : public AdView
{
public:
    static void Describe(engine::Fields<AdCard>& fields);

    engine::Task<> PlayAsync(AdCreative creative, bool hasReward, std::function<void()> earned);

protected:
    void Awake() override;
    void Update() override;

private:
    bool IsOver() const { return _secondsLeft <= 0; }
    void OnCloseClicked();
    void Stay() { _question->SetActive(false); }
    void Close() { _closed.SetResult(); }
    void ShowTime();

    engine::Ref<engine::Label> _time;
    engine::Ref<engine::Slider> _bar;
    engine::Ref<engine::Button> _closeButton;
    engine::Ref<engine::SceneObject> _question; // "Leave now?"
    engine::Ref<engine::Button> _stayButton;
    engine::Ref<engine::Button> _leaveButton;
    float _secondsToReward = 6;
    float _secondsToClose = 3; // of an ad without a reward

    bool _hasReward = false;
    float _secondsLeft = 0;
    std::function<void()> _earned;
    engine::CompletionSource<> _closed;
};

// The sheets on which the network draws: banners lie below the game's windows, all else over everything, also while the
// game changes its scene.
class AdScreen : public engine::Component
{
public:
    static void Describe(engine::Fields<AdScreen>& fields);
    void Construct(AdNetwork& network);

    // Nothing below can be pressed any more.
    [[nodiscard]] engine::Disposable HoldTouches();
    // Ends when the player has closed it.
    engine::Task<> PlayAsync(const AdCreative& creative, bool hasReward, std::function<void()> earned);
    void ShowView(AdKind kind, const AdCreative& creative);
    void HideView(AdKind kind);
    float BannerHeight() const;

private:
    AdView& ViewOf(AdKind kind) const { return kind == AdKind::Banner ? *_banner : *_rectangle; }

    engine::Template<AdCard> _card;
    engine::Ref<engine::SceneObject> _front;
    engine::Ref<AdView> _banner;
    engine::Ref<AdView> _rectangle;
    engine::Ref<engine::SceneObject> _shield;
};
}
