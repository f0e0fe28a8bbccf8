using System.Numerics;

namespace Brimoth;

/// <summary>Makes a unit a monster of a wave: it walks a path at a fixed speed, and the battle is lost when it gets to the end.</summary>
public sealed class PathWalk(BattlePatternPath path, float moveSpeed)
{
    private const float ArrivalDistance = 20;

    private int _battlePatternIndex;

    public float _battlePatternMoveSpeed => moveSpeed;

    private Vector3 Goal => path._pathPoint[_battlePatternIndex].Position;

    public void PatternMove(BattleObjectHero walker)
    {
        if (Vector3.Distance(walker.Position, Goal) <= ArrivalDistance)
        {
            if (_battlePatternIndex + 1 < path._pathPoint.Count)
            {
                _battlePatternIndex++;
            }
            else
            {
                walker._battleData.GameEndPrev(isWin: false);
            }
        }

        walker.Mover.WalkTo(Goal);
    }
}
