using System.Numerics;

namespace Brimoth;

/// <summary>Converts between field space, which units use, and world space, which wall tests use.</summary>
public sealed class BattleCalcPosition : Component
{
    public Vector3 GetWorldPos(Vector3 local) => Node.ToWorld(local);

    public Vector3 GetLocalPostion(Vector3 world) => Node.ToLocal(world);
}
