#pragma once

#include "core/Common.h"

namespace cafe {

// A value that tells who shows it. Writing the same value again tells them, too.
template <class T>
class ModelProperty {
public:
    ModelProperty() = default;
    explicit ModelProperty(T value) : m_Value(std::move(value)) {}

    const T& Value() const { return m_Value; }
    void SetValue(T value) {
        m_Value = std::move(value);
        UpdateValue();
    }
    void SetValueNotListenter(T value) { m_Value = std::move(value); }
    void UpdateValue() const { onValueChanged(); }

    Listeners<> onValueChanged;

private:
    T m_Value{};
};

} // namespace cafe
