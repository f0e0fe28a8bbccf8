using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>Some goals count level-ups from the moment they begin, and can't be reached once everything is at its top level.</summary>
public static class GuideLimits
{
    /// <summary>Points that a goal asks to spend are paid so many times by the goal before.</summary>
    private const int PaidTimes = 2;

    public static bool IsExhausted(CriteriaData criteria) => (TYPE)criteria._type switch
    {
        TYPE.Altar_LvUpCount => AltarManager.Instance.GetDesignAltar()?.IsMaxLevel() == true,
        TYPE.KeepMark_LevelUp => AreKeepMarksMaxed(),
        TYPE.Pet_Lvup => PetManager.Instance._list.Values is { Count: > 0 } pets && !pets.Any(PetRules.HasNextLevel),
        TYPE.Item_Use when criteria.MatchesFirst(ItemIds.TraitPoints) => AreTraitsBeyond(criteria._value),
        TYPE.Item_Use when criteria.MatchesFirst(ItemIds.MasteryPoints) => AreMasteriesMaxed(),
        _ => false,
    };

    /// <summary>What monsters further on carry doesn't count until he has found some of it.</summary>
    private static bool AreKeepMarksMaxed() => KeepMarkManager.Instance._list.Count > 0
        && TableManager.Require<DesignKeepMark>()._data.TrueForAll(static row => KeepMarkManager.Instance.Get(row.id) is { } mark
            ? mark.GetDesignKeepMarkEnchant() is { } level && level.Next() is null
            : Global.Instance._inventory.GetCount(row.needItem) < 1);

    /// <summary>What the goal before has paid buys no level any more, since he has done much more than is asked.</summary>
    private static bool AreTraitsBeyond(long points)
    {
        var levelOf = CharacteristicManager.Instance.GetCharacteristicLevel;
        return TableManager.Require<DesignCharacteristic>()._data
            .TrueForAll(row => CharacteristicRules.FindOpenLevel(row.id, levelOf(row.id) + 1, levelOf) is not { } next
                || next._needItem.GetAt(0).Value > PaidTimes * points);
    }

    private static bool AreMasteriesMaxed() =>
        TableManager.Require<DesignMasteryPage>()._data.TrueForAll(static page => MasteryManager.Instance.GetComplete(page.page) >= 1);
}
