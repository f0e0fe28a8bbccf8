using System.Numerics;

namespace Brimoth;

/// <summary>A speech bubble that explains something, until it is tapped away.</summary>
public sealed class SimpleToolTip : Component
{
    private const string Bubble = "SimpleToolTip";

    public static SimpleToolTip Add(Node target) => target.Get<SimpleToolTip>() ?? Create(target);

    public void Show(Vector3 worldPos, string msg, Vector3 offset = default)
    {
        var bubble = Node.Require(Bubble);
        bubble.GetBelow<UILabel>()!.Text = msg;
        bubble.WorldPosition = worldPos;
        bubble.Position += offset;
        bubble.SetActive(true);
    }

    public void HideToolTip() => Node.SetActive(Bubble, false);

    public void Message(UIButton btn) => HideToolTip();

    private static SimpleToolTip Create(Node target)
    {
        var toolTip = target.Add<SimpleToolTip>();
        target.AddTemplate("Common/", "Prefab_ToolTip").Name = Bubble;
        target.OnClick(Bubble, toolTip.Message);
        toolTip.HideToolTip();
        return toolTip;
    }
}
