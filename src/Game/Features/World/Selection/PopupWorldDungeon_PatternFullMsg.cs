namespace Brimoth;

/// <summary>Tells that there is no room for further patterns, and offers the way to them.</summary>
public sealed class PopupWorldDungeon_PatternFullMsg : PopupBase
{
    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name != "Move")
        {
            Close();
            return true;
        }

        // The equipment screen lets presses through to the menu bar, which the world's screens would cover.
        GlobalMenu.ChangeScreen(static () => PopupManager.Open<PopupEquipment>().InitPopup(isPattern: true));
        return true;
    }
}
