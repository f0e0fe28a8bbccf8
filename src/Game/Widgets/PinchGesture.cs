using System.Numerics;

namespace Brimoth;

/// <summary>Two fingers that spread or close.</summary>
internal static class PinchGesture
{
    /// <summary>How far the fingers spread in this frame; 0 when nobody pinches.</summary>
    public static float Change(Input input) =>
        input.Touches is [{ Phase: TouchPhase.Moved } a, { Phase: TouchPhase.Moved } b]
            ? Vector2.Distance(a.Position, b.Position) - Vector2.Distance(a.Position - a.Delta, b.Position - b.Delta)
            : 0;

    /// <summary>Both fingers are down.</summary>
    public static bool IsHeld(Input input) =>
        input.Touches is [{ Phase: not TouchPhase.Ended }, { Phase: not TouchPhase.Ended }];
}
