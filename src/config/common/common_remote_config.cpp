#include "config/common/common_remote_config.h"

#include "engine/base/log.h"

namespace velmora
{
void CommonConfigEntry::Describe(Columns<CommonConfigEntry>& columns)
{
    columns.Required("Name", &CommonConfigEntry::Name)
        .Required("Value", &CommonConfigEntry::Value)
        .Of<AConfigPayload>();
}

void CommonRemoteConfig::SetConfigEntries(const std::vector<CommonConfigEntry>& entries)
{
    _entries = {};
    for (auto& entry : entries)
        if (!_entries.TryAdd(entry.Name, entry.Value))
            LogWarning("CommonRemoteConfig: has multiple values for the same entry. Value will be skipped, Name={}",
                       entry.Name);
}

const std::string* CommonRemoteConfig::FindValue(const std::string& entryName, bool isRequired) const
{
    auto* value = _entries.Find(entryName);
    if (!value && isRequired)
        LogWarning("CommonRemoteConfig: has no entry, entryName={}", entryName);
    return value;
}
}
