#pragma once

#include "account/user_model.h"
#include "economy/goods/goods_service.h"
#include "economy/rewards/gift_window.h"
#include "engine/events/signal_bus.h"
#include "ui/windows/base_window_presenter.h"

namespace velmora
{
// What is in a gift, and what makes it the player's.
struct GiftProperties : WindowProperties
{
    GiftProperties(std::vector<TaskProgressionGoodsPayload> rewards, std::function<void()> give)
        : Rewards(std::move(rewards))
        , Give(std::move(give))
    {
    }
    GiftProperties(const GoodsPayloads& goods, std::function<void()> give)
        : GiftProperties(TaskProgressionGoodsPayload::Convert(goods), std::move(give))
    {
    }

    std::vector<TaskProgressionGoodsPayload> Rewards;
    // Called once: gives the goods, and remembers that they were given. None when that was done before.
    std::function<void()> Give;
    // In place of the template's, if it isn't empty.
    std::string Heading;
};

// Gives what is in a gift. A line that can't be given, as a booster before its feature is on, costs only itself.
void GiveGift(GoodsService& goods, GoodsPayloads gift, GoodsChangeSubReason subReason,
              GoodsChangeReason reason = GoodsChangeReason::Bonus);

// What every such popup needs to show and give them.
struct GiftParts
{
    GiftParts(UIFrame& frame, const ITasksProgressionRewardItemViewProvider& views,
              ITasksProgressionCheckpointReachedPopupTargetsProvider& targets, IUserModel& user, SignalBus& signals)
        : Frame(frame)
        , Views(views)
        , Targets(targets)
        , User(user)
        , Signals(signals)
    {
    }
    UIFrame& Frame;
    const ITasksProgressionRewardItemViewProvider& Views;
    ITasksProgressionCheckpointReachedPopupTargetsProvider& Targets;
    IUserModel& User;
    SignalBus& Signals;
};

// Any popup that gives rewards: a day's, a milestone's, a finished room's. A feature derives from it, or binds one with
// its window's id; the window is a template built on "GiftPopup" or, without a box to open, on "RewardsPopup".
//
//     auto gift = Make<GiftProperties>(goods, [=, this] { GiveGift(_goods, goods, SubReason), _model.Collect(); });
//     co_await _popup.OfferAsync(gift, token);
//
// The rewards are the player's before they fly, once, whatever closes or fails then.
class GiftPresenter : public BaseWindowPresenter<GiftWindow, GiftProperties>
{
public:
    GiftPresenter(const GiftParts& parts, std::string windowId)
        : BaseWindowPresenter(parts.Frame, std::move(windowId))
        , _parts(parts)
    {
    }

    Event<> CollectClicked; // the gift is theirs now

    // The player takes the gift by pressing "Collect". Who closes the popup before, or never sees it, hasn't got it:
    // offer it again another time. Ends when the popup has gone; false when it couldn't be shown.
    Task<bool> OfferAsync(std::shared_ptr<GiftProperties> gift, CancellationToken token,
                          std::optional<std::string> openingTrigger = {});
    // The gift is theirs before the popup opens, which only shows it.
    Task<> GiveAsync(std::shared_ptr<GiftProperties> gift, CancellationToken token,
                     std::optional<std::string> openingTrigger = {});

protected:
    // Call it too.
    void InitView() override;
    // The popup's work is done, and it goes; unless something else closed it before.
    virtual void OnRewardsArrived();
    const GiftParts& Parts() const { return _parts; }

private:
    void Take(GiftProperties& gift);
    void OnGiftEvent(const std::string& name);
    void OnRewardCollected(std::string goodsType);
    void OnCollectClicked();
    Task<> CollectAsync();

    GiftParts _parts;
    Disposable _flying; // coins that count when they arrive
};
}
