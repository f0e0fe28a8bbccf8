using System.Numerics;

namespace Brimoth;

/// <summary>
/// Makes a unit a monster of a wave: it hurries into the picture, then walks a path at a fixed speed, and the battle is lost when it gets
/// to the end.
/// </summary>
public sealed class PathWalk(BattlePatternPath path, float moveSpeed)
{
    private const float ArrivalDistance = 20;

    /// <summary>From where it starts, beside the picture, to where it is well within.</summary>
    private const float EntranceLength = 250;
    private const float EntranceSpeedFactor = 2;

    private int _battlePatternIndex;
    private float _entranceLeft = EntranceLength;

    /// <summary>Until then nobody can fight it, or the fight would take place outside the picture.</summary>
    public bool HasEntered => _entranceLeft <= 0;

    public float _battlePatternMoveSpeed => HasEntered ? moveSpeed : moveSpeed * EntranceSpeedFactor;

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

        var start = walker.Position;
        walker.Mover.WalkTo(Goal);
        if (!HasEntered && (_entranceLeft -= Vector3.Distance(start, walker.Position)) <= 0)
        {
            walker._battleData._battleRespawnManager.EnemyCame();
        }
    }
}
