namespace Brimoth;

/// <summary>The stages of an event world, their monsters, and the move into one.</summary>
public sealed class PopupWorldEventSelect : PopupStageSelectBase
{
    private const int NeedsPowerText = 20209;
    private const int TooWeakText = 46119;
    private const int AlreadyHereText = 46120;
    private const int NotOpenText = 46143;

    private RowList List => Node.Require<RowList>("List");

    private StageMonsters Monsters => Node.Require<StageMonsters>("StageDetailInfo");

    public void InitPopup(StageManager.ScheduleData data)
    {
        ShowWorld(data._designWorld._id);
        ShowEnd(data);
        Node.SetTexture("MapSelect/MapTexture", _designWorld._background);
        Node.OnClick("Move", Move);

        var stages = TableManager.Require<DesignStage>().GetDataFromWorld(_designWorld._id)!.Values.OrderBy(stage => stage._stage).ToList();
        List.Fill(stages, FillRow);
        FocusStage(stages.Find(IsPlayed)?._stage ?? 1);
        List.Focus(_selectStage - 1);
    }

    public override void Message(UIButton btn)
    {
        if (btn.Node.Name == "Close" && Monsters.Node.ActiveSelf)
        {
            Monsters.Hide();
        }
        else
        {
            base.Message(btn);
        }
    }

    protected override void UpdateSelectInfo()
    {
        foreach (var (index, row) in List.Rows.Index())
        {
            row.SetActive("Select", index + 1 == _selectStage);
        }

        Node.Require<EntryButton>("Move").Show(_designWorld, Stages.IsOpen(SelectedStage) && !IsTooWeak(SelectedStage));
    }

    private static bool IsPlayed(DesignStage.Data stage) => stage._id == Stages._playStageId;

    private static bool IsTooWeak(DesignStage.Data stage) => PartyManager.Instance.GetCurrentPartyBattleStat() < stage._minBattlePoint;

    private void FillRow(Node row, DesignStage.Data stage)
    {
        row.Name = $"{stage._id}";
        row.SetIcon("Icon", stage._sprite);
        var condition = row.ShowOnly(IsTooWeak(stage) ? "Condition/ConditionNotOpen" : "Condition/ConditionOpen");
        condition.SetText("Name", $"{stage._stage} - {stage.GetWorldName()}");
        row.SetText("Condition/ConditionNotOpen/ConditionLabel", NeedsPowerText, UnitNumberLabel.ConvertUnitText(stage._minBattlePoint));
        row.SetActive("State/Boss", stage._bossCharacterId > 0);
        row.SetActive("State/NowHere", IsPlayed(stage));
        row.SetActive("State/NotOpen", !Stages.IsOpen(stage) || IsTooWeak(stage));
        row.Require<UIGrid>("State").Reposition();
        row.OnClick("Bg", () => FocusStage(stage._stage));
        row.OnClick("Info", () =>
        {
            FocusStage(stage._stage);
            Monsters.Show(stage);
        });
    }

    private void Move()
    {
        var stage = SelectedStage;
        var refusal = IsPlayed(stage) ? AlreadyHereText : IsTooWeak(stage) ? TooWeakText : !Stages.IsOpen(stage) ? NotOpenText : 0;
        if (refusal > 0)
        {
            InstanceMsg.AddMsg(refusal);
        }
        else if (WorldEntry.CheckOpeningWorld(_designWorld) && CheckActive() && WorldEntry.CheckCost(_designWorld))
        {
            WorldEntry.Enter(stage);
        }
    }
}
