using System.Numerics;

namespace Brimoth;

/// <summary>
/// The buttons around the field are the same from stage to stage, and none of them spends anything. So a press that misses them, since a stage
/// gives way to the next or the picture is late, counts as soon as they can be pressed.
/// </summary>
public sealed class KeptPress : KeptService<KeptPress>
{
    /// <summary>After that the player has given it up.</summary>
    private const double KeepSeconds = 2;

    /// <summary>What follows earlier at the same place is the other half of a double click.</summary>
    private const double DoubleClickSeconds = 0.5;

    private (Vector2 Position, double Time) _last = (default, double.NegativeInfinity);

    /// <summary>The last press may have to wait for its button, if it becomes a tap.</summary>
    private bool _mayWait;

    /// <summary>The tap that waits for its button.</summary>
    private (Vector2 Position, double Time)? _kept;

    private bool AreButtonsInReach => !App.Input.IsBehind && !SceneDirector.Instance.IsChangeScene() && !PopupManager.IsOpen<PopupLock>();

    protected override void OnUpdate()
    {
        foreach (var touch in App.Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
            {
                _mayWait = !IsRepeated(touch) && MayWait(touch);
                _last = (touch.Position, Time.RealNow);
            }
            else if (touch.IsTaken)
            {
                _kept = null;
            }
            else if (touch.IsMissed && _mayWait)
            {
                _kept = _last;
            }
        }

        if (_kept is { } press && App.Input.Touches.Count == 0 && AreButtonsInReach)
        {
            _kept = null;
            if (Time.RealNow - press.Time < KeepSeconds && GlobalMenu.FindButton(press.Position) is { } button)
            {
                App.Input.Filter.TakeLate(button, press.Position, press.Time);
                button.ClickFirst();
            }
        }
    }

    private bool IsRepeated(Touch touch) =>
        Time.RealNow - _last.Time < DoubleClickSeconds && Vector2.Distance(touch.Position, _last.Position) <= Input.DragDistance;

    /// <summary>What the button has begun to mean is not pressed before it is seen: the last press has done already what this one is for.</summary>
    private bool MayWait(Touch touch) => GlobalMenu.FindButton(touch.Position) is { } button
        ? !App.Input.Filter.HasChangedUnseen(button)
        : !AreButtonsInReach && !AutoStageMove.IsScreenOpen;
}
