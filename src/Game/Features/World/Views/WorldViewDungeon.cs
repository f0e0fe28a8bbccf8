/*
 * Builds a card for each world of three kinds, in the order of Kinds, and leaves locks and red
 * dots to the cards.
 */
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>The dungeons, the worlds of patterns and those of passive skills.</summary>
public sealed class WorldViewDungeon : WorldViewBase
{
    private static readonly WorldMapType[] Kinds = [WorldMapType.Dungeon, WorldMapType.Pattern, WorldMapType.Passive];

    /// <summary>
    /// Read from the nodes at each use, so there is no list to keep in step with MakeList.
    /// </summary>
    private List<DungeonViewCard> Cards => Node.Require("List/ScrollView/Grid").AllBelow<DungeonViewCard>();

    public override void MakeList() => List.Fill(
        Kinds.SelectMany(kind => TableManager.Require<DesignWorld>().GetWorldMapTypeList(kind) ?? []),
        (row, world) => row.Add<DungeonViewCard>().Init(world));

    public override bool UpdateNew()
    {
        var isAnyNew = false;
        foreach (var card in Cards)
        {
            // With || in place of |= the cards after the first dot would not be updated.
            isAnyNew |= card.UpdateNew();
        }

        return isAnyNew;
    }

    public override void UpdateStageClear() => Cards.ForEach(card => card.UpdateNotOpen());

    public override void InitSelect(int worldId, int stage) => PopupManager.Open<PopupWorldDungeonSelect>().InitPopup(worldId);
}
