/*
 * Chooses the graphics quality once the remote configs report a change and the feature is enabled.
 * A saved level is taken over; otherwise the machine's memory, graphics card and processors are
 * judged. Both ways end in SetQuality, which applies, saves and logs the level.
 */
#include "level/quality/quality_manager.h"

#include "engine/container/container.h"
#include "engine/outside/machine.h"
#include "engine/scene/scene_manager.h"
#include "engine/visuals/graphics_quality.h"

#include <algorithm>

namespace velmora
{
namespace
{
struct Needs
{
    Quality quality;
    int systemMemory;
    int graphicsMemory;
    int processors;
    int shaderLevel;
};
// Ordered from the most demanding down, because Judge returns the first class whose needs are all
// met. 8192 MB of memory, 512 MB of graphics memory, 8 processors and shader level 45 fail Ultra
// and High on graphics memory alone and give Medium.
constexpr Needs Classes[] = {
    {Quality::Ultra, 3072, 1024, 8, 40}, {Quality::High, 2048, 768, 6, 30}, {Quality::Medium, 1024, 512, 4, 25}};

Quality JudgeThisMachine()
{
    auto& machine = Machine::This();
    auto& card = GraphicsCard::InUse;
    // A card without memory of its own takes what it needs of the machine's.
    int graphicsMemory = card.memoryMegabytes ? card.memoryMegabytes : machine.memoryMegabytes / 2;
    return QualityManager::Judge(machine.memoryMegabytes, graphicsMemory, machine.processorCount,
                                 card.shaderLevel / 10);
}
}

Quality QualityManager::Judge(int systemMemory, int graphicsMemory, int processors, int shaderLevel)
{
    for (auto& needs : Classes)
        if (systemMemory >= needs.systemMemory && graphicsMemory >= needs.graphicsMemory &&
            processors >= needs.processors && shaderLevel >= needs.shaderLevel)
            return needs.quality;
    return velmora::Quality::Low;
}

void QualityManager::OnIsConfigsDownloadedChanged()
{
    if (!_features.IsFeatureEnabled(FeatureType::QualitySettings))
        return;
    // -1 stands for nothing saved, as real levels start at 0.
    int saved = _preferences.GetInt(QualityKey, -1);
    SetQuality(saved < 0 ? JudgeThisMachine() : static_cast<velmora::Quality>(saved));
}

void QualityManager::SetQuality(velmora::Quality quality)
{
    // The first real choice passes, since _quality starts as Unknown; repeating the present one
    // neither saves nor logs again.
    if (std::exchange(_quality, quality) == quality)
        return;
    int level = std::clamp(static_cast<int>(quality), 0, GraphicsQuality::Highest);
    GraphicsQuality::Level = level;
    _preferences.SetInt(QualityKey, level);
    _serverLog.SendClientLog(fmt::format("Current Quality: {}", EnumName(static_cast<velmora::Quality>(level))));
}

namespace
{
class QualityInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override { container.Bind<QualityManager>(); }
};
const RegisterNamed<IInstaller, QualityInstaller> QualityInstallerRegistered;
}
}
