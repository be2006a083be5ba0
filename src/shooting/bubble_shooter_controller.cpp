#include "shooting/bubble_shooter_controller.h"

#include "actions/bubble_actions_executor.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"
#include "engine/widgets/canvas.h"
#include "grid/bubble_events.h"
#include "grid/grid_item_types.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
// Of bubbles that can't be made, before the shooter leaves it for the next shot.
constexpr int MostFailures = 5;
}

BubbleShooterController::BubbleShooterController(
    AimHelperContainerModel& aimHelperContainer, IAimModel& aim, IBubbleCreator& creator, IGridItemGenerator& generator,
    InactiveGridItemTypeQueueCleaner& cleaner, BubblesCounterModel& counter, BubbleShooterInteractionModel& interaction,
    BubbleShooterModel& model, CameraModel& camera, GridItemTypeQueue& queue, ShootBehaviourProvider& behaviours,
    IBubbleShooterView& view, BubbleViewsRepository& grid, Lazy<IBubbleLevelController> level)
    : _aim(aim)
    , _aimHelperContainer(aimHelperContainer)
    , _creator(creator)
    , _generator(generator)
    , _cleaner(cleaner)
    , _counter(counter)
    , _interaction(interaction)
    , _model(model)
    , _camera(camera)
    , _queue(queue)
    , _behaviours(behaviours)
    , _view(view)
    , _grid(grid)
    , _level(std::move(level))
{
    MessageDispatcher::AddListener(BubbleEvents::IntroFinished, this, &BubbleShooterController::OnIntroFinished);
    MessageDispatcher::AddListener(BubbleEvents::SnappedBubble, this, &BubbleShooterController::OnSnappedBubble);
}

void BubbleShooterController::InitializeLevel()
{
    _view.SetActive(false);
    _aimHelperContainer.AimContainer = _view.AimHelperContainer();
    _view.GetCanvas().SetCamera(_camera.Main.Get());
}

void BubbleShooterController::Dispose()
{
    _ctSource.Cancel();
}

// ---- The queue

Task<> BubbleShooterController::CreateInitialBubblesAsync()
{
    for (int i = 0; i < _initialBubblesCount; i++)
        _queue.Enqueue(_generator.Generate());
    _view.SetActive(true);
    _view.RotateTriggered.Add(this, &BubbleShooterController::OnRotateTriggered);
    co_await AdjustBubblesAsync();
    _model.Initialize();
    Tell("The shooter is full", InitialBubblesCreated);
}

Task<> BubbleShooterController::AdjustBubblesAsync()
{
    _model.SetIsBubblesSwitching(true);
    Disposable switching([this] { _model.SetIsBubblesSwitching(false); });
    auto created = CreateMissingBubbles();
    std::vector<AnyTask> moves;
    for (int i = _queue.Size() - 1; i >= 0; i--)
    {
        auto item = _queue.ElementAt(i);
        if (auto bubble = item ? created.find(item->Id) : created.end(); bubble != created.end())
            moves.push_back(ShowBubbleAsync(bubble->second, i));
        else if (item && IsShown(item->Id))
            moves.push_back(_view.ChangeIndexAsync(_view.Get(item->Id).Object(), i, _ctSource.Token()));
    }
    if (auto front = _queue.First(); front && IsShown(front->Id))
    {
        _aimingMode =
            GridItemTypes::PayableBoosters.Contains(front->Type) ? AimingMode::ToBubble : AimingMode::ToFreePlace;
        Tell("The shooter's bubbles change",
             [&]
             {
                 MessageDispatcher::SendMessageData(BubbleEvents::ChangedShooterBubble,
                                                    ChangedShooterBubbleMessagePayload{&_view.Get(front->Id)});
             });
    }
    try
    {
        co_await WhenEveryOne(std::move(moves));
    }
    catch (...)
    {
        LogFailure("Moving the shooter's bubbles", std::current_exception());
    }
}

bool BubbleShooterController::IsShown(GridItemId id) const
{
    auto* bubble = _view.BubbleViews().Find(id);
    return bubble && *bubble;
}

