namespace Brimoth;

/// <summary>The event map: what can be played for a limited time.</summary>
public sealed class PopupWorldEvent : PopupBase
{
    private WorldViewEvent _view = null!;

    /// <param name="returnStageId">The stage that the player comes from, whose screen opens again; 0 for none.</param>
    public void InitPopup(int returnStageId)
    {
        _view = Node.Require("Event").Add<WorldViewEvent>();
        _view.Init();
        if (TableManager.Require<DesignStage>().GetData(returnStageId) is { } stage)
        {
            _view.InitSelect(stage._worldId, stage._stage);
        }
    }

    /// <summary>An event has ended. With the last one the map closes.</summary>
    public void RefreshWorldList()
    {
        if (_view.RefreshWorldList() == 0)
        {
            GlobalMenu.Instance?.UpdateEventWorldMap();
            Close();
        }
    }

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == "Close")
        {
            Close();
            return true;
        }

        return false;
    }
}
