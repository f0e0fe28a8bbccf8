/*
 * Turns a touch or the arrow keys into a direction. Each frame OnUpdate looks for a touch that was
 * pressed on the "Touch" node and falls back to the keys without one, so a touch wins over them.
 * Both ways end in MoveKnob, and the nodes themselves hold the state: IsUsing reads whether the
 * stick is shown, and GetDir reads where its knob is.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>The virtual stick that steers the hero. It appears where the field is pressed, or while an arrow key is held and no screen is open.</summary>
public sealed class BattleDPad : Component
{
    /// <summary>
    /// Keeps GetDir from normalising a vector of no length, which would give no numbers.
    /// </summary>
    private const float DeadZone = 1e-5f;

    private Node _object = null!;
    private Node _pad = null!;
    private Node _hitObject = null!;
    private float _radius = 1;

    public static BattleDPad Add(Node target) => target.GetOrAdd<BattleDPad>();

    public bool IsUsing() => _object.ActiveSelf;

    /// <summary>A unit vector; zero while the knob is centred.</summary>
    public Vector3 GetDir() => _pad.Position.Length() <= DeadZone ? Vector3.Zero : Vector3.Normalize(_pad.Position);

    protected override void OnCreate()
    {
        _object = Node.AddChild(BattlePrefab.Get("Prefab_DPad"));
        _radius = _object.Require<UISprite>("Background").Width / 2f;
        _pad = _object.Require("Pad");
        _hitObject = Node.Require("Touch");
        _object.SetActive(false);
    }

    protected override void OnUpdate()
    {
        if (FindTouch() is { } touch)
        {
            UpdateDPad(touch);
        }
        else
        {
            UpdateAxisDPad();
        }
    }

    private Touch? FindTouch()
    {
        foreach (var touch in App.Input.Touches)
        {
            // An ended touch is passed over, so in that same frame the keys take over, and the
            // stick hides if none is held.
            if (touch.Pressed == _hitObject && touch.Phase != TouchPhase.Ended)
            {
                return touch;
            }
        }

        return null;
    }

    private void UpdateDPad(Touch touch)
    {
        var point = Node.ToLocal(touch.WorldPoint) with { Z = 0 };
        // The base is set only as the touch begins, so the knob starts centred. Later frames
        // measure the finger's way from there.
        if (touch.Phase == TouchPhase.Began)
        {
            _object.Position = point;
        }

        _object.SetActive(true);
        MoveKnob(point - _object.Position);
    }

    private void UpdateAxisDPad()
    {
        // An open screen counts as no key held, which hides the stick and centres the knob.
        // Opposite keys cancel out: 1 - 1 = 0.
        var axis = AutoStageMove.IsScreenOpen ? Vector3.Zero : new Vector3(Axis(Key.Left, Key.Right), Axis(Key.Down, Key.Up), 0);
        _object.SetActive(axis != Vector3.Zero);
        _object.Position = Vector3.Zero;
        // Right and up together give a length of 1.41 radii, which MoveKnob cuts back to one.
        MoveKnob(axis * _radius);
    }

    private int Axis(Key negative, Key positive) => (App.Input.IsHeld(positive) ? 1 : 0) - (App.Input.IsHeld(negative) ? 1 : 0);

    private void MoveKnob(Vector3 offset) => _pad.Position = offset.Length() > _radius ? Vector3.Normalize(offset) * _radius : offset;
}
