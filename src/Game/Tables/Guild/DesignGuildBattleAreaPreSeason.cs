/*
 * Keeps the pre-season areas in the row type of DesignGuildBattleArea, but finds them by id or
 * world alone, without the area type.
 */
namespace Brimoth;

/// <summary>The areas of the pre-season, in which the opponent is made up.</summary>
public sealed class DesignGuildBattleAreaPreSeason()
    : KeyTable<int, DesignGuildBattleArea.Data>(r => new DesignGuildBattleArea.Data(r), row => row.id)
{
    /// <inheritdoc cref="DesignGuildBattleArea._apItemTypeList"/>
    public List<int> _apItemTypeList = [];

    private Dictionary<int, DesignGuildBattleArea.Data> _dicDataFromWorldId = [];

    public DesignGuildBattleArea.Data? GetDataFromWorldId(int worldId) => _dicDataFromWorldId.GetValueOrDefault(worldId);

    public override void CalcData()
    {
        // This override doesn't call the base, so it has to fill the inherited index itself.
        _dicData = IndexByUnique(row => row.id);
        _dicDataFromWorldId = IndexByUnique(row => row.worldId);
    }

    public override void GlobalCalcData() => _apItemTypeList = DesignGuildBattleArea.Data.Tickets(_data);
}