// A bubble that can't be made, or was destroyed, would block the shooter for good. Another one takes its place; a
// booster just leaves.
std::map<GridItemId, Ref<IBubbleView>> BubbleShooterController::CreateMissingBubbles()
{
    std::map<GridItemId, Ref<IBubbleView>> created;
    auto isMissing = [&](auto& slot) { return slot && !IsShown(slot->Id) && !created.contains(slot->Id); };
    for (int failures = 0; failures < MostFailures;)
    {
        auto& slots = _queue.Items();
        auto missing = std::ranges::find_if(slots, isMissing);
        if (missing == slots.end())
            break;
        GridItem item = **missing;
        _view.Destroy(item.Id);
        try
        {
            created.emplace(item.Id, _creator.Create(item.Type, item.Id));
            continue;
        }
        catch (...)
        {
            LogFailure(fmt::format("Making a {} bubble for the shooter", EnumName(item.Type)),
                       std::current_exception());
        }
        failures++;
        int place = static_cast<int>(missing - slots.begin());
        _queue.Remove(place);
        if (!_singleUseGridItems.erase(item.Id))
            _queue.Insert(place, _generator.Generate());
    }
    return created;
}

Task<> BubbleShooterController::ShowBubbleAsync(Ref<IBubbleView> bubble, int index)
{
    Tell("The shooter gets a bubble", BubbleCreated, index, *bubble);
    co_await _view.SetBubbleAsync(*bubble, index, _ctSource.Token());
    if (auto* appearing = bubble ? bubble->Object().Get<IShooterAsyncInitialize>() : nullptr)
        co_await appearing->Initialize();
}

Task<std::optional<GridItem>> BubbleShooterController::NextFromQueueAsync()
{
    if (_ctSource.IsCancelled())
        co_return {};
    if (auto front = _queue.Dequeue())
        _view.Destroy(front->Id);
    _queue.Enqueue(_generator.Generate());
    auto next = _queue.First();
    if (next)
        co_await AdjustBubblesAsync();
    co_return next;
}

Task<> BubbleShooterController::TryClearInactiveTypesAndUpdateQueueAsync()
{
    if (_cleaner.Clean())
        for (auto& [id, bubble] : OrderedMap(_view.BubbleViews()))
            if (!_queue.Any([&](auto& slot) { return slot && slot->Id == id; }))
                _view.Destroy(id);
    if (_queue.First())
        co_await AdjustBubblesAsync();
    else
        co_await NextFromQueueAsync();
}

Task<> BubbleShooterController::AddBubbleAsync(GridItem gridItem, IShooterAdditionalBubbleProvider& provider)
{
    if (!_queue.First())
    {
        _queue.Dequeue();
        _queue.Enqueue(_generator.Generate());
    }
    _singleUseGridItems[gridItem.Id] = &provider;
    _queue.Insert(0, gridItem);
    auto adjusting = AdjustBubblesAsync();
    bool isThere = IsShown(gridItem.Id);
    co_await adjusting;
    if (!isThere)
        throw std::runtime_error(fmt::format("The shooter can't take a {} bubble", EnumName(gridItem.Type)));
    Tell("The shooter gets a bubble", ShooterReceivedAdditionalBubble, gridItem.Type);
}

void BubbleShooterController::OnRotateTriggered()
{
    bool isWhole = !_queue.Any([](auto& slot) { return !slot; });
    if (_interaction.AimingAllowed() && !_aim.IsAiming() && isWhole && !_model.IsRotationLocked() &&
        !_model.IsBubblesSwitching())
        Forget(SwapBubblesInQueueAsync());
}

Task<> BubbleShooterController::SwapBubblesInQueueAsync()
{
    _model.SetIsBubblesSwitching(true);
    Disposable switching([this] { _model.SetIsBubblesSwitching(false); });
    Ref<IBubbleView> from = _view.Get(_queue.First().value().Id);
    _queue.Swap(_queue.Size());
    Ref<IBubbleView> to = _view.Get(_queue.First().value().Id);
    Tell("The shooter's bubbles are swapped", BubbleSwapping, to->Type());
    co_await AdjustBubblesAsync();
    if (from && to)
        MessageDispatcher::SendMessageData(BubbleEvents::SwappedShooterBubble,
                                           SwappedShooterBubbleMessagePayload{from.Get(), to.Get()});
}

