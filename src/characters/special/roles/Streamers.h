#pragma once

#include "characters/special/pops/Pop_SpCus_BringGoods.h"
#include "characters/special/roles/CallingVisitor.h"

// The two streamers: each gives goods for a film.
namespace cafe {

class Streamer : public CallingVisitor {
public:
    virtual std::vector<DefaultGoods> GetAward() const = 0;

protected:
    virtual Pop_SpCus_BringGoods::PersonType Person() const = 0;

private:
    void OnBorn() final { Run(ILoop()); }
    engine::Routine ILoop();
    void Fill(Pop_SpCus_BringGoods& pop) const;
};

// The first streamer brings coins by the hall's idle income, and members by those it has.
class SpecialCustomer_Overwrite_DaiHuoZhuBo final : public Streamer {
public:
    static constexpr std::string_view TARGER_ID = "special_cus_2003";
    std::string_view ID() const override { return TARGER_ID; }
    std::vector<DefaultGoods> GetAward() const override;

private:
    Pop_SpCus_BringGoods::PersonType Person() const override { return Pop_SpCus_BringGoods::PersonType::Streamer1; }
};

// The second one brings one of the things that practice for the best series won so far brings.
class SpecialCustomer_Overwrite_DaiHuoZhuBo2 final : public Streamer {
public:
    static constexpr std::string_view TARGER_ID = "special_cus_2008";
    std::string_view ID() const override { return TARGER_ID; }
    std::vector<DefaultGoods> GetAward() const override;

private:
    Pop_SpCus_BringGoods::PersonType Person() const override { return Pop_SpCus_BringGoods::PersonType::Streamer2; }
};

} // namespace cafe
