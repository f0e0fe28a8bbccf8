using System.Numerics;

namespace Brimoth;

/// <summary>
/// A speech bubble that explains something. A tap on it hides it, and so does any other press, which still does what it is for.
/// </summary>
public sealed class SimpleToolTip : Component
{
    private const string Bubble = "SimpleToolTip";
    private const string Paper = $"{Bubble}/Bubble";
    private const float ScreenEdge = (Define.SCREEN_WIDTH / 2f) - 8;
    private const float BriefSeconds = 2;

    private Vector3 _place;
    private Touch? _hiddenBy;

    public static SimpleToolTip Add(Node target) => target.Get<SimpleToolTip>() ?? Create(target);

    /// <summary>Answers a press there; the next press there only hides the bubble.</summary>
    public void Show(Vector3 worldPos, string msg, Vector3 offset = default)
    {
        if (_hiddenBy != Touch.Current || _place != worldPos)
        {
            Open(worldPos, msg, offset);
            Node.Require<Collider>(Paper).Enabled = true;
        }
    }

    /// <summary>Shows what the player hasn't asked for: the bubble goes by itself, and takes no press.</summary>
    public void ShowBriefly(Vector3 worldPos, string msg)
    {
        Open(worldPos, msg, default);
        Node.Require<Collider>(Paper).Enabled = false;
        Invoke(HideToolTip, BriefSeconds);
    }

    public void HideToolTip() => Node.SetActive(Bubble, false);

    public void Message(UIButton btn) => HideToolTip();

    protected override void OnUpdate()
    {
        if (App.Input.Touches.Find(static touch => touch.Phase == TouchPhase.Began) is { } touch && Node.Require(Bubble).ActiveSelf
            && touch.Pressed != Node.Require(Paper))
        {
            _hiddenBy = touch;
            HideToolTip();
        }
    }

    private void Open(Vector3 worldPos, string msg, Vector3 offset)
    {
        CancelInvoke(HideToolTip);
        _place = worldPos;
        var bubble = Node.Require(Bubble);
        bubble.GetBelow<UILabel>()!.Text = msg;
        bubble.WorldPosition = worldPos;
        bubble.Position += offset;
        bubble.SetActive(true);
        KeepOnScreen(Node.Require(Paper));
    }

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
        target.OnClick(Paper, toolTip.Message);
        toolTip.HideToolTip();
        return toolTip;
    }
}
