namespace Brimoth;

/// <summary>Which relics are open, and what they cost. Shared by client and server.</summary>
public static class RelicRules
{
    private const int WorldsAhead = 5;
    private const int GateStage = 6;

    /// <summary>The world that must be cleared before a group opens; 0 for a group that is open from the start.</summary>
    public static int GetGateWorld(DesignRelicGroup.Data group)
    {
        var worlds = TableManager.Get<DesignWorld>();
        var order = worlds?.GetData(group._world)?._order - WorldsAhead;
        return worlds?._data.Find(world => world.IsNormalWorld() && world._order == order)?._id ?? 0;
    }

    public static bool IsGroupOpen(int relicGroup, IStageRecords stages) =>
        TableManager.Get<DesignRelicGroup>()?.GetData(relicGroup) is { } group
        && (GetGateWorld(group) == 0 || stages.IsClear(GetGateWorld(group), GateStage));

    /// <summary>The price of the next level, and the rubies for each missing unit of it; null at the last level.</summary>
    /// <param name="level">0 for a relic that is still to be made.</param>
    public static (OrderedDictionary<int, long> Items, float RubiesPerUnit)? GetPrice(int relicId, int level)
    {
        if (level == 0)
        {
            return TableManager.Get<DesignRelic>()?.GetData(relicId) is { } row ? (row._needItem, row._needItemRubyValue) : null;
        }

        return TableManager.Get<DesignRelicLevel>()?.GetData(relicId, level + 1) is { } next
            ? (next._needItem, next._needItemRubyValue)
            : null;
    }
}
