#pragma once

#include "config/remote/remote_config_provider.h"
#include "config/remote/remote_configs_downloader.h"
#include "config/tables/csv_parser.h"
#include "config/targeting/config_availability.h"
#include "engine/container/lifecycle.h"

#include <algorithm>
#include <concepts>
#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace velmora
{
// What it takes to read configuration files: one dependency for all who do.
class RemoteConfigFiles
{
public:
    RemoteConfigFiles(IRemoteConfigProvider& provider, IRemoteConfigsDownloader& downloader,
                      ConfigAvailabilityValidator& validator)
        : Provider(provider)
        , Downloader(downloader)
        , Validator(validator)
    {
    }

    // A table that another one names: its rows that are for this player. Nothing when there is no such file.
    template <class Row>
    std::optional<std::vector<Row>> TryReadTable(const std::string& file) const
    {
        auto text = Provider.TryGetConfig(file, true);
        if (!text)
            return {};
        auto rows = CSVParser::Parse<Row>(*text, file);
        std::erase_if(rows, [this](auto& row) { return !Validator.IsAvailable(row); });
        return rows;
    }

    IRemoteConfigProvider& Provider;
    IRemoteConfigsDownloader& Downloader;
    ConfigAvailabilityValidator& Validator;
};

// Reads one configuration file into its feature: when its container starts, if the file is there, and again after
// every download. Most files are a table with rows for everybody, and the class below reads them. Consumers read in the
// order in which they were bound, and what is wrong with one file is that one's alone. Where a server has spoilt it,
// the one that came with the game helps out.
class BaseRemoteConfigInitializer : public IInitializable
{
public:
    void Initialize() override;

protected:
    BaseRemoteConfigInitializer(std::string configName, RemoteConfigFiles& files)
        : _configName(std::move(configName))
        , _files(files)
    {
    }
    virtual void ParseConfig(const std::string& config) = 0;
    const std::string& ConfigName() const { return _configName; }

    // The rows of a table. One that can't be read is left out, or is the game's own where that has the same; when none
    // can be read, or it is no table at all, all are the game's own.
    template <class Row>
    std::vector<Row> ReadRows(const std::string& config,
                              bool (*isSame)(const Row& spoilt, const Row& own) = nullptr) const
    {
        if (!CSVParser::HasHeading<Row>(config))
            return ReadOwnRows<Row>();
        std::optional<std::vector<Row>> own;
        auto rows = CSVParser::ParseAndMend<Row>(
            config, _configName,
            [&](Row& spoilt)
            {
                if (!own)
                    own = ReadOwnRows<Row>();
                auto found = std::ranges::find_if(*own, [&](auto& row) { return isSame && isSame(spoilt, row); });
                if (found == own->end())
                    return false;
                spoilt = *found;
                return true;
            });
        return rows.empty() && own ? *own : rows;
    }
    // The same for a table without which nobody could play: one without rows is spoilt, too.
    template <class Row>
    std::vector<Row> ReadVitalRows(const std::string& config,
                                   bool (*isSame)(const Row& spoilt, const Row& own) = nullptr) const
    {
        auto rows = ReadRows<Row>(config, isSame);
        return rows.empty() ? ReadOwnRows<Row>() : rows;
    }

    // Whether the row is for this player, now.
    bool IsAvailable(const AConfigPayload& row) const { return _files.Validator.IsAvailable(row); }
    const RemoteConfigFiles& Files() const { return _files; }

private:
    void OnConfigDownloaded(const bool& isConfigDownloaded);
    void Read(bool isRequired);
    template <class Row>
    std::vector<Row> ReadOwnRows() const
    {
        return CSVParser::Parse<Row>(ReadPackaged().value_or(""), _configName);
    }
    std::optional<std::string> ReadPackaged() const;

    bool _hasRead = false;
    std::string _configName;
    RemoteConfigFiles& _files;
};

// A table whose rows go to its model as they are: those that are meant for this player. Such a reader is a few lines
// beside the model, and one more in the feature's installer:
//
//     class HourlyBonusConfigInitializer : public TableInitializer<HourlyBonusConfig>
//     {
//     public:
//         HourlyBonusConfigInitializer(RemoteConfigFiles& files, HourlyBonusConfigService& service)
//             : TableInitializer(UrlPaths::HourlyBonusConfig, files,
//                                [&](auto rows) { service.SetConfigurations(std::move(rows)); })
//         {
//         }
//     };
template <class Row>
class TableInitializer : public BaseRemoteConfigInitializer
{
protected:
    TableInitializer(std::string configName, RemoteConfigFiles& files, std::function<void(std::vector<Row> rows)> use)
        : BaseRemoteConfigInitializer(std::move(configName), files)
        , _use(std::move(use))
    {
    }

private:
    void ParseConfig(const std::string& config) override
    {
        auto rows = ReadRows<Row>(config);
        if constexpr (std::derived_from<Row, AConfigPayload>)
            std::erase_if(rows, [this](auto& row) { return !IsAvailable(row); });
        _use(std::move(rows));
    }
    std::function<void(std::vector<Row> rows)> _use;
};

// The same for a model that wants all rows, in the table's order: one that judges them when they are needed, or that
// sells something. What was sold is owed, whoever the row is for by then.
template <class Row>
class WholeTableInitializer : public BaseRemoteConfigInitializer
{
protected:
    WholeTableInitializer(std::string configName, RemoteConfigFiles& files,
                          std::function<void(std::vector<Row> rows)> use)
        : BaseRemoteConfigInitializer(std::move(configName), files)
        , _use(std::move(use))
    {
    }
    // Those that are for this player now.
    std::vector<Row> Available(std::vector<Row> rows) const
    {
        std::erase_if(rows, [this](auto& row) { return !IsAvailable(row); });
        return rows;
    }

private:
    void ParseConfig(const std::string& config) override { _use(ReadRows<Row>(config)); }
    std::function<void(std::vector<Row> rows)> _use;
};
}
