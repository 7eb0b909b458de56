/*
 * Connects two buttons to a pool stocked with at least ten free items, and queues what was taken
 * so that it goes back oldest first.
 */
#include "core/pools/PoolsTest.h"

#include "core/pools/Pools.h"
#include "engine/ui/controls/Button.h"

namespace Vrumble {

DEFINE_TYPE(PoolsTest, BASES(Component) FIELDS(extractButton, putBackButton, itemTemplate))

void PoolsTest::OnCreate() {
    if (!extractButton || !putBackButton || !itemTemplate) return;
    Own(extractButton->Clicked().Add([this] { Extract(); }));
    Own(putBackButton->Clicked().Add([this] { PutBack(); }));
    Pools::InitCommonPool(*itemTemplate, 10);
}

void PoolsTest::Extract() {
    items.push_back(Pools::Extract(*itemTemplate));
}

void PoolsTest::PutBack() {
    if (items.empty()) return;
    // An item destroyed meanwhile gives null, which Pools::PutBack answers with false; its entry
    // is dropped all the same.
    Pools::PutBack(items.front().Get());
    items.pop_front();
}

}  // namespace Vrumble
