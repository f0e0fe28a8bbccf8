/*
 * Shows boxes, popups, the waiting mark, a toast and sleep mode, alone or stacked. Build calls the
 * shared singletons from the lowest layer to the highest, so the order of the calls matters. Only
 * the guide is made below root; the rest belongs to its own manager.
 */
namespace Brimoth;

/// <summary>A question over a page of help over the gallery.</summary>
public sealed class BoxesPage : GalleryPage
{
    public override void Build(Node root)
    {
        // Handed over as a ready component on a child of root, unlike the popups that PopupManager
        // looks up by type.
        var guide = root.AddChild("Guide").Add<AttachGuide>();
        PopupManager.Instance.Show(guide);
        MsgBox.Instance.Show(
            MsgBox.MSGBOXTYPE.MsgBox_Two, "Your party keeps every\ntreasure found so far.\nLeave the fight?");
    }
}

public sealed class FailureBoxPage : GalleryPage
{
    public override void Build(Node root) => MsgBox.Instance.Show(
        MsgBox.MSGBOXTYPE.MsgBox_One, "The server settings couldn't be loaded. Please check your connection and try again.");
}

/// <summary>Waiting for an answer, with a toast above.</summary>
public sealed class WaitPage : GalleryPage
{
    public override void Build(Node root)
    {
        PopupWait.Show(hideMark: false);
        InstanceMsg.AddMsg("Not enough coins");
    }
}

public sealed class SleepPage : GalleryPage
{
    /// <summary>
    /// Sleep mode is global and outlasts the page; GalleryScene.Turn ends it before the next one
    /// loads.
    /// </summary>
    public override void Build(Node root) => SleepMode.Instance.SetSleepMode(true);
}

/// <summary>One popup over another.</summary>
public sealed class PopupsPage : GalleryPage
{
    public override void Build(Node root)
    {
        PopupManager.Instance.Show(root.AddChild("Guide").Add<AttachGuide>());
        PopupManager.Instance.Show<PopupBuyConfirm>(PopupManager.PopupAnimation.Open)
            ?.InitPopup("Reset all upgrades of this page?", ItemIds.PaidLanterns, 1234567, null);
    }
}
