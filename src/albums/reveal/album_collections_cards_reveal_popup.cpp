/*
 * Plays the opening of a pack as one chain that starts when the window has opened: the pack
 * appears and tears, the cards fly to their places together, then they turn over in a staggered
 * row, and at last the collect button shows. Pack and cards have to be set before that. A tap on
 * the hurry button sets a flag that the later steps read, and completes the effects that are
 * already playing. Collecting is only announced here; the listener decides when the cards fly
 * away.
 */
#include "albums/reveal/album_collections_cards_reveal_popup.h"

#include "engine/base/log.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<AlbumCollectionsCardsRevealPopup> AlbumCollectionsCardsRevealPopupRegistered;

// Seconds, like the values below. Four cards leave the pack after 0, 0.09, 0.18 and 0.27.
constexpr float BetweenFlights = 0.09f;
constexpr float BetweenDepartures = 0.05f;
constexpr double BetweenTurns = 0.28;
constexpr double BeforeCardsFly = 0.3; // the pack tears
constexpr double LongestFlight = 1.5;
}

void AlbumCollectionsCardsRevealPopup::Describe(Fields<AlbumCollectionsCardsRevealPopup>& fields)
{
    using Popup = AlbumCollectionsCardsRevealPopup;
    fields.Of<BaseWindow>()("collectButton", &Popup::_collectButton)("hurryButton", &Popup::_hurryButton);
    fields("cardsPackPlaceHolder", &Popup::_cardsPackPlaceHolder)("cardsContent", &Popup::_cardsContent);
    fields("shinesContent", &Popup::_shinesContent);
    fields("cardTemplate", &Popup::_cardTemplate)("appearEffect", &Popup::_appearEffect);
    fields("cardsRevealEffect", &Popup::_cardsRevealEffect)("disappearEffect", &Popup::_disappearEffect);
}

AlbumCollectionsRevealPopupCardView& AlbumCollectionsCardsRevealPopup::AddCard()
{
    auto& card = _cardTemplate.Create(_cardsContent.Get());
    _cardViews.push_back(&card);
    return card;
}

void AlbumCollectionsCardsRevealPopup::AddListeners()
{
    BaseWindow::AddListeners();
    _collectButton->Clicked.Add(this, &AlbumCollectionsCardsRevealPopup::OnCollectClicked);
    _collectButton->Object().SetActive(false); // a tap there hurries, too
    _hurryButton->Clicked.Add(this, &AlbumCollectionsCardsRevealPopup::Hurry);
    WindowOpened.Add(this, [this] { Forget(RevealAsync()); });
}

void AlbumCollectionsCardsRevealPopup::RemoveListeners()
{
    _collectButton->Clicked.Remove(this, &AlbumCollectionsCardsRevealPopup::OnCollectClicked);
    _hurryButton->Clicked.Remove(this, &AlbumCollectionsCardsRevealPopup::Hurry);
    WindowOpened.Remove(this);
    BaseWindow::RemoveListeners();
}

void AlbumCollectionsCardsRevealPopup::Hurry()
{
    // Stays set for the rest of the popup, so steps that haven't begun yet skip their delays, too.
    _isHurried = true;
    if (_appearEffect->IsPlaying())
        _appearEffect->Complete();
    for (auto& card : _cardViews)
        card->Hurry();
}

Task<> AlbumCollectionsCardsRevealPopup::RevealAsync()
{
    auto token = Token();
    // Keeps the message until after the try block, because a coroutine can't await inside a catch
    // handler.
    std::string problem;
    try
    {
        co_await ShowPackAsync(token);
        co_await ShowCardsAsync(token);
    }
    catch (const OperationCancelled&)
    {
    }
    catch (...)
    {
        problem = engine::Describe(std::current_exception());
    }
    // When the popup goes, its parts go first, and that is no problem.
    co_await NextFrame(token);
    if (!problem.empty())
        LogError("A pack of cards opens badly: {}", problem);
    // The player gets the cards all the same.
    _collectButton->Object().SetActive(true);
    _cardsRevealEffect->Play();
}

Task<> AlbumCollectionsCardsRevealPopup::ShowPackAsync(CancellationToken token)
{
    // An appear effect that was cut short doesn't end the show by itself. Only the popup's own
    // token does, and it is checked right after.
    co_await WasCancelled(_appearEffect->PlayAsync(token));
    token.ThrowIfCancelled();
    if (!_pack)
        co_return;
    // Not awaited: the cards start while the pack is still tearing.
    Forget(_pack->OpenEffect().PlayAsync(token));
    if (!_isHurried)
        co_await Delay(BeforeCardsFly, token);
}

Task<> AlbumCollectionsCardsRevealPopup::ShowCardsAsync(CancellationToken token)
{
    std::vector<AnyTask> flights;
    // The number of flights so far is the card's index, so the first one starts without delay.
    for (auto& card : _cardViews)
        flights.push_back(card->AppearAsync(_cardsPackPlaceHolder, _shinesContent,
                                            _isHurried ? 0 : BetweenFlights * static_cast<float>(flights.size())));
    // No card turns over until all of them have finished their flight.
    co_await WhenEveryOne(std::move(flights));
    std::vector<AnyTask> turns;
    for (auto& card : _cardViews)
    {
        token.ThrowIfCancelled();
        turns.push_back(card->RevealAsync());
        // Counted from the start of a turn, not from its end, so neighbouring turns may overlap.
        // The third card begins about 0.56 seconds after the first, and a tap ends this wait and
        // those that follow.
        double next = Time::Now + BetweenTurns;
        co_await WaitUntil([this, next] { return _isHurried || Time::Now >= next; }, token);
    }
    co_await WhenEveryOne(std::move(turns));
}

void AlbumCollectionsCardsRevealPopup::OnCollectClicked()
{
    // Unsubscribed at the first click, before anyone is told, so that a second tap during the
    // flight doesn't announce it again.
    _collectButton->Clicked.Remove(this, &AlbumCollectionsCardsRevealPopup::OnCollectClicked);
    CollectButtonClicked();
}

Task<> AlbumCollectionsCardsRevealPopup::HideCardsAsync(Vec2 target)
{
    auto token = Token();
    _disappearEffect->Play();
    std::vector<AnyTask> flights;
    for (auto& card : _cardViews)
        flights.push_back(card->DisappearAsync(target, BetweenDepartures * static_cast<float>(flights.size())));
    // The same task is raced against the time limit and also let go, since it may still be running
    // when the limit wins. With five cards the last one leaves after 0.2 seconds, well within 1.5.
    auto all = WhenEveryOne(std::move(flights));
    Forget(all);
    co_await WhenAny(all, Delay(LongestFlight, token));
}
}
