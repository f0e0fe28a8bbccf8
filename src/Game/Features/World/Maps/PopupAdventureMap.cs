/*
 * Builds a map with one button for each adventure world, placed by the coordinates in its table
 * row. A click opens PopupAdventureStageInfo for that world, and InitPopup opens the same popup at
 * once when the player returns from a known stage.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>The island of the adventures, each at its place.</summary>
public sealed class PopupAdventureMap : PopupBase
{
    /// <param name="returnStageId">The stage that the player comes from, whose list opens again; 0 for none.</param>
    public void InitPopup(int returnStageId)
    {
        MakeWorld();
        // An id without a table row, such as 0, leaves just the map.
        if (TableManager.Require<DesignStage>().GetData(returnStageId) is { } stage)
        {
            SelectWorld(stage._worldId);
        }
    }

    private static void SelectWorld(int worldId) => PopupManager.Open<PopupAdventureStageInfo>().InitPopup(worldId);

    private void MakeWorld()
    {
        var worlds = TableManager.Require<DesignWorld>()._adventureWorldList;
        worlds.ForEach(AddWorld);
        Node.Require<CurrencyBar>("MoneyPosition").Show(worlds.Select(world => world._needItemType));
    }

    private void AddWorld(DesignWorld.Data world)
    {
        var site = Node.Require("WorldRoot").AddChild(Node.Require("Prefab_WorldBtn"));
        site.Name = $"{world._id}";
        site.Position = new Vector3(world._posX, world._posY, 0);
        site.SetIcon("Icon", world._sprite);
        site.SetText("Name", world._name);
        var stageCount = TableManager.Require<DesignStage>().GetLastStage(world._id);
        // The gauge sets the clears in this world against the number of its last stage, which
        // serves as the total.
        site.SetGauge("Progress", StageManager.Instance.IsClearCount(world._id), stageCount);
        site.OnClick("", () => SelectWorld(world._id));
    }
}
