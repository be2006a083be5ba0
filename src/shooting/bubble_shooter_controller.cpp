#include "shooting/bubble_shooter_controller.h"

#include "engine/tasks/waits.h"
#include "engine/widgets/canvas.h"
#include "grid/bubble_events.h"
#include "grid/grid_item_types.h"

namespace velmora
{
BubbleShooterController::BubbleShooterController(
    AimHelperContainerModel& aimHelperContainer, IAimModel& aim, IBubbleCreator& creator, IGridItemGenerator& generator,
    InactiveGridItemTypeQueueCleaner& cleaner, BubblesCounterModel& counter, BubbleShooterInteractionModel& interaction,
    BubbleShooterModel& model, CameraModel& camera, GridItemTypeQueue& queue, ShootBehaviourProvider& behaviours,
    IBubbleShooterView& view, BubbleViewsRepository& grid, BubbleLevelInteractionModel& levelInteraction,
    Lazy<IBubbleLevelController> level)
    : _aimHelperContainer(aimHelperContainer)
    , _aim(aim)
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
    , _levelInteraction(levelInteraction)
    , _level(std::move(level))
{
    MessageDispatcher::AddListener(BubbleEvents::IntroFinished, this, &BubbleShooterController::OnIntroFinished);
}

void BubbleShooterController::InitializeLevel()
{
    _view.SetActive(false);
    _aimHelperContainer.AimContainer = _view.AimHelperContainer();
    _view.GetCanvas().SetCamera(_camera.Main.Get());
}

void BubbleShooterController::Dispose()
{
    _view.RotateTriggered.Remove(this, &BubbleShooterController::OnRotateTriggered);
    _ctSource.Cancel();
    MessageDispatcher::RemoveListener(BubbleEvents::IntroFinished, this, &BubbleShooterController::OnIntroFinished);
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
    InitialBubblesCreated();
}

Task<> BubbleShooterController::AdjustBubblesAsync()
{
    _model.SetIsBubblesSwitching(true);
    Disposable switching([this] { _model.SetIsBubblesSwitching(false); });
    std::vector<AnyTask> moves;
    for (int i = _queue.Size() - 1; i >= 0; i--)
        if (auto item = _queue.ElementAt(i))
            moves.push_back(_view.BubbleViews().Contains(item->Id)
                                ? _view.ChangeIndexAsync(_view.Get(item->Id).Object(), i, _ctSource.Token())
                                : CreateBubbleAsync(i));
    if (auto front = _queue.First())
    {
        _aimingMode =
            GridItemTypes::PayableBoosters.Contains(front->Type) ? AimingMode::ToBubble : AimingMode::ToFreePlace;
        MessageDispatcher::SendMessageData(BubbleEvents::ChangedShooterBubble,
                                           ChangedShooterBubbleMessagePayload{&_view.Get(front->Id)});
    }
    co_await WhenEveryOne(std::move(moves));
}

Task<> BubbleShooterController::CreateBubbleAsync(int index)
{
    auto item = _queue.ElementAt(index).value();
    Ref<IBubbleView> bubble = _creator.Create(item.Type, item.Id);
    BubbleCreated(index, *bubble);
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
    co_await AdjustBubblesAsync();
    ShooterReceivedAdditionalBubble(gridItem.Type);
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
    Ref<IBubbleView> from = _view.Get(_queue.First().value().Id);
    _queue.Swap(_queue.Size());
    Ref<IBubbleView> to = _view.Get(_queue.First().value().Id);
    BubbleSwapping(to->Type());
    co_await AdjustBubblesAsync();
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
    if (!token.IsCancelled() && !_levelInteraction.IsReactionsActive())
        co_await _level->InvalidateStateAsync();
}

Task<> BubbleShooterController::FireAsync(CancellationToken token)
{
    auto target = _aim.AimTargetPosition();
    auto touch = _aim.TouchPosition();
    _model.LastShotAimPoints = _aim.Points();
    ShootTriggered();

    if (auto provider = _singleUseGridItems.find(_queue.First()->Id); provider != _singleUseGridItems.end())
        provider->second->OnShooterAdditionalBubbleFiring();
    _firedBubble = _view.Get(_queue.First()->Id);
    auto type = _firedBubble->Type();
    Take();
    _counter.FiredBubblesCount++;
    BubbleFiring(type);

    co_await EndOfFrame(token);
    _firedBubble->Object().SetPosition(*FrontBubblePosition());
    co_await _behaviours.GetProvider(type).ShootAsync(_firedBubble, touch, target, _aimingMode, token);
    MessageDispatcher::SendMessageData(BubbleEvents::FiredBubble, type);
}

IBubbleView* BubbleShooterController::Take()
{
    auto item = _queue.Take();
    if (!item)
        return nullptr;
    if (auto singleUse = _singleUseGridItems.extract(item->Id))
    {
        _queue.Dequeue();
        singleUse.mapped()->OnShooterAdditionalBubbleTaken();
    }
    BubbleTaking(item->Type);
    return &_view.Take(item->Id);
}
}
