using System.Numerics;

namespace Brimoth;

/// <summary>Converts between the scaled, shaken field, in which units stand, and the world, in which walls are met.</summary>
public sealed class BattleCalcPosition : Component
{
    public Vector3 GetWorldPos(Vector3 local) => Node.ToWorld(local);

    public Vector3 GetLocalPostion(Vector3 world) => Node.ToLocal(world);
}
