#pragma once

#include "services/accounts.h"

namespace services
{
// Stands in for the database in the cloud: JSON documents in collections, a file each. A document belongs to the
// account that it is named after, and nobody else may read or write it.
class DocumentStore
{
public:
    DocumentStore(const CloudFolder& cloud, const Accounts& accounts)
        : _folder(cloud.path)
        , _accounts(accounts)
    {
    }
    ServiceSwitches switches{"Document store"};

    // Nothing when there is none.
    engine::Task<std::optional<engine::Json>> ReadAsync(std::string collection, std::string document);
    engine::Task<> WriteAsync(std::string collection, std::string document, engine::Json data);
    // Writes what is in the changes, and leaves the rest of the document as it is. See Merge.
    engine::Task<> UpdateAsync(std::string collection, std::string document, engine::Json changes);

private:
    std::filesystem::path FileOf(const std::string& collection, const std::string& document) const;

    std::filesystem::path _folder;
    const Accounts& _accounts;
};
}
