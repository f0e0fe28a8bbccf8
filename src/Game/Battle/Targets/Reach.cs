using System.Numerics;

namespace Brimoth;

/// <summary>Distances between units.</summary>
public static class Reach
{
    /// <summary>From a point to the edge of a unit's box.</summary>
    public static float Gap(Vector3 from, Vector3 unitPosition, Vector2 boxOffset, float boxWidth) =>
        Vector3.Distance(from, unitPosition + new Vector3(boxOffset, 0)) - (boxWidth * 0.5f);

    /// <inheritdoc cref="Gap(Vector3, Vector3, Vector2, float)"/>
    public static float Gap(Vector3 from, BattleObjectBase unit) => Gap(from, unit.Position, BoxOffset(unit), BoxWidth(unit));

    public static Vector2 BoxOffset(BattleObjectBase unit) => unit.Actor is { } actor ? new(actor._offsetX, actor._offsetY) : default;

    public static float BoxWidth(BattleObjectBase unit) => unit.Actor?._boxSizeX ?? 0;

    /// <param name="groundTypes">Null allows all.</param>
    /// <param name="distance">0 takes the unit's own attack distance.</param>
    public static bool CanAttack(BattleObjectBase unit, List<int>? groundTypes, BattleObjectBase? target, float distance) =>
        target is not null
        && Gap(unit.Position, target) <= (distance > 0 ? distance : unit.GetAttackDistance())
        && (groundTypes is null || target.Row is not { } row || groundTypes.Contains((int)row._groundType));
}
