using System.Numerics;

namespace Brimoth;

/// <summary>
/// Hears what the player presses around the field while nothing else does: one stage gives way to the next, or the picture is late. The buttons
/// there are the same before and after, so that press counts as soon as they can be pressed.
/// </summary>
public sealed class KeptPress : KeptService<KeptPress>
{
    /// <summary>After that he has given it up.</summary>
    private const double KeepSeconds = 2;

    /// <summary>What follows earlier at the same place is the other half of a double click.</summary>
    private const double DoubleClickSeconds = 0.5;

    private (Vector2 Position, double Time) _last = (default, double.NegativeInfinity);
    private (Vector2 Position, double Time)? _kept;

    /// <summary>The last frame that showed something else than these buttons.</summary>
    private long _coveredFrame;

    /// <summary>The buttons get no press.</summary>
    private bool _areDeaf;

    protected override void OnUpdate()
    {
        // What has ended in this frame was still there when its presses came.
        var wereDeaf = _areDeaf;
        _areDeaf = App.Input.IsBehind || SceneDirector.Instance.IsChangeScene() || PopupManager.IsOpen<PopupLock>();
        if (App.Input.Missed is { } missed)
        {
            Begin(missed, isHeard: false);
        }

        foreach (var touch in App.Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
            {
                Begin(touch.Position, touch.Pressed?.Get<UIButton>() is not null || !(_areDeaf || wereDeaf));
            }
            else if (touch is { Phase: TouchPhase.Ended, IsDragging: false } && touch.Pressed.Alive() && touch.Pressed != touch.Hovered && _areDeaf)
            {
                // It began on a button that has been covered since.
                Keep(touch.Position);
            }
        }

        if (_kept is { } press && !_areDeaf && App.Input.Touches.Count == 0)
        {
            _kept = null;
            if (Time.RealNow - press.Time < KeepSeconds && !GlobalMenu.IsCovered)
            {
                GlobalMenu.FindButton(press.Position)?.ClickFirst();
            }
        }
    }

    protected override void OnLateUpdate()
    {
        if (GlobalMenu.IsCovered)
        {
            _coveredFrame = App.Frame;
        }
    }

    private void Begin(Vector2 position, bool isHeard)
    {
        var isDouble = Time.RealNow - _last.Time < DoubleClickSeconds && Vector2.Distance(position, _last.Position) <= Input.DragDistance;
        _last = (position, Time.RealNow);
        if (isDouble)
        {
            return;
        }

        if (!isHeard)
        {
            Keep(position);
        }
        else if (!_areDeaf)
        {
            // He has pressed again, and this time it counts.
            _kept = null;
        }
    }

    private void Keep(Vector2 position)
    {
        if (_coveredFrame < App.Input.SeenFrame)
        {
            _kept = (position, Time.RealNow);
        }
    }
}
