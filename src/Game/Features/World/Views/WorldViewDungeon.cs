using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>The dungeons, the worlds of patterns and those of passive skills.</summary>
public sealed class WorldViewDungeon : WorldViewBase
{
    private static readonly WorldMapType[] Kinds = [WorldMapType.Dungeon, WorldMapType.Pattern, WorldMapType.Passive];

    public override void MakeList() => List.Fill(
        Kinds.SelectMany(kind => TableManager.Require<DesignWorld>().GetWorldMapTypeList(kind) ?? []),
        (row, world) => row.Add<DungeonViewCard>().Init(world));

    public override bool UpdateNew()
    {
        var isAnyNew = false;
        foreach (var row in List.Rows)
        {
            isAnyNew |= row.Require<DungeonViewCard>().UpdateNew();
        }

        return isAnyNew;
    }

    public override void UpdateStageClear() => MakeList();

    public override void InitSelect(int worldId, int stage) => PopupManager.Open<PopupWorldDungeonSelect>().InitPopup(worldId);
}
