namespace Brimoth;

/// <summary>Base of the screens on which a stage of one world is chosen and entered ("World/Selection").</summary>
public abstract class PopupStageSelectBase : PopupBase
{
    protected DesignWorld.Data _designWorld { get; private set; } = null!;

    /// <summary>The number of the stage that is shown.</summary>
    protected int _selectStage { get; private set; } = 1;

    protected DesignStage.Data SelectedStage => WorldEntry.RequireStage(_designWorld._id, _selectStage);

    protected int StageCount => TableManager.Require<DesignStage>().GetLastStage(_designWorld._id);

    /// <summary>The number of the highest stage that is cleared; 0 for none.</summary>
    protected int LastCleared => Stages.GetLastStage(_designWorld._id);

    protected static StageManager Stages => StageManager.Instance;

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == "Close")
        {
            Close();
            return true;
        }

        return false;
    }

    public void FocusStage(int stage)
    {
        _selectStage = stage;
        Node.SetRecommendedPower("PowerLabel", SelectedStage);
        UpdateSelectInfo();
    }

    protected abstract void UpdateSelectInfo();

    /// <summary>Takes the world, and shows its title, entry item and help button.</summary>
    protected void ShowWorld(int worldId)
    {
        _designWorld = TableManager.Require<DesignWorld>().Require(worldId);
        Node.SetText("Title", _designWorld._name);
        Node.Require<CurrencyBar>("MoneyPosition").Show(_designWorld._needItemType > 0 ? [_designWorld._needItemType] : []);
        Node.SetActive("Guide", _designWorld._guideName.Length > 0);
        var guide = Node.Require<AttachGuide>("Guide");
        (guide._path, guide._prefab) = ("Popup/", _designWorld._guideName);
    }

    protected void ShowEnd(StageManager.ScheduleData schedule) =>
        UpdateTimeLabel.Add(Node.Require("TimeLabel"), schedule._pivotTime, UpdateTimeLabel.eType.Remain);

    protected void OpenSweep() => PopupManager.Open<PopupWorldSweep>().InitPopup(_designWorld._id);

    /// <summary>False when the world has closed meanwhile: the player is told, and led back to the lists.</summary>
    protected bool CheckActive()
    {
        if (Stages.IsActive(_designWorld._id))
        {
            return true;
        }

        MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_One, Texts.OutOfDate, RefreshWorldList);
        return false;
    }

    private void RefreshWorldList(Node box, UIButton button)
    {
        MsgBox.Instance.Close(box);
        Close();
        PopupManager.Find<PopupWorld>()?.RefreshWorldList();
        PopupManager.Find<PopupWorldEvent>()?.RefreshWorldList();
    }
}
