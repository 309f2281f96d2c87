/*
 * Ties the attribution service to the shared deep link adapter: the base is instantiated for that
 * service, the overrides take it by reference, and a link it has resolved comes in through a
 * private handler.
 */
#pragma once
// The source of a campaign's links.

#include "framework/links/deep/ADeepLinkAdapter.h"
#include "framework/tracking/attribution/IAttributionService.h"

namespace Qorv {

class SingularDeepLinkAdapter : public AServiceDeepLinkAdapter<IAttributionService> {
public:
    std::string GetDisplayName() const override { return "Singular Deep Link"; }

protected:
    using AServiceDeepLinkAdapter::Initialize, AServiceDeepLinkAdapter::Terminate;
    void Initialize(IAttributionService& service) override;
    void Terminate(IAttributionService& service) override {}

private:
    void OnLinkResolved(const IAttributionService::ResolvedLink& link);
};

} // namespace Qorv
