/*
 * Looks up how a type of collected item is shown and flies one instance of it to the goal.
 * ShowCollectableAsync tells of the release and the arrival; between them FlyAsync creates the
 * flying object, tells when it has grown, and leaves a burst at the end. Flights share nothing but
 * the settings and the events, so several can run at once.
 */
#include "items/collectables/collectable_controller.h"

#include "engine/base/disposable.h"
#include "engine/base/log.h"
#include "engine/events/tell.h"
#include "engine/scene/destroy_at_end.h"
#include "grid/views/tone_color_bubble.h"

#include <algorithm>

namespace velmora
{
// ---- Settings

void CollectableSettings::Describe(Fields<CollectableSettings>& fields)
{
    fields("collectableEntries", &CollectableSettings::CollectableEntries);
}

void CollectableSettings::CollectableEntry::Describe(Fields<CollectableEntry>& fields)
{
    fields("type", &CollectableEntry::Type);
    fields("template", &CollectableEntry::CollectableTemplate);
    fields("blowEffect", &CollectableEntry::BlowEffect);
    fields("hasPopEffect", &CollectableEntry::HasPopEffect);
    fields("durationSeconds", &CollectableEntry::DurationSeconds);
}

const CollectableSettings::CollectableEntry* CollectableSettings::Find(GridItemType type) const
{
    auto entry = std::ranges::find(CollectableEntries, type, &CollectableEntry::Type);
    // Points into the vector, so it holds only while CollectableEntries isn't changed. Of two
    // entries with the same type, the first wins.
    return entry == CollectableEntries.end() ? nullptr : &*entry;
}

bool CollectableSettings::HasPopEffect(GridItemType type) const
{
    auto* entry = Find(type);
    return entry && entry->HasPopEffect;
}

float CollectableSettings::GetDuration(GridItemType type) const
{
    auto* entry = Find(type);
    return entry ? entry->DurationSeconds : DefaultDuration;
}

// ---- Flights

Task<> CollectableController::ShowCollectableAsync(GridItemType type, Collectable::Settings settings,
                                                   CancellationToken token)
{
    Tell("An item is collected", CollectableReleased, type);
    // Without an entry or a template there is nothing to wait for, but the arrival is still told,
    // so listeners get both events for such a type too.
    if (auto* entry = _settings.Find(type); entry && entry->CollectableTemplate)
        co_await FlyAsync(*entry, settings, token);
    else
        LogWarning("Nothing is set up to be seen when {} is collected", EnumName(type));
    Tell("A collected item arrives", CollectableReachedGoal, type);
}

Task<> CollectableController::FlyAsync(const CollectableSettings::CollectableEntry& entry,
                                       Collectable::Settings settings, CancellationToken token)
{
    Ref<Collectable> collectable = entry.CollectableTemplate.Create();
    // The guard lives as long as this coroutine, so the flying object is also removed when
    // PlayAsync throws.
    auto gone = DestroyAtEnd(collectable);
    if (GridItemTypeToColors::HasColor(entry.Type))
        ShowTone(collectable->Object(), GridItemTypeToColors::ColorsOf(entry.Type).front());
    // The handler keeps its own copy of the type and needn't read the entry when the event comes.
    collectable->ScaleComplete.Add(&entry, [this, type = entry.Type]
                                   { Tell("A collected item flies", CollectableScaled, type); });
    co_await collectable->PlayAsync(settings, std::move(token));
    if (!entry.BlowEffect)
        co_return;
    auto& blow = entry.BlowEffect.Create();
    blow.Object().SetPosition(settings.EndPosition);
    // Not awaited and given an empty token: the item counts as arrived while the burst still
    // plays, and a cancel of the flight doesn't reach it.
    Forget(blow.PlayAsync({}));
}
}
