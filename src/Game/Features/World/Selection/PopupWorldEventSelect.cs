/*
 * Lists an event world's stages and enters the selected one. InitPopup fills the rows before it
 * focuses a stage, because UpdateSelectInfo marks the selection by walking those rows. IsBarred
 * greys out stages by progress and power; Move checks these again, along with conditions that
 * concern the world and the stage in play.
 */
namespace Brimoth;

/// <summary>The stages of an event world, their monsters, and the move into one.</summary>
public sealed class PopupWorldEventSelect : PopupStageSelectBase
{
    private RowList List => Node.Require<RowList>("List");

    public void InitPopup(StageManager.ScheduleData data)
    {
        ShowWorld(data._designWorld._id);
        ShowEnd(data);
        Node.SetTexture("MapSelect/MapTexture", _designWorld._background);
        Node.OnClick("Move", Move);

        // Sorted because a row's position stands for its stage number: row 0 must be stage 1, with
        // no gaps, for the selection mark and the list's focus to be right.
        var stages = TableManager.Require<DesignStage>().GetDataFromWorld(_designWorld._id)!.Values.OrderBy(stage => stage._stage).ToList();
        List.Fill(stages, FillRow);
        // Prefers the stage in play, then the highest one that isn't barred, and falls back to
        // stage 1 when all are barred.
        FocusStage((stages.Find(WorldEntry.IsInPlay) ?? stages.FindLast(stage => !IsBarred(stage)))?._stage ?? 1);
        List.Focus(_selectStage - 1);
    }

    protected override void UpdateSelectInfo()
    {
        foreach (var (index, row) in List.Rows.Index())
        {
            row.SetActive("Select", index + 1 == _selectStage);
        }

        Node.SetOn("Move", !IsBarred(SelectedStage));
    }

    private static bool IsBarred(DesignStage.Data stage) => !Stages.IsOpen(stage) || WorldEntry.IsTooWeakFor(stage);

    private void FillRow(Node row, DesignStage.Data stage)
    {
        row.Name = $"{stage._id}";
        row.SetIcon("Icon", stage._sprite);
        var condition = row.ShowOnly(WorldEntry.IsTooWeakFor(stage) ? "Condition/ConditionNotOpen" : "Condition/ConditionOpen");
        condition.SetText("Name", $"{stage._stage} - {stage.GetWorldName()}");
        condition.SetRequiredPower("ConditionLabel", stage);
        row.SetActive("State/Boss", stage._bossCharacterId > 0);
        row.SetActive("State/NowHere", WorldEntry.IsInPlay(stage));
        row.SetActive("State/NotOpen", IsBarred(stage));
        row.Require<UIGrid>("State").Reposition();
        row.OnClick("Bg", () => FocusStage(stage._stage));
        row.OnClick("Info", () =>
        {
            FocusStage(stage._stage);
            Node.Require<StageMonsters>("StageDetailInfo").ShowDetailInfo(stage);
        });
    }

    private void Move()
    {
        var stage = SelectedStage;
        if (WorldEntry.CheckNotInPlay(stage) && WorldEntry.CheckPower(stage) && WorldEntry.CheckOpen(stage)
            && WorldEntry.CheckOpeningWorld(_designWorld) && CheckActive())
        {
            WorldEntry.Enter(stage);
        }
    }
}
