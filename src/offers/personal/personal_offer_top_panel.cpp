/*
 * Keeps one offer as an icon in the lobby and opens its popup again on a click. _shown holds that
 * offer and _currentPriority the rank it came in with; both are set before the view is asked for,
 * since the icon may appear later. Buying the offer or reaching its end clears _shown and closes
 * the icon.
 */
#include "offers/personal/personal_offer_top_panel.h"

#include <climits>

namespace velmora
{
namespace
{
const RegisterComponent<PersonalOfferTopPanelItem> PersonalOfferTopPanelItemRegistered;
}

void PersonalOfferTopPanelItem::Describe(Fields<PersonalOfferTopPanelItem>& fields)
{
    fields.Of<EventIcon>();
    fields("picture", &PersonalOfferTopPanelItem::_picture);
    fields("percentage", &PersonalOfferTopPanelItem::_percentage);
    fields("offerName", &PersonalOfferTopPanelItem::_offerName)("runEnd", &PersonalOfferTopPanelItem::_runEnd);
}

void PersonalOfferTopPanelItem::Show(const PersonalOfferConfigVo& offer)
{
    ShowOfferPicture(*_picture, offer);
    // A percentage of 50% and a ribbon of OFF read as 50% OFF.
    _percentage->SetText(offer.Percentage + " " + offer.RibbonText);
    _offerName->SetText(offer.OfferName);
    // The name and the visible timer share the place: one is on when the other is off.
    _offerName->Object().SetActive(!offer.HaveTimer);
    TimeLeft().Object().SetActive(offer.HaveTimer);
    // EndDate is read without asking, so an offer must have one by the time it comes here.
    TimeLeft().SetEnd(*offer.EndDate);
    _runEnd->SetEnd(*offer.EndDate);
}

void PersonalOfferTopPanelPresenter::Initialize()
{
    _activity.FlowEnded.Add(this, &PersonalOfferTopPanelPresenter::OnFlowEnded);
    _model.OfferBought.Add(this, &PersonalOfferTopPanelPresenter::OnOfferBought);
    auto running = _model.GetActiveOffers();
    // The list is sorted, so the first offer that wants an icon is also the dearest of those that
    // do.
    auto first = std::ranges::find(running, true, &PersonalOfferConfigVo::LobbyIconActive);
    if (first != running.end())
        ActivateLobbyIcon(*first);
}

// Whoever hasn't bought it finds it again as long as it runs.
void PersonalOfferTopPanelPresenter::OnFlowEnded(const PersonalOfferConfigVo& offer)
{
    auto running = _model.GetActiveOffers();
    // Looked up again by Id, because an offer that was bought or ran out during the flow is no
    // longer in the list.
    auto found = std::ranges::find(running, offer.Id, &PersonalOfferConfigVo::Id);
    if (found != running.end() && found->LobbyIconActive)
        ActivateLobbyIcon(*found);
}

void PersonalOfferTopPanelPresenter::ActivateLobbyIcon(const PersonalOfferConfigVo& offer)
{
    int priority = offer.SegmentPriority.value_or(INT_MIN);
    // With 3 as the current priority, an offer of 3 or 2 is turned away and one of 5 takes over.
    // An offer without a priority counts as INT_MIN, so it gets in only while no priority has been
    // set.
    if ((_shown && _shown->Id == offer.Id) || (_currentPriority && *_currentPriority >= priority))
        return;
    _currentPriority = priority;
    _shown = offer;
    if (View())
        View()->Show(offer);
    else
        Forget(ShowAsync());
}

// It may be bought, or another one may take its place, before the icon is there.
Task<> PersonalOfferTopPanelPresenter::ShowAsync()
{
    co_await ShowIconAsync();
    if (!_shown && View())
        ClosePanelImmediately();
}

void PersonalOfferTopPanelPresenter::InitView()
{
    // Reads _shown now, not when the icon was asked for, so an offer that took over meanwhile is
    // the one drawn.
    if (_shown)
        View()->Show(*_shown);
    Listen(View()->Button().Clicked, &PersonalOfferTopPanelPresenter::OnClicked);
    Listen(View()->RunEnd().Ended, &PersonalOfferTopPanelPresenter::Remove);
}

void PersonalOfferTopPanelPresenter::OnClicked()
{
    // Nothing is shown any more when it was bought before its turn came.
    _queue.Enqueue([this](CancellationToken token)
                   { return _shown ? _activity.ShowPopupAsync(*_shown, std::move(token)) : DoneTask(); },
                   LobbyInitializedActionsQueue::PersonalOffer);
}

void PersonalOfferTopPanelPresenter::OnOfferBought(const PersonalOfferConfigVo& offer)
{
    if (_shown && _shown->Id == offer.Id)
        Remove();
}

void PersonalOfferTopPanelPresenter::Remove()
{
    // Cleared even without a view: ShowAsync looks at it once the icon is there, and closes the
    // icon again.
    _shown.reset();
    if (View())
        ClosePanelImmediately();
}
}
