/*
 * Fills the shared celebration popup with sample texts and a gold item card, then starts its
 * animation.
 */
namespace Brimoth;

/// <summary>The shared look of a gain worth a whole screen.</summary>
public sealed class ToolkitCelebrationPage : GalleryPage
{
    public override float Seconds => 1.1f;

    public override void Build(Node root)
    {
        var popup = Add(root, """<Use template="Common/Celebration" title=""/>""");
        popup.SetText("AniRoot/Title", "Level up!");
        popup.SetText("AniRoot/Caption", "Altar level 12");
        popup.SetText("AniRoot/Detail", "Attack +24%");
        ItemCard.Add(popup.Require("AniRoot/Subject"), SampleItems.Make(4, 0), false, false);
        // Comes last, so the popup is complete when the sequence starts; nothing is done in its
        // callback.
        AnimationSequence.AddAuto(popup, _ => { });
    }
}
