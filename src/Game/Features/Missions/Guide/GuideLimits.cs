using Slot = Brimoth.DesignEquipment.Data.Slot;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>
/// The goal before pays for some goals of the guide. Whoever can buy nothing with that now has done far more than is asked, or has locked or
/// sold it, and is through. Missions can't be so generous: they come back, and would pay for an empty purse.
/// </summary>
public static class GuideLimits
{
    /// <summary>Nothing that it counts can be bought now, or <see cref="GoalLimits"/> says that nothing ever can.</summary>
    public static bool IsExhausted(CriteriaData criteria) => (TYPE)criteria._type switch
    {
        TYPE.Equip_GradeUp_Target => !GearWays.GetRows((Slot)criteria._conditionList[0]).Exists(EquipmentManager.Instance.IsReadyToUpgrade),
        TYPE.KeepMark_LevelUp => !KeepMarkManager.Instance.IsNew(),
        TYPE.GetSoulStone => !SoulStoneManager.Instance.CheckGacha(),

        // The way to more power may have given them all food before.
        TYPE.Pet_Lvup => PetManager.Instance._list.Values.Any(static pet => pet._level > 1) && PetManager.Instance.GetAllLevelUpList().Count == 0,

        // The last points have come, and lie in other power-ups.
        TYPE.Stat_LevelUp_Target => CUser.IsGrownUp
            && TableManager.Require<DesignUpgrade>().Require(criteria._conditionList[0]) is { _type: DesignUpgrade.Data.Type.Upgrade } powerUp
            && !LevelWays.CanPay(powerUp),

        // He has spent it before he was asked to, and the next one takes hours.
        TYPE.Item_Use when criteria.MatchesFirst(ItemIds.DungeonKey) => Global.Instance._inventory.GetCount(ItemIds.DungeonKey) == 0,

        // It is meant for the first treasure.
        TYPE.Item_Use when criteria.MatchesFirst(ItemIds.Gold) => TreasureManager.Instance.GetList().Count > 0,
        TYPE.Item_Use when criteria.MatchesFirst(ItemIds.TraitPoints) => !HeroWays.ToTraits().Any(),
        TYPE.Item_Use when criteria.MatchesFirst(ItemIds.MasteryPoints) => !SkillWays.ToMasteries().Any(),
        _ => GoalLimits.IsExhausted(criteria),
    };
}
