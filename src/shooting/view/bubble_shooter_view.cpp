#include "shooting/view/bubble_shooter_view.h"

#include "engine/input/input.h"
#include "engine/tasks/waits.h"
#include "engine/tweens/tweens.h"
#include "grid/scene_names.h"
#include "grid/views/around_rotator.h"
#include "level/file/bubble_level_vo.h"

#include <algorithm>
#include <stdexcept>

namespace velmora
{
namespace
{
const RegisterComponent<BubbleShooterView> BubbleShooterViewRegistered;
constexpr float WaitingBubbleScale = 0.8f;
}

void BubbleShooterView::Describe(Fields<BubbleShooterView>& fields)
{
    fields("bubbleLocations", &BubbleShooterView::_bubbleLocations);
    fields("locationConfigs", &BubbleShooterView::_locationConfigs);
    fields("rotateButton", &BubbleShooterView::_rotateButton)("canvas", &BubbleShooterView::_canvas);
    fields("aimHelperContainer", &BubbleShooterView::_aimHelperContainer);
    fields("animateTotalTime", &BubbleShooterView::_animateTotalTime)("hideEffect", &BubbleShooterView::_hideEffect);
}

void BubbleShooterView::ShooterBubbleLocationConfig::Describe(Fields<ShooterBubbleLocationConfig>& fields)
{
    fields("forWidth", &ShooterBubbleLocationConfig::ForWidth);
    fields("locations", &ShooterBubbleLocationConfig::Locations);
}

void BubbleShooterView::Construct(const IBubbleLevelVo* level, const IDynamicBubbleGameSettings& sizes)
{
    _sizes = &sizes;
    if (!level || level->Width() == BubbleLevelVo::DefaultWidth)
        return;
    auto config = std::ranges::find(_locationConfigs, level->Width(), &ShooterBubbleLocationConfig::ForWidth);
    if (config == _locationConfigs.end())
        return;
    // The front place stays the same object: others know it already.
    auto front = _bubbleLocations.front();
    front->SetPosition(config->Locations.front()->Position());
    _bubbleLocations = config->Locations;
    _bubbleLocations.front() = front;
}

Vec2 BubbleShooterView::ShooterBubblesCenter() const
{
    Vec2 sum;
    for (auto& location : _bubbleLocations)
        sum += location->Position();
    return sum / static_cast<float>(_bubbleLocations.size());
}

// ---- Bubbles

Task<> BubbleShooterView::SetBubbleAsync(IBubbleView& bubbleView, int index, CancellationToken token)
{
    auto& bubble = bubbleView.Object();
    bool hasPlace = index < std::ssize(_bubbleLocations);
    auto& location = hasPlace ? *_bubbleLocations[index] : *_bubbleLocations.back();
    _bubbleViews[bubbleView.Id()] = bubbleView;
    bubble.SetParent(&location, false);
    bubble.SetPosition(location.Position());
    bubble.SetLayer(Layers::Default);
    bubble.SetLocalScale(0);
    if (hasPlace) // who made it may hide it for a while
        return ScaleAsync(bubble, index, std::move(token));
    bubble.SetActive(false);
    return DoneTask();
}

Task<> BubbleShooterView::ChangeIndexAsync(SceneObject& bubble, int index, CancellationToken token)
{
    bool hasPlace = index < std::ssize(_bubbleLocations);
    bubble.SetActive(hasPlace);
    if (!hasPlace)
        return DoneTask();
    bubble.SetParent(_bubbleLocations[index].Get());
    return WhenEveryOne(MoveAsync(bubble, index, token), ScaleAsync(bubble, index, token));
}

Task<> BubbleShooterView::ScaleAsync(SceneObject& bubble, int index, CancellationToken token) const
{
    float scale = _sizes->BubbleSize() * (index == 0 ? 1 : WaitingBubbleScale);
    if (_animateTotalTime > 0)
        return Scale(bubble, scale, _animateTotalTime).AsTask(std::move(token), OnCancel::CompleteAndGoOn);
    bubble.SetLocalScale(scale);
    return DoneTask();
}

Task<> BubbleShooterView::MoveAsync(Ref<SceneObject> bubble, int index, CancellationToken token) const
{
    if (!IsWorking())
        co_return;
    if (_animateTotalTime > 0)
        co_await AroundRotator().RotateAsync(*bubble, _bubbleLocations[index]->Position(), ShooterBubblesCenter(),
                                             _animateTotalTime, std::move(token));
    if (bubble)
        bubble->SetLocalPosition({0, 0});
}

void BubbleShooterView::Destroy(GridItemId id)
{
    auto* bubble = _bubbleViews.Find(id);
    if (!bubble)
        return;
    if (*bubble)
        (*bubble)->Object().Destroy();
    _bubbleViews.Remove(id);
}

IBubbleView& BubbleShooterView::Get(GridItemId id) const
{
    if (auto* bubble = _bubbleViews.Find(id))
        return **bubble;
    throw std::out_of_range("The shooter doesn't hold bubble " + ToString(id));
}

IBubbleView& BubbleShooterView::Take(GridItemId id)
{
    auto& bubble = Get(id);
    _bubbleViews.Remove(id);
    return bubble;
}

// ---- The shooter

void BubbleShooterView::OnEnable()
{
    _rotateButton->Clicked.Add(this, &BubbleShooterView::Rotate);
}

void BubbleShooterView::OnDisable()
{
    _rotateButton->Clicked.Remove(this, &BubbleShooterView::Rotate);
}

void BubbleShooterView::Update()
{
    if (Input::WentUp(Key::Space))
        Rotate();
}
}
