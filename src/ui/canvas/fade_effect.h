#pragma once

#include "engine/tasks/task.h"
#include "engine/widgets/image.h"
#include "game.h"

namespace velmora
{
// The black sheet over everything, while the picture changes behind it.
class FadeEffectView : public Component
{
public:
    static void Describe(Fields<FadeEffectView>& fields);

    Image& FillImage() const { return *_fillImage; }
    float Duration() const { return _duration; }

private:
    Ref<Image> _fillImage;
    float _duration = 0.5f;
};

// Makes the screen black, and shows it again.
class FadeEffectPresenter
{
public:
    explicit FadeEffectPresenter(FadeEffectView& view)
        : _view(view)
    {
    }
    Task<> FadeInAsync();
    Task<> FadeOutAsync();

private:
    Ref<FadeEffectView> _view;
};
}
