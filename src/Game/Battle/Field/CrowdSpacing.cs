using System.Numerics;
using System.Runtime.InteropServices;

namespace Brimoth;

/// <summary>
/// Units walk straight at their target and through each other, so those who come the same way end on one spot. This draws them a
/// little apart. It moves only their <see cref="BattleObjectBase.LookOffset"/>: who reaches and hits whom stays as it is.
/// </summary>
public sealed class CrowdSpacing : Component
{
    /// <summary>The share of an overlap that is undone in a second.</summary>
    private const float PushRate = 9;

    /// <summary>The share of its offset by which a figure returns in a second.</summary>
    private const float ReturnRate = 1;

    private const float MaxSpeed = 140;

    /// <summary>A longer step would overshoot, and the crowd would tremble.</summary>
    private const float MaxStepSeconds = 1 / 30f;

    /// <summary>Parts two who stand on the same spot, or exactly behind each other.</summary>
    private const float Nudge = 0.02f;

    /// <summary>Figures rather stand side by side than in a column.</summary>
    private static readonly Vector2 Sideways = new(3, 1);

    private static readonly Vector2 MaxOffset = new(95, 45);

    /// <summary>The ground that a figure needs, as a share of its box. It may hide a little of the one behind it.</summary>
    private static readonly Vector2 RoomPerBox = new(1.3f, 0.75f);

    /// <summary>Heroes need more, for their weapons and to stay in sight.</summary>
    private static readonly Vector2 HeroRoomPerBox = new(2.4f, 0.9f);

    private readonly List<Figure> _figures = [];
    private BattleData _battleData = null!;

    public void Init(BattleData battleData) => _battleData = battleData;

    protected override void OnLateUpdate()
    {
        _figures.Clear();
        Collect(_battleData._userList);
        Collect(_battleData.GetEnemyList());
        var figures = CollectionsMarshal.AsSpan(_figures);
        for (var i = 0; i < figures.Length; i++)
        {
            for (var j = i + 1; j < figures.Length; j++)
            {
                PushApart(ref figures[i], ref figures[j], j);
            }

            Move(figures[i], Math.Min(Time.Delta, MaxStepSeconds));
        }
    }

    private void Collect(List<BattleObjectBase> units)
    {
        foreach (var unit in units)
        {
            // Those who march keep to their road.
            if (unit is BattleObjectHero { _isBoss: false, PathWalk: null, _designActor: var actor } hero)
            {
                var place = (hero.Position + hero.LookOffset).AsVector2();
                var room = new Vector2(actor._boxSizeX, actor._boxSizeY) * (hero._isUser ? HeroRoomPerBox : RoomPerBox);
                _figures.Add(new Figure(hero, place, room));
            }
        }
    }

    /// <param name="angle">The direction of the <see cref="Nudge"/>.</param>
    private static void PushApart(ref Figure a, ref Figure b, float angle)
    {
        var room = (a.Room + b.Room) / 2;
        var apart = (a.Place - b.Place) / room;
        if (apart.LengthSquared() < 1)
        {
            var distance = apart.Length();
            var direction = Vector2.Normalize((apart * Sideways) + (new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * Nudge));
            var overlap = direction * (1 - distance) * room;
            a.Overlap += overlap;
            b.Overlap -= overlap;
        }
    }

    /// <summary>The player's hero gives way to nobody.</summary>
    private static void Move(in Figure figure, float seconds)
    {
        if (figure.Unit.IsPlayer)
        {
            return;
        }

        var offset = figure.Unit.LookOffset.AsVector2();
        var velocity = Vector2.Clamp((figure.Overlap * PushRate) - (offset * ReturnRate), new(-MaxSpeed), new(MaxSpeed));
        figure.Unit.LookOffset = FieldSpace.Ground(new Vector3(Vector2.Clamp(offset + (velocity * seconds), -MaxOffset, MaxOffset), 0));
    }

    private record struct Figure(BattleObjectHero Unit, Vector2 Place, Vector2 Room)
    {
        public Vector2 Overlap { get; set; }
    }
}
