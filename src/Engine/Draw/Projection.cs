using System.Numerics;

namespace Brimoth.Engine;

/// <summary>From world space to frame units: 512 design units are 1 world unit, the camera looks at the origin.</summary>
public readonly record struct Projection(float UnitsPerWorld, Vector2 Centre)
{
    public const float DesignPerWorld = 512;

    public const float Width = 720;

    public const float Height = 1280;

    public static Projection UI { get; } = new(DesignPerWorld, new Vector2(Width / 2, Height / 2));

    public Vector2 ToFrame(Vector3 world) => new(Centre.X + (world.X * UnitsPerWorld), Centre.Y - (world.Y * UnitsPerWorld));

    public Vector3 ToWorld(Vector2 frame) => new((frame.X - Centre.X) / UnitsPerWorld, (Centre.Y - frame.Y) / UnitsPerWorld, 0);
}
