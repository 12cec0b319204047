/*
 * Opens the name field with the present name as its hint, passes on what is entered, and then
 * closes.
 */
#include "branches/flagship/SubbranchStorefrontSetNameViewController.h"

#include "branches/Subbranch.h"
#include "branches/flagship/SubbranchFlagshipStoreViewController.h"

namespace cafe {

void SubbranchStorefrontSetNameViewController::Open(Callback<const std::string&> onSucSetName) {
    Show(SubbranchScreenKind::StackPop, Subbranch::ab_flagship, [this, onSucSetName] {
        // CurrentCity() is dereferenced, so a store must have been shown before.
        View->SetHint(Subbranch::GetFlagshipName(*SubbranchFlagshipStoreViewController::Instance().CurrentCity()));
        View->onNamed.Add(this, [this, onSucSetName](const std::string& name) {
            onSucSetName(name);
            Close();
        });
    });
}

} // namespace cafe
