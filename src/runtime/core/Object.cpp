/*
 * Ends objects, whose memory may outlast dispose, and frees the Life that their weak references
 * share.
 */
#include "runtime/core/Object.h"

namespace rt {

void detail::release(Life* life)
{
    if (--life->refs == 0)
        delete life;
}

Object::~Object()
{
    if (!life_)
        return;
    life_->object = nullptr;
    detail::release(life_);
}

void Object::dispose()
{
    if (disposed_)
        return;
    // onDispose may drop the last other Ref; this one keeps the object until it returns.
    Ref<Object> hold(this);
    disposed_ = true;
    onDispose();
}

detail::Life* Object::life()
{
    if (!life_)
        life_ = new detail::Life{this, 1};
    return life_;
}

} // namespace rt
