using System.Numerics;

namespace Brimoth;

/// <summary>A speech bubble that explains something, until it is tapped away.</summary>
public sealed class SimpleToolTip : Component
{
    private const string Bubble = "SimpleToolTip";
    private const float ScreenEdge = (Define.SCREEN_WIDTH / 2f) - 8;

    public static SimpleToolTip Add(Node target) => target.Get<SimpleToolTip>() ?? Create(target);

    public void Show(Vector3 worldPos, string msg, Vector3 offset = default)
    {
        var bubble = Node.Require(Bubble);
        bubble.GetBelow<UILabel>()!.Text = msg;
        bubble.WorldPosition = worldPos;
        bubble.Position += offset;
        bubble.SetActive(true);
        KeepOnScreen(bubble.Require("Bubble"));
    }

    public void HideToolTip() => Node.SetActive(Bubble, false);

    public void Message(UIButton btn) => HideToolTip();

    /// <summary>The paper slides sideways; the tail stays where it points.</summary>
    private static void KeepOnScreen(Node paper)
    {
        paper.Position = paper.Position with { X = 0 };
        var bounds = paper.Bounds(relativeTo: SceneDirector.GetRoot());
        paper.Position = paper.Position with { X = Math.Max(0, -ScreenEdge - bounds.X) - Math.Max(0, bounds.Right - ScreenEdge) };
    }

    private static SimpleToolTip Create(Node target)
    {
        var toolTip = target.Add<SimpleToolTip>();
        target.AddTemplate("Common/", "Prefab_ToolTip").Name = Bubble;
        target.OnClick(Bubble, toolTip.Message);
        toolTip.HideToolTip();
        return toolTip;
    }
}
