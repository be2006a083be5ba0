#pragma once

#include "engine/base/log.h"
#include "foundation/platform/app_store_page_redirector.h"

namespace velmora
{
// Asks the player to rate the game where they got it.
class IAppReviewHandler
{
public:
    virtual ~IAppReviewHandler() = default;
    virtual void RequestAppReview() = 0;
};

// Players rate it on the page where they can get it.
class StorePageAppReviewHandler : public IAppReviewHandler
{
public:
    explicit StorePageAppReviewHandler(IAppStorePageRedirector& store)
        : _store(store)
    {
    }
    void RequestAppReview() override { _store.RedirectToAppPageOnStore(); }

private:
    IAppStorePageRedirector& _store;
};

// Where games aren't rated.
class FallbackAppReviewHandler : public IAppReviewHandler
{
public:
    void RequestAppReview() override { LogInfo("FallbackAppReviewHandler : App Review Requested"); }
};
}
