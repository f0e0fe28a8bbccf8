namespace Brimoth;

/// <summary>The floors of a tower around the player's progress, the highest on top ("World/FloorColumn").</summary>
public sealed class FloorColumn : Component
{
    /// <summary>Below and above the highest floor that is cleared.</summary>
    private const int _showFloorCount = 20;

    private List<int> _floors = [];

    private RowList List => Node.Require<RowList>();

    /// <summary>Lists the floors, and selects the one to be fought next.</summary>
    /// <param name="select">Gets the number of a floor that was pressed.</param>
    public void Init(int worldId, Action<int> select)
    {
        var cleared = StageManager.Instance.GetLastStage(worldId);
        var lowest = Math.Max(cleared - _showFloorCount, 1);
        var highest = Math.Min(cleared + _showFloorCount, TableManager.Require<DesignStage>().GetLastStage(worldId));
        _floors = [.. Enumerable.Range(lowest, highest - lowest + 1).Reverse()];
        List.Fill(_floors, (row, floor) =>
        {
            Fill(row, WorldEntry.RequireStage(worldId, floor));
            row.OnClick("Bg", () => select(floor));
        });

        var next = WorldEntry.GetNextStage(worldId);
        List.Focus(_floors.IndexOf(next));
        select(next);
    }

    public void ShowSelected(int floor)
    {
        foreach (var (row, number) in List.Rows.Zip(_floors))
        {
            row.SetActive("Select", number == floor);
        }
    }

    private static void Fill(Node row, DesignStage.Data stage)
    {
        row.Name = $"{stage._stage}";
        row.SetIcon("Bg/Picture", stage._sprite);
        row.SetText("Title/FloorLabel", Texts.Floor, stage._stage);
        row.SetActive("Clear", StageManager.Instance.IsClear(stage));
        row.SetActive("Close", !StageManager.Instance.IsOpen(stage));
        row.Require<RewardRow>("ItemCardPosition").ShowNextWin(stage);
        if (row.SetActive("Title/Artifact", stage._getArtifact.Count > 0))
        {
            var artifact = TableManager.Require<DesignArtifact>().Require(stage._getArtifact[0]);
            row.SetIcon("Title/Artifact/Icon", artifact._sprite);
            row.SetText("Title/Artifact/Value", TableManager.GetContentsFunctionValue(artifact._contentsFunctionData[0]));
        }

        row.Require<UIGrid>("Title").Reposition();
    }
}
