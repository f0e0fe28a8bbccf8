using System.Numerics;

namespace Brimoth;

/// <summary>A page of the game's own in place of any on the web: what the makers have to say.</summary>
public sealed class NoticeBoard : WebView
{
    private Node? _page;

    public override void Load(string url)
    {
        _page?.Destroy();
        _page = ResManager.GetObject("Common/", "Prefab_NoticeBoard") is { } template ? Node.AddChild(template) : null;

        // Right above the popup that frames it, below the next one.
        Node.GetOrAdd<UIPanel>().Depth = PopupManager.Instance.GetTopPopup() is { } popup ? PopupManager.GetDepth(popup) + 1 : 0;
        foreach (var panel in _page?.AllBelow<UIPanel>() ?? [])
        {
            panel.Depth += Node.Get<UIPanel>()!.Depth;
        }

        Invoke(nameof(Finish), 0);
    }

    public override void Place(Vector2 position, Vector2 size) => Node.Position = new Vector3(
        (position.X + (size.X / 2) - (Screen.Width / 2f)) * Define.SCREEN_WIDTH / Screen.Width,
        ((Screen.Height / 2f) - position.Y - (size.Y / 2)) * Define.SCREEN_HEIGHT / Screen.Height,
        0);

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
