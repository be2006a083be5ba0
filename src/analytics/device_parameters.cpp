#include "analytics/analytics_event_parameters_builder.h"
#include "engine/drawing/screen.h"
#include "engine/outside/machine.h"

#include <fmt/format.h>

namespace velmora
{
using Builder = AnalyticsEventParametersBuilder;

Builder& Builder::SetGraphicsDeviceName()
{
    return Set(ServerLogFields::GraphicsDeviceName, GraphicsCard::InUse.name);
}

Builder& Builder::SetOperatingSystem()
{
    return Set(ServerLogFields::OperatingSystem, Machine::This().system);
}

Builder& Builder::SetProcessorType()
{
    return Set(ServerLogFields::ProcessorType, Machine::This().processor);
}

Builder& Builder::SetMaxTextureSize()
{
    return Set(ServerLogFields::MaxTextureSize, GraphicsCard::InUse.maxTextureSize);
}

Builder& Builder::SetGraphicsMemorySize()
{
    return Set(ServerLogFields::GraphicsMemorySize, GraphicsCard::InUse.memoryMegabytes);
}

Builder& Builder::SetSystemMemorySize()
{
    return Set(ServerLogFields::SystemMemorySize, Machine::This().memoryMegabytes);
}

Builder& Builder::SetGraphicsShaderLevel()
{
    return Set(ServerLogFields::GraphicsShaderLevel, GraphicsCard::InUse.shaderLevel);
}

Builder& Builder::SetProcessorCount()
{
    return Set(ServerLogFields::ProcessorCount, Machine::This().processorCount);
}

// Whatever has shaders can draw them.
Builder& Builder::SetSupportsShadows()
{
    return Set(ServerLogFields::SupportsShadows, GraphicsCard::InUse.shaderLevel > 0);
}

Builder& Builder::SetResolution()
{
    return Set(ServerLogFields::Resolution, fmt::format("{:.0f}x{:.0f}", Screen::Size.x, Screen::Size.y));
}

// No camera or rounded corner covers a part of a desktop's window.
Builder& Builder::SetSafeAreaResolution()
{
    return Set(ServerLogFields::SafeAreaResolution, fmt::format("{}x{}", Screen::Size.x, Screen::Size.y));
}

Builder& Builder::SetDpi()
{
    return Set(ServerLogFields::Dpi, Screen::DotsPerInch);
}

// How many dots of the screen stand for one of a usual one.
Builder& Builder::SetMaxSDKScreenDensity()
{
    constexpr float UsualDotsPerInch = 96;
    return Set(ServerLogFields::MaxSdkScreenDensity, Screen::DotsPerInch / UsualDotsPerInch);
}

Builder& Builder::SetIs_ASTC_12x12()
{
    return Set(ServerLogFields::IsASTC12x12, GraphicsCard::InUse.hasAstc);
}

Builder& Builder::SetIs_ETC2_RGBA8()
{
    return Set(ServerLogFields::IsETC2RGBA8, GraphicsCard::InUse.hasEtc2);
}

Builder& Builder::SetIs_ETC2_RGBA1()
{
    return Set(ServerLogFields::IsETC2RGBA1, GraphicsCard::InUse.hasEtc2);
}

Builder& Builder::SetIs_ETC2_RGBA8Crunched()
{
    return Set(ServerLogFields::IsETC2RGBA8Crunched, GraphicsCard::InUse.hasEtc2);
}

Builder& Builder::SetIs_ETC_RGB4()
{
    return Set(ServerLogFields::IsETCRGB4, GraphicsCard::InUse.hasEtc1);
}

Builder& Builder::SetIs_ETC_RGB4Crunched()
{
    return Set(ServerLogFields::IsETCRGB4Crunched, GraphicsCard::InUse.hasEtc1);
}
}
