/*
 * Remembers paid orders in two places: an encrypted file lists them, and a text in the player's
 * save names the delivered ones. Note writes the file at once, Delivered touches only the save,
 * and Read at the next start drops from the file what the save names.
 */
#include "services/purchases/PaidOrders.h"

#include "core/FileUtil.h"
#include "core/SecretHelper.h"
#include "platform/Tools.h"
#include "startup/GameDataManager.h"
#include "startup/saves/TempUserData.h"

namespace cafe {
namespace {

constexpr const char* kFile = "PaidOrders";
constexpr std::string_view kDelivered = "DeliveredOrders";

} // namespace

const std::vector<PaidOrders::Order>& PaidOrders::Read() {
    const std::string text = FileUtil::ReadFile(kFile);
    if (!text.empty()) {
        orders_ = JsonUtil::FromJson<std::vector<Order>>(SecretHelper::AESDecrypt(text), kFile).value_or(orders_);
        if (std::erase_if(orders_, &IsDelivered) > 0) {
            Write();
        }
    }
    return orders_;
}

std::optional<PaidOrders::Order> PaidOrders::Note(const std::string& name, int product) {
    // The store's name may tell who bought it.
    const Order order{Tools::md5(name.empty() ? Tools::RandomString(24, true) : name), product};
    // Both are needed: the save still knows orders that Read has dropped from the list.
    if (std::ranges::find(orders_, order.id, &Order::id) != orders_.end() || IsDelivered(order)) {
        return std::nullopt;
    }
    orders_.push_back(order);
    Write();
    return order;
}

void PaidOrders::Delivered(const Order& order) {
    auto& texts = GameDataManager::Record<TempUserData>();
    // The space keeps the end of one id and the start of the next from reading as a third.
    texts.Set(kDelivered, texts.Get(kDelivered) + order.id + " ");
}

bool PaidOrders::IsDelivered(const Order& order) {
    return GameDataManager::Record<TempUserData>().Get(kDelivered).find(order.id) != std::string::npos;
}

void PaidOrders::Write() const {
    FileUtil::WriteFile(kFile, SecretHelper::AESEncrypt(JsonUtil::ToJson(orders_)));
}

} // namespace cafe
