/*
 * Takes one turn as a player would: waits until the shooter may aim, works out which cells can be
 * reached, lets the finder pick a target and fires through BotHands. Without a target, a booster
 * or a random cell stands in. The waits for aiming, cells and the verdict are limited and throw on
 * timeout, which the run loop turns into a run that ended with an exception.
 */
#include "tools/bots/bot.h"

#include "foundation/collections/list_extensions.h"
#include "tools/bots/patience.h"

namespace velmora
{
namespace
{
constexpr double SecondsToAim = 10;
constexpr double SecondsToFindEdges = 3;
constexpr double SecondsToJudge = 60; // far longer than any shot's effects
}

// ---- Its hands

bool BotHands::AimingAllowed() const
{
    return _interaction.AimingAllowed() && !_model.IsBubblesSwitching() && _queue.First() &&
           _shooter.View().BubbleViews().size() > 1;
}

std::vector<GridItemType> BotHands::Bubbles() const
{
    std::vector<GridItemType> types;
    for (auto& slot : _queue.Items())
        if (slot)
            types.push_back(slot->Type);
    return types;
}

Task<> BotHands::ShootAsync(AutomatedTestLevelTargetVo target, CancellationToken token)
{
    _aim.CalculateAimingPositionBasedOnTouch(target.AimPosition, FrontBubblePosition(), _shooter.AimingMode());
    _aim.SetAimTargetPosition(target.Position);
    co_await SetProperShooterBubbleAsync(target.GridItemType);
    token.ThrowIfCancelled(); // the level may have ended while the bubbles moved
    co_await _shooter.OnShootTriggeredAsync();
}

Task<> BotHands::SetProperShooterBubbleAsync(GridItemType type)
{
    constexpr int MostSwaps = 2;
    // After the second swap nothing is checked again: whatever is in front then gets fired. A
    // chargeable booster in front ends the swapping too, whatever type was asked for.
    for (int swaps = 0; swaps < MostSwaps; swaps++)
    {
        auto front = _queue.First().value().Type;
        if (front == GridItemType::ChargeableBooster || front == type)
            co_return;
        co_await _shooter.SwapBubblesInQueueAsync();
    }
}

// ---- Its mind

void Bot::InitializeLevel()
{
    MessageDispatcher::AddListener(BubbleEvents::LevelResult, this, &Bot::OnLevelResult);
}

Task<> Bot::ShootAsync(CancellationToken token)
{
    co_await NextFrame(token);
    if (!AimingAllowed())
        co_await WaitPatiently([this] { return AimingAllowed(); }, SecondsToAim, "Aiming allowed ended by timeout",
                               token);
    auto edges = co_await FindEdgesAsync(token);
    auto bubbles = _hands.Bubbles();
    auto target = _finder.GetTarget(bubbles, edges, _views);
    // Using the booster takes the whole turn: nothing is fired, and no verdict is awaited.
    if (!target && _booster && _booster->CanConsumeShooterBubble())
        co_return co_await _booster->ConsumeShooterBubbleAsync();
    if (!target)
    {
        // FindEdgesAsync returns at least one edge or throws, so there is something to draw from.
        auto [edge, cell] = ListExtensions::GetRandom(edges);
        target = {edge.AimPoint, edge.Position, bubbles.front(), cell};
    }

    // A fresh source before the shot: a result that arrives while the shot is still under way
    // counts, and one left from an earlier shot doesn't.
    auto judged = (_judged = {}).Task();
    co_await _hands.ShootAsync(*target, token);
    if (!co_await EndsWithin(WaitFor(judged, token), SecondsToJudge))
        throw TimedOut("The level doesn't judge the shot");
}

// Bubbles may hang too high to be reached: then the grid has to come down.
Task<Edges> Bot::FindEdgesAsync(CancellationToken token)
{
    auto edges = _edges.Calculate(_hands.FrontBubblePosition(), _views);
    if (!edges.empty())
        co_return edges;
    // Not awaited, since the edges are calculated anew each frame and the first ones that turn up
    // are enough.
    Forget(_container.TryAnimateAsync(true));
    co_await WaitPatiently(
        [&]
        {
            edges = _edges.Calculate(_hands.FrontBubblePosition(), _views);
            return !edges.empty();
        },
        SecondsToFindEdges, "Snap positions was not found", token);
    co_return edges;
}
}
