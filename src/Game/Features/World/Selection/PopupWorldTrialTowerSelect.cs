/*
 * Shows a tower's floors beside the summed effects of their artifacts. The sums are worked out
 * once in InitPopup, while UpdateSelectInfo redraws the name, description, power label and start
 * button for the selected floor.
 */
namespace Brimoth;

/// <summary>The floors of the trial tower, and what the artifacts from them add up to.</summary>
public sealed class PopupWorldTrialTowerSelect : PopupStageSelectBase
{
    private const int BonusTakenText = 830308;

    private FloorColumn Floors => Node.Require<FloorColumn>("Tower");

    public void InitPopup(int worldId)
    {
        ShowWorld(worldId);
        UpdateArtifactInfo();
        Node.OnClick("Buttons/StartBtn", StartBattle);
        Floors.Init(worldId, FocusStage);
    }

    protected override void UpdateSelectInfo()
    {
        var stage = SelectedStage;
        Floors.ShowSelected(_selectStage);
        Node.SetText("StageInfo/Name", stage.GetWorldName());
        Node.SetText("StageInfo/StageDesc", stage._description);
        // A world that must be opened first takes precedence: its message replaces the note on a
        // cleared floor, and it keeps the start button off even if the floor itself is open.
        var missing = WorldEntry.DescribeOpeningWorld(_designWorld);
        if (missing is not null)
        {
            Node.SetText("PowerLabel", missing).Color = NodeSetters.Lacking;
        }
        else if (Stages.IsClear(stage))
        {
            Node.SetText("PowerLabel", BonusTakenText).Color = Color.White;
        }

        Node.SetOn("Buttons/StartBtn", missing is null && Stages.IsOpen(stage));
    }

    private void UpdateArtifactInfo()
    {
        var artifacts = TableManager.Require<DesignStage>().GetArtifactList(_designWorld._id) ?? [];
        Node.FillGrid("StageInfo/RewardSum", Node.Require("StageInfo/Prefab_Artifact"), artifacts, ShowTotal);
    }

    private void ShowTotal(Node item, DesignArtifact.Data artifact)
    {
        // Counts the world's stage records whose first artifact is this one; further artifacts of
        // a stage are not looked at. Without records the count is 0, and the artifact is still
        // listed with a total of zero.
        var count = Stages.GetStage(_designWorld._id)?.Values
            .Count(record => record.GetDesignStage()?._getArtifact is [var id, ..] && id == artifact._id) ?? 0;
        var each = artifact._contentsFunctionData[0];
        // A new object holds the total, so the table's own row stays as it is. A value of 5 from 3
        // floors gives 15. Only the artifact's first function is summed, so it must have one.
        var total = new ContentsFunctionData
        {
            _designId = each._designId,
            _condition = each._condition,
            _value = each._value * count,
            _valuePlus = each._valuePlus * count,
        };
        item.Name = $"{artifact._id}";
        item.SetIcon("Icon", artifact._sprite);
        item.SetText("Value", TableManager.GetContentsFunctionDesc(total));
    }

    private void StartBattle()
    {
        if (WorldEntry.CheckOpeningWorld(_designWorld) && WorldEntry.CheckStage(SelectedStage))
        {
            WorldEntry.Enter(SelectedStage);
        }
    }
}
