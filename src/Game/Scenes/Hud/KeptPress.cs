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
    private bool _isKept;

    private bool AreButtonsInReach => !App.Input.IsBehind && !SceneDirector.Instance.IsChangeScene() && !PopupManager.IsOpen<PopupLock>();

    protected override void OnUpdate()
    {
        foreach (var touch in App.Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
            {
                var isDouble = Time.RealNow - _last.Time < DoubleClickSeconds
                    && Vector2.Distance(touch.Position, _last.Position) <= Input.DragDistance;
                _last = (touch.Position, Time.RealNow);
                _isKept = isDouble ? _isKept
                    : GlobalMenu.FindButton(touch.Position) is not null || (!AreButtonsInReach && !AutoStageMove.IsScreenOpen);
            }

            _isKept &= touch.Phase != TouchPhase.Ended || touch.IsMissed;
        }

        if (_isKept && App.Input.Touches.Count == 0 && AreButtonsInReach)
        {
            _isKept = false;
            if (Time.RealNow - _last.Time < KeepSeconds && GlobalMenu.FindButton(_last.Position) is { } button)
            {
                App.Input.Filter.TakeLate(button, _last.Position, _last.Time);
                button.ClickFirst();
            }
        }
    }
}
