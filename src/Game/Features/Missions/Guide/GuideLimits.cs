using Slot = Brimoth.DesignEquipment.Data.Slot;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>
/// The goal before pays for some goals of the guide. Whoever can buy nothing with that has done far more than is asked, or has locked or spent
/// it, and is through.
/// </summary>
public static class GuideLimits
{
    public static bool IsExhausted(CriteriaData criteria) => (TYPE)criteria._type switch
    {
        TYPE.Equip_GradeUp_Target => !GearWays.GetRows((Slot)criteria._conditionList[0]).Exists(EquipmentManager.Instance.IsReadyToUpgrade),
        TYPE.KeepMark_LevelUp => !KeepMarkManager.Instance.IsNew(),
        TYPE.GetSoulStone => !SoulStoneManager.Instance.CheckGacha(),

        // It is meant for the first treasure.
        TYPE.Item_Use when criteria.MatchesFirst(ItemIds.Gold) => TreasureManager.Instance.GetList().Count > 0,
        TYPE.Item_Use when criteria.MatchesFirst(ItemIds.TraitPoints) => !HeroWays.ToTraits().Any(),
        TYPE.Item_Use when criteria.MatchesFirst(ItemIds.MasteryPoints) => !SkillWays.ToMasteries().Any(),
        _ => GoalLimits.IsExhausted(criteria),
    };
}
