/*
 * Shows a prefab where a web page would be, so the url is ignored. Load builds the page and sets
 * its depth, Place fits it into the frame, and Finish reports the outcome, with a failure when the
 * prefab is missing.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>The game's own announcement page, shown in place of a web page.</summary>
public sealed class NoticeBoard : WebView
{
    private const float Margin = 16;

    private Node? _page;

    public override void Load(string url)
    {
        _page?.Destroy();
        _page = ResManager.GetObject("Common/", "Prefab_NoticeBoard") is { } template ? Node.AddChild(template) : null;

        // Right above the popup that frames it, below the next one.
        Node.GetOrAdd<UIPanel>().Depth = PopupManager.Instance.GetTopPopup() is { } popup ? PopupManager.GetDepth(popup) + 1 : 0;
        foreach (var panel in _page?.AllBelow<UIPanel>() ?? [])
        {
            // Shifts the prefab's own depths by that of the view, which keeps their order among
            // themselves.
            panel.Depth += Node.Get<UIPanel>()!.Depth;
        }

        // Deferred even without a delay, as Finished must not come inside Load.
        Invoke(Finish, 0);
    }

    public override void Place(Vector2 position, Vector2 size)
    {
        // Turns pixels into design units: a design 1280 wide on a screen of 2560 gives 0.5. Below,
        // y changes its sign because pixels count downwards.
        var scale = (float)Define.SCREEN_WIDTH / Screen.Width;
        var middle = position + (size / 2) - (new Vector2(Screen.Width, Screen.Height) / 2);
        Node.Position = new Vector3(middle.X * scale, -middle.Y * scale, 0);
        if (_page?.GetBelow<UIScrollView>() is { } view)
        {
            view.ClipRegion = new Vector4(0, 0, (size.X * scale) - Margin, (size.Y * scale) - Margin);
            view.ResetPosition();
        }
    }

    private void Finish()
    {
        if (_page is null)
        {
            Failed?.Invoke("");
        }
        else
        {
            Finished?.Invoke();
        }
    }
}