// ---- Shots

DisposableAction BubbleShooterController::RegisterShootInput(IBubbleShootTrigger& shootTrigger)
{
    shootTrigger.ShootTriggered.Add(this, &BubbleShooterController::OnShootTriggered);
    return DisposableAction([this, &shootTrigger]
                            { shootTrigger.ShootTriggered.Remove(this, &BubbleShooterController::OnShootTriggered); });
}

Task<> BubbleShooterController::OnShootTriggeredAsync()
{
    auto front = _queue.First();
    if (!front)
        co_return;
    _ctSource.Cancel();
    _ctSource = CancellationSource();
    auto token = _ctSource.Token();
    _firedBubble = nullptr;
    _hasSnapped = false;
    try
    {
        co_await FireAsync(token);
        co_return;
    }
    catch (...)
    {
        if (!token.IsCancelled())
            _logger.Error("The shot failed: {}", Describe(std::current_exception()));
    }

    // However a shot ends, no bubble is left in the air and the player can go on.
    if (_firedBubble && !_grid.Get(_firedBubble->Id()))
    {
        _firedBubble->Object().Destroy();
        _view.Destroy(front->Id);
    }
    if (!token.IsCancelled() && !_hasSnapped)
        co_await _level->InvalidateStateAsync();
}

Task<> BubbleShooterController::FireAsync(CancellationToken token)
{
    auto target = _aim.AimTargetPosition();
    auto touch = _aim.TouchPosition();
    _model.LastShotAimPoints = _aim.Points();
    Tell("A shot begins", ShootTriggered);

    if (auto provider = _singleUseGridItems.find(_queue.First()->Id); provider != _singleUseGridItems.end())
        Tell("A shot begins", &IShooterAdditionalBubbleProvider::OnShooterAdditionalBubbleFiring, provider->second);
    _firedBubble = _view.Get(_queue.First()->Id);
    auto type = _firedBubble->Type();
    Take();
    _counter.FiredBubblesCount++;
    Tell("A shot begins", BubbleFiring, type);

    co_await EndOfFrame(token);
    _firedBubble->Object().SetPosition(*FrontBubblePosition());
    co_await FlyAsync(_behaviours.GetProvider(type), touch, target, token);
    MessageDispatcher::SendMessageData(BubbleEvents::FiredBubble, type);
}

// The level goes on when the shot has found its cell. A behaviour that never gets there, or never says so, has failed;
// what it shows afterwards may take as long as it likes.
Task<> BubbleShooterController::FlyAsync(IShootBehaviour& behaviour, Vec2 touch, std::optional<Vec2> target,
                                         CancellationToken token)
{
    CancellationSource flight{token};
    Disposable landing([&] { flight.Cancel(); });
    auto shot = behaviour.ShootAsync(_firedBubble, touch, target, _aimingMode, flight.Token());
    double end = Time::Now + BubbleActionsExecutor::StuckDurationSec;
    auto isTooLate = WaitUntil([this, end] { return !_hasSnapped && Time::Now >= end; }, flight.Token());
    if (co_await WhenAny({shot, isTooLate}) == 1)
        throw TimedOut("It has no end");
    if (!_hasSnapped)
        throw std::runtime_error("It has found no cell");
}

IBubbleView* BubbleShooterController::Take()
{
    auto item = _queue.Take();
    if (!item)
        return nullptr;
    if (auto singleUse = _singleUseGridItems.extract(item->Id))
    {
        _queue.Dequeue();
        Tell("The shooter's bubble is taken", &IShooterAdditionalBubbleProvider::OnShooterAdditionalBubbleTaken,
             singleUse.mapped());
    }
    Tell("The shooter's bubble is taken", BubbleTaking, item->Type);
    return &_view.Take(item->Id);
}
}
