namespace Brimoth;

/// <summary>The servers are down for maintenance. The player can read why, or quit.</summary>
public sealed class PopupMaintenance : PopupBase
{
    private string _linkUrl = "";

    /// <param name="linkUrl">The announcement that tells more; empty for the start page.</param>
    public void InitPopup(string msg, string linkUrl)
    {
        _linkUrl = linkUrl;
        Node.RequireBelow("Msg").Require<UILabel>().Text = msg;
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Util.GameQuit();
                return true;
            case "Yes":
                BRNotice.ShowNews(_linkUrl);
                return true;
            default:
                return false;
        }
    }
}
