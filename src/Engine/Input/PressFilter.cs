using System.Numerics;

namespace Brimoth.Engine;

/// <summary>
/// Drops presses that were meant for something else: a button that has come up a moment ago, in the place of the one that was pressed last,
/// takes none until the player can have noticed it.
/// </summary>
public sealed class PressFilter
{
    /// <summary>Nobody notices what has come up, and decides on it, in less.</summary>
    private const double ReactionSeconds = 0.4;

    /// <summary>
    /// The same for who is busy pressing: his presses follow each other within <see cref="ReactionSeconds"/>. After five of them most have
    /// looked.
    /// </summary>
    private const double BusyReactionSeconds = 1.5;

    /// <summary>For harmless buttons: a double click must not close what it has opened, nor two windows.</summary>
    private const double DoubleClickSeconds = 0.25;

    /// <summary>For what closes at a press anywhere: the player must have seen what it shows.</summary>
    private const double SurfaceSeconds = 0.6;

    private double _lastPressTime = double.NegativeInfinity;

    /// <summary>The time of the frame that the player sees.</summary>
    private double _shownAt;

    /// <summary>What came up in this time was seen only at its end: the picture was late.</summary>
    private (double From, double Until) _late;

    /// <summary>The last press that was not dropped.</summary>
    private (Target Target, Vector2 Position, double Time) _taken = (default, default, double.NegativeInfinity);

    /// <inheritdoc cref="Input.IsBehind"/>
    internal bool IsBehind
    {
        get;
        set
        {
            if (!value)
            {
                _late = field ? (_shownAt, Time.RealNow) : _late;
                _shownAt = Time.RealNow;
            }

            field = value;
        }
    }

    /// <summary>The player still sees what the button meant before.</summary>
    public bool HasChangedUnseen(UIButton button) => IsBehind && button.Node.Get<Collider>()!.RenewedAt > _shownAt;

    /// <summary>When the player could see what came up at that time.</summary>
    internal double SeenAt(double time) => time > _late.From && time <= _late.Until ? _late.Until : time;

    /// <summary>
    /// What was pressed last has passed the press on to this button, and makes way for it: a press that follows there at once is meant.
    /// </summary>
    public void PassOn(UIButton button) => _taken.Target = TargetOf(button.Node);

    /// <summary>A press of that time counts for this button only now. What that brings up takes no press at once, as after any other.</summary>
    public void TakeLate(UIButton button, Vector2 position, double time) => _taken = (TargetOf(button.Node), position, time);

    /// <summary>A press has come. False when it is to be dropped.</summary>
    internal bool Take(Node? node, Vector2 position)
    {
        var isMeant = IsMeant(node, position);
        _lastPressTime = Time.RealNow;
        if (isMeant)
        {
            _taken = (TargetOf(node), position, Time.RealNow);
        }

        return isMeant;
    }

    /// <summary>It is the button that was pressed last, and still means the same.</summary>
    internal bool IsPressedAgain(Node? node, Vector2 position) => node?.Get<UIButton>() is not null
        && Vector2.Distance(position, _taken.Position) <= Input.DragDistance && IsTakenLast(node.Get<Collider>()!);

    /// <summary>Whether a press there would be taken now.</summary>
    internal bool IsMeant(Node? node, Vector2 position)
    {
        if (node?.Get<UIButton>() is not { } button)
        {
            return true;
        }

        var area = node.Get<Collider>()!;
        if (button.IsHarmless && area.CoversFrame)
        {
            return Time.RealNow - SeenAt(area.EnabledAt) >= SurfaceSeconds;
        }

        var isBusy = Time.RealNow - _lastPressTime < ReactionSeconds;
        var neededSeconds = button.IsHarmless ? DoubleClickSeconds : isBusy ? BusyReactionSeconds : ReactionSeconds;
        return (button.IsHarmless || node.GetAbove<ReadingTime>()?.IsOver(isBusy) != false)
            && Time.RealNow - SeenSince(area, position) >= neededSeconds;
    }

    /// <summary>Since when the player can have seen what lies there.</summary>
    private double SeenSince(Collider area, Vector2 position)
    {
        var hasMovedThere = Vector2.Distance(position, _taken.Position) > Input.DragDistance;

        // The last press hit something else, which hid it until then.
        return hasMovedThere || IsTakenLast(area) ? double.NegativeInfinity : Math.Max(_taken.Time, SeenAt(area.EnabledAt));
    }

    private bool IsTakenLast(Collider area) => TargetOf(area.Node) == _taken.Target && area.RenewedAt <= _taken.Time;

    private static Target TargetOf(Node? node) =>
        new(node?.GetAbove<UIPanel>(), node?.Get<UIButton>()?.IsHarmless == true ? Target.AnyHarmless : $"{node}");

    /// <summary>
    /// Equal for a button that was made anew in its panel, as the rows of a list are, and for all harmless ones there: who presses one after
    /// another may do it fast.
    /// </summary>
    private readonly record struct Target(UIPanel? Panel, string Path)
    {
        public const string AnyHarmless = "any harmless button";
    }
}
