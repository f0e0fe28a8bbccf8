/*
 * Holds heroes by their inventory index and keeps a second lookup by design id in step with it.
 */
namespace Brimoth;

/// <summary>The player's heroes.</summary>
public sealed class CharInven : Inven<Character>
{
    public enum ConditionType
    {
        Attribute = 0,
        Nation = 1,
        Fame = 2,
        Max = 3,
    }

    /// <summary>Heroes stay whatever their count.</summary>
    public override void Add(long idx, Character data)
    {
        if (_list.TryGetValue(idx, out var old))
        {
            // The new data may have another design id: if index 7 goes from design 10 to 11, key
            // 10 must go, or it would still find the replaced hero.
            _listForDesignId.Remove(old._designId);
        }

        _list[idx] = data;
        _listForDesignId[data._designId] = data;
    }

    /// <summary>How many heroes have that trait.</summary>
    public int GetCount(ConditionType type, int val) => _list.Values.Count(hero => val == type switch
    {
        ConditionType.Attribute => hero.GetDesignCharacterAttribute()?._id,
        ConditionType.Nation => hero.GetDesignCharacterNation()?._id,
        ConditionType.Fame => hero.GetDesignCharacterFame()?._id,
        _ => null,
    });
}
