namespace Brimoth;

/// <summary>The points that the held pieces of a slot gather: their levels.</summary>
internal struct SlotPoints
{
    private int _levels;
    private int _neverGrown;

    public void Add(Equipment? record)
    {
        if (record is null)
        {
            _neverGrown++;
        }
        else
        {
            _levels += record._level;
        }
    }

    /// <summary>A piece that never grew counts 1 where levels count, and nothing where enchants do.</summary>
    public readonly int Count(DesignEquipmentBonusLevel.Data.CheckType check) => check switch
    {
        DesignEquipmentBonusLevel.Data.CheckType.Level => _levels + _neverGrown,
        DesignEquipmentBonusLevel.Data.CheckType.Enchant => _levels,
        _ => 0,
    };
}
