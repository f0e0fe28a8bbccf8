/*
 * Lists the stages of one adventure world and shows details, next reward and entry button for the
 * selected one. InitPopup stores the world, fills the list and focuses the next stage; clicks on
 * rows lead to SelectStage as well. The start button acts on _selected, so that field and the
 * "Select" marks are changed together there.
 */
namespace Brimoth;

/// <summary>The stages of one adventure, what the chosen one pays, and the way in.</summary>
public sealed class PopupAdventureStageInfo : PopupBase
{
    private const int ClearsText = 822502;

    private DesignWorld.Data _designWorld = null!;
    private DesignStage.Data _selected = null!;

    private static StageManager Stages => StageManager.Instance;

    private RowList List => Node.Require<RowList>("Stage/List");

    public void InitPopup(int worldId)
    {
        _designWorld = TableManager.Require<DesignWorld>().Require(worldId);
        Node.SetText("BGRoot/Title", _designWorld._name);
        // Sweeping is offered just for worlds without a clear limit, and once the player's last
        // stage there is above 0.
        Node.SetActive("Stage/Buttons/SweepBtn", _designWorld._clearLimit < 1 && Stages.GetLastStage(worldId) > 0);
        Node.Require<UIGrid>("Stage/Buttons").Reposition();
        // Sorted by stage number, because FocusStage turns a number into a row index.
        List.Fill(TableManager.Require<DesignStage>().GetDataFromWorld(worldId)!.Values.OrderBy(stage => stage._stage), ShowStage);
        FocusStage(WorldEntry.GetNextStage(worldId));
    }

    public void FocusStage(int stage)
    {
        SelectStage(WorldEntry.RequireStage(_designWorld._id, stage));
        // Stage numbers start at 1 and rows at 0, so stage 5 is row 4; this holds while the
        // numbers have no gaps.
        List.Focus(stage - 1);
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node)
        {
            case { Name: "Close" }:
                Close();
                return true;
            case { Name: "SweepBtn" }:
                PopupManager.Open<PopupWorldSweep>().InitPopup(_designWorld._id);
                return true;
            case { Parent.Name: "StartBtn" }:
                // The cost is checked after the stage itself, and a stage that fails its check
                // never reaches the cost check. The click counts as handled either way.
                if (WorldEntry.CheckStage(_selected) && WorldEntry.CheckCost(_designWorld))
                {
                    WorldEntry.Enter(_selected);
                }

                return true;
            default:
                return false;
        }
    }

    private void ShowStage(Node item, DesignStage.Data stage)
    {
        // SelectStage finds the row to mark by this name, so both must format the number alike.
        item.Name = $"{stage._stage}";
        item.SetIcon("Bg", stage._sprite);
        item.SetText("FloorLabel", Texts.Floor, stage._stage);
        item.SetActive("Boss", stage._bossCharacterId > 0);
        item.SetActive("Clear", Stages.IsClear(stage));
        item.SetActive("Close", !Stages.IsOpen(stage));
        item.OnClick("Button", () => SelectStage(stage));
    }

    private void SelectStage(DesignStage.Data stage)
    {
        _selected = stage;
        foreach (var item in List.Rows)
        {
            item.SetActive("Select", item.Name == $"{stage._stage}");
        }

        // Reads _selected, which therefore has to be set before this call.
        ShowStageInfo(Node.Require("StageInfo"));
        Node.Require<StagePicture>("Place").Show(stage);
        Node.Require<RewardRow>("ClearReward/Grid").ShowNextWin(stage);
        Node.Require<EntryButton>("Stage/Buttons/StartBtn").Show(_designWorld, Stages.IsOpen(stage));
    }

    private void ShowStageInfo(Node info)
    {
        info.SetIcon("Portrait", _selected._sprite);
        info.SetText("Name", StageNames.Of(_selected));
        info.SetText("StageDesc", _selected._description);
        info.SetRecommendedPower("Power", _selected);
        // The clear count is written just for worlds with a limit; otherwise the node stays
        // hidden.
        if (info.SetActive("Clears", _designWorld._clearLimit > 0))
        {
            info.SetText("Clears", ClearsText, Stages.GetStageClearCount(_selected._worldId, _selected._stage), _designWorld._clearLimit);
        }
    }
}
