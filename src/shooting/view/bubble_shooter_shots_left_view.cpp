#include "shooting/view/bubble_shooter_shots_left_view.h"

#include "engine/tweens/sequence.h"
#include "engine/tweens/tweens.h"

namespace velmora
{
namespace
{
const RegisterComponent<BubbleShooterShotsLeftView> Registered;
constexpr Vec2 HighlightScale{0.3f, 0.3f};
constexpr float HighlightSeconds = 0.15f;
constexpr Vec2 ReminderScale{0.4f, 0.4f};
constexpr float ReminderSeconds = 0.6f;
constexpr Color ReminderTint{1, 0.25f, 0.2f};
}

void BubbleShooterShotsLeftView::Describe(Fields<BubbleShooterShotsLeftView>& fields)
{
    fields("shotsLeftText", &BubbleShooterShotsLeftView::_shotsLeftText);
}

void BubbleShooterShotsLeftView::UpdateShotsLeftText(int shots)
{
    _value = shots;
    _shotsLeftText->SetText(std::to_string(shots));
}

void BubbleShooterShotsLeftView::AnimateUpdateShotsLeftText(int difference)
{
    _animationsQueue.clear();
    for (int i = 1; i <= difference; i++)
        _animationsQueue.push_back(_value + i);
    if (!_isCounting)
        Forget(CountAsync());
}

Task<> BubbleShooterShotsLeftView::CountAsync()
{
    _isCounting = true;
    while (!_animationsQueue.empty())
    {
        UpdateShotsLeftText(_animationsQueue.front());
        _animationsQueue.pop_front();
        _reminderEffect.Complete();
        co_await PunchScale(_shotsLeftText->Object(), HighlightScale, HighlightSeconds, 1).AsTask(Token());
    }
    _isCounting = false;
}

void BubbleShooterShotsLeftView::PlayReminderEffect()
{
    _reminderEffect.Complete();
    _reminderEffect = Sequence(*_shotsLeftText)
                          .Append(PunchScale(_shotsLeftText->Object(), ReminderScale, ReminderSeconds, 3))
                          .Join(Tint(*_shotsLeftText, ReminderTint, ReminderSeconds / 2).Loops(2, Loop::Yoyo));
}
}
