/*
 * Borrows a pooled item, shows it at this object's place and lets timers end both.
 */
#include "core/pools/SimplePoolObjectInstanser.h"

#include "core/lifetime/SceneLifetimeObject.h"
#include "core/pools/Pools.h"
#include "engine/events/Streams.h"

namespace Vrumble {

DEFINE_TYPE(SimplePoolObjectInstanser,
            BASES(Component) FIELD_AS("template", itemTemplate) FIELDS(lifeTime) CALLS(InstantiateTemplate))

void SimplePoolObjectInstanser::InstantiateTemplate() {
    const Handle<Transform> item = Pools::Extract(itemTemplate->GetTransform(), &GetTransform());
    item->SetLocalPosition({});
    item->SetLocalRotation({});
    AddToScene(Streams::Timer(lifeTime).Subscribe([item](Unit) { Pools::PutBack(item); }));
    // As a root, this object no longer goes down with its former parent.
    GetTransform().SetParent(nullptr);
    // With a lifeTime of 7 the item moves back under its pool's holder at 7 seconds, so destroying
    // this object at 8 doesn't take it along.
    DestroyAfter(&Owner(), lifeTime + 1);
}

}  // namespace Vrumble
