/*
 * Takes over title and message whenever the native loading dialog reports a change, and switches
 * the node on if that dialog is shown and has any words, otherwise off.
 */
#include "ui/widgets/UILoadRes.h"

#include "engine/templates/ComponentType.h"
#include "platform/NativeLoadingDialog.h"

namespace cafe {

COMPONENT(UILoadRes);

void UILoadRes::Created() {
    BaseMonoClass::Created();
    NativeLoadingDialog::Instance().onChanged.Add(this, &UILoadRes::Refresh);
}

void UILoadRes::Refresh() {
    const NativeLoadingDialog& dialog = NativeLoadingDialog::Instance();
    Title->SetText(dialog.Title());
    Message->SetText(dialog.Message());
    GetNode().SetActive(dialog.IsShown() && !(dialog.Title() + dialog.Message()).empty());
}

} // namespace cafe
