#pragma once

#include "animation/effect.h"
#include "engine/widgets/label.h"

#include <deque>

namespace velmora
{
// The number of shots left, big on the shooter.
class BubbleShooterShotsLeftView : public Component
{
public:
    static void Describe(Fields<BubbleShooterShotsLeftView>& fields);

    int Value() const { return _value; }
    void UpdateShotsLeftText(int shots);
    // Counts up one by one.
    void AnimateUpdateShotsLeftText(int difference);
    // There are few left.
    void PlayReminderEffect();
    void Show() { Object().SetActive(true); }
    void Hide() { Object().SetActive(false); }

private:
    void ShowNumber(int shots);
    Task<> CountAsync();

    Ref<Label> _shotsLeftText;
    Ref<Effect> _textHighlightEffect;
    Ref<Effect> _reminderEffect;
    int _value = 0;
    std::deque<int> _animationsQueue; // numbers still to be shown
    bool _isCounting = false;
};
}
