/*
 * Runs a gift popup from its opening to its end and sees to it that the goods are given once.
 * OfferAsync gives them when "Collect" is pressed, GiveAsync before the popup opens; both ways go
 * through Take, which uses up the gift's Give function. What is still in flight is held in _flying
 * and released when the rewards have arrived or the popup is over.
 */
#include "economy/rewards/gift_presenter.h"

#include "economy/rewards/give_before_flight.h"
#include "economy/rewards/reward_sounds.h"
#include "engine/widgets/label.h"
#include "ui/presenter_waits.h"

namespace velmora
{
void GiveGift(GoodsService& goods, GoodsPayloads gift, GoodsChangeSubReason subReason, GoodsChangeReason reason)
{
    Tell("A gift is given", [&] { goods.AddGoods(goods.OnlyGivable(std::move(gift), "A gift"), reason, subReason); });
}

Task<bool> GiftPresenter::OfferAsync(std::shared_ptr<GiftProperties> gift, CancellationToken token,
                                     std::optional<std::string> openingTrigger)
{
    // A popup that couldn't be shown leaves Give untouched, so the same gift can be offered again.
    if (!co_await TryInstantiateAndOpenWindowAsync(std::move(gift), std::move(openingTrigger), token))
        co_return false;
    // Runs however the wait below ends, also when it is cancelled.
    Disposable counted([this] { _flying.Dispose(); });
    co_await WaitWindowClosedAsync(*this, std::move(token));
    co_return true;
}

Task<> GiftPresenter::GiveAsync(std::shared_ptr<GiftProperties> gift, CancellationToken token,
                                std::optional<std::string> openingTrigger)
{
    // Must come before the gift is moved away below. It empties Give, so a later press on
    // "Collect" gives nothing more.
    Take(*gift);
    // Needed besides the one in OfferAsync, which returns before making its own when the popup
    // can't be shown.
    Disposable counted([this] { _flying.Dispose(); });
    co_await OfferAsync(std::move(gift), std::move(token), std::move(openingTrigger));
}

void GiftPresenter::Take(GiftProperties& gift)
{
    // The exchange empties Give before it is called, so a second Take finds nothing to do.
    if (auto give = std::exchange(gift.Give, {}))
        _flying = GiveBeforeFlight(_parts.User, WindowId() + " gives what is in it", std::move(give));
}

void GiftPresenter::InitView()
{
    auto view = View();
    view->SetRewards(Properties()->Rewards, &_parts.Views, &_parts.Targets);
    if (!Properties()->Heading.empty())
        view->Object().Find("Frame/Heading")->Require<Label>().SetText(Properties()->Heading);
    Listen(view->CollectClicked, &GiftPresenter::OnCollectClicked);
    // A silent window gets no sound handlers, but "Collect" works as usual.
    if (view->IsSilent())
        return;
    Listen(view->GiftEventFired, &GiftPresenter::OnGiftEvent);
    Listen(view->RewardCollected, &GiftPresenter::OnRewardCollected);
}

void GiftPresenter::OnGiftEvent(const std::string& name)
{
    PlayGiftSound(_parts.Signals, name);
}

void GiftPresenter::OnRewardCollected(std::string goodsType)
{
    PlayRewardSound(_parts.Signals, goodsType);
}

void GiftPresenter::OnCollectClicked()
{
    // First the goods, then the event, then the flight: listeners find the gift already given, and
    // a flight that breaks off costs nothing.
    Take(*Properties());
    Tell("A gift is taken", CollectClicked);
    Forget(CollectAsync());
}

Task<> GiftPresenter::CollectAsync()
{
    try
    {
        co_await View()->HideRewardsAsync();
    }
    catch (const OperationCancelled&)
    {
        // Something closed the popup under them.
    }
    // Reached after a cancelled flight as well.
    _flying.Dispose();
    OnRewardsArrived();
}

void GiftPresenter::OnRewardsArrived()
{
    // If something else has closed the popup, there is nothing left to continue.
    if (IsWindowOpen())
        OnContinueButtonClicked();
}
}
