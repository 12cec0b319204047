#pragma once

#include <cstdint>
#include <string_view>

namespace cafe {

// A cell that shows so many of some goods. The goods' own widgets are such cells; others find it on their node.
class IGoodsCell {
public:
    virtual void SetGoods(std::string_view goodsID, std::int64_t count) = 0;

protected:
    ~IGoodsCell() = default;
};

} // namespace cafe
