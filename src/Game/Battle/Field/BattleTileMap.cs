using System.Numerics;

namespace Brimoth;

/// <summary>Tells where the walls of the field are. All points and lengths are in world space.</summary>
public static class BattleTileMap
{
    private const string WallTag = "Wall";

    /// <summary>How far a walking unit looks ahead.</summary>
    private const float RayLength = 0.1f;

    public static bool IsCollision(BattleObjectBase battleObject, Vector3 dir) => IsCollision(battleObject.Node.WorldPosition, dir);

    public static bool IsCollision(Vector3 origin, Vector3 dir) => Cast(origin, dir, RayLength) is not null;

    /// <summary>The first wall along <paramref name="dir"/>, also one beyond the jump's end; without any, that end.</summary>
    public static Vector3 CollisionCorrectJumpPos(Vector3 origin, Vector3 dir, Vector3 jumpPos) =>
        Cast(origin, dir, float.PositiveInfinity) is { } point ? new Vector3(point, 0) : jumpPos;

    private static Vector2? Cast(Vector3 origin, Vector3 dir, float length) =>
        Wall.Cast(origin.AsVector2(), dir.AsVector2(), length) is { Node.Tag: WallTag } hit ? hit.Point : null;
}
