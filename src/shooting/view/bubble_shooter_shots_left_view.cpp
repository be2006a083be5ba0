#include "shooting/view/bubble_shooter_shots_left_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<BubbleShooterShotsLeftView> BubbleShooterShotsLeftViewRegistered;
}

void BubbleShooterShotsLeftView::Describe(Fields<BubbleShooterShotsLeftView>& fields)
{
    fields("shotsLeftText", &BubbleShooterShotsLeftView::_shotsLeftText);
    fields("textHighlightEffect", &BubbleShooterShotsLeftView::_textHighlightEffect);
    fields("reminderEffect", &BubbleShooterShotsLeftView::_reminderEffect);
}

void BubbleShooterShotsLeftView::UpdateShotsLeftText(int shots)
{
    _animationsQueue.clear(); // they are out of date
    ShowNumber(shots);
}

void BubbleShooterShotsLeftView::ShowNumber(int shots)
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
        ShowNumber(_animationsQueue.front());
        _animationsQueue.pop_front();
        _reminderEffect->Complete();
        co_await _textHighlightEffect->PlayAsync(Token());
    }
    _isCounting = false;
}

void BubbleShooterShotsLeftView::PlayReminderEffect()
{
    _reminderEffect->Complete();
    _reminderEffect->Play();
}
}
