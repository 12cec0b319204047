/*
 * Sets what groups say about sorting, fading and taps, and tells the scene when a value really
 * differs. Sorting reports a new order, and `AlphaGroup` only a new look.
 */
#include "engine/draw/SortingGroup.h"

#include "engine/scene/Scene.h"
#include "engine/templates/ComponentType.h"

namespace engine {

COMPONENT(SortingGroup);
COMPONENT(AlphaGroup);
COMPONENT(ClipArea);

namespace {

// Setting the same value again, even in every frame, costs no new sorting.
template <class T>
void Change(T& value, T wanted) {
    if (value != wanted) {
        value = wanted;
        Scene::Get().OrderChanged();
    }
}

} // namespace

void SortingGroup::SetLayer(SortingLayer layer) {
    Change(layer_, layer);
}
void SortingGroup::SetOrder(int order) {
    Change(order_, order);
}
void SortingGroup::SetSortsForItself(bool own) {
    Change(ownSorting_, own);
}

void AlphaGroup::SetAlpha(float alpha) {
    if (alpha != alpha_) {
        alpha_ = alpha;
        Scene::Get().LookChanged();
    }
}

void AlphaGroup::SetTakesTaps(bool takesTaps) {
    if (takesTaps != takesTaps_) {
        takesTaps_ = takesTaps;
        Scene::Get().LookChanged(); // the order of drawing tells what takes taps
    }
}

} // namespace engine
