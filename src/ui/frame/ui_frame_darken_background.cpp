#include "ui/frame/ui_frame_darken_background.h"

namespace velmora
{
namespace
{
const RegisterComponent<UIFrameDarkenBackground> UIFrameDarkenBackgroundRegistered;
}

void UIFrameDarkenBackground::Describe(Fields<UIFrameDarkenBackground>& fields)
{
    fields("image", &UIFrameDarkenBackground::_image);
}

// It may be changed before the first popup shows it.
Color UIFrameDarkenBackground::DefaultIntensity()
{
    if (!_defaultIntensity)
        _defaultIntensity = _image->Tint();
    return *_defaultIntensity;
}

void UIFrameDarkenBackground::SetIntensity(float intensity)
{
    DefaultIntensity();
    _image->SetAlpha(intensity);
}

void UIFrameDarkenBackground::ResetIntensity()
{
    _image->SetTint(DefaultIntensity());
}
}
