using System.Numerics;

namespace Brimoth;

/// <summary>The pointer's words: its goal, how far that is, and a tip. They cover neither the target nor the title of a window.</summary>
public sealed class GuideHint : Component
{
    private const int HoldText = 823042;
    private const int CloseText = 831000;
    private const int CloseFirstText = 823080;

    /// <summary>
    /// The hint stands at the lower edge, unless the target or the hand is there: what a press changes is mostly shown in the middle.
    /// At the upper edge it leaves the title of a window free.
    /// </summary>
    private const float TopY = 588;
    private const float BottomY = -500;
    private const float LowestTargetAbove = -200;

    /// <summary>From the middle of the hint to its lower edge, and to that of its tip.</summary>
    private const float Reach = 52;
    private const float TipReach = 126;

    private int? _tipTextId;
    private bool _hasTip;

    /// <summary>A tip stays until a step brings another.</summary>
    public void Show(GuideGoal goal, GuideStep step)
    {
        Node.SetText("Progress", goal.ProgressText);
        Node.SetGauge("Gauge", goal.Progress, goal.Target);
        _tipTextId = step.TipTextId ?? (goal.Missing is null ? _tipTextId : null);
        var tip = step switch
        {
            { IsWayOut: true } => goal.IsReached ? CloseText : CloseFirstText,
            { IsRepeated: true, IsOptional: false } => HoldText,
            _ => _tipTextId,
        };
        var text = tip is { } id ? Texts.Get(id) : goal.DescribeReward();
        _hasTip = text.Length > 0;
        Node.SetText("Tip/Label", text);
    }

    /// <param name="pointerY">Where the target is seen.</param>
    public void MakeRoomFor(Node target, float pointerY)
    {
        var title = target.GetAbove<PopupBase>()?.Node.Child("BGRoot")?.Child("Title")?.Get<UIWidget>();
        if (pointerY > LowestTargetAbove)
        {
            Place(BottomY, hasRoomForTip: true);
        }
        else if (title is null)
        {
            Place(TopY, hasRoomForTip: true);
        }
        else
        {
            var (top, bottom) = (HeightOf(title, title.LocalRect.Bottom), HeightOf(title, title.LocalRect.Y));
            var isBelowTitle = top > TopY - Reach;
            Place(isBelowTitle ? bottom - Reach : TopY, hasRoomForTip: isBelowTitle || top <= TopY - TipReach);
        }
    }

    private float HeightOf(UIWidget widget, float edge) => Node.Parent!.ToLocal(widget.Node.ToWorld(new Vector3(0, edge, 0))).Y;

    private void Place(float y, bool hasRoomForTip)
    {
        Node.Position = new Vector3(0, y, 0);
        Node.SetActive("Tip", _hasTip && hasRoomForTip);
    }
}
