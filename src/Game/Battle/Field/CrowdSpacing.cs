using System.Collections.Immutable;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Brimoth;

/// <summary>
/// Units walk straight at their target and through each other, so those who come the same way end on one spot. This draws them a
/// little apart, beside the player's hero rather than on his head, and him beside a boss rather than inside him. It moves only their
/// <see cref="BattleObjectBase.LookOffset"/>: who reaches and hits whom stays as it is.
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

    /// <summary>Those of the party who leap at a boss land inside him, and are drawn at his side by the end of their leap.</summary>
    private const float PartySpeed = 1200;
    private static readonly Vector2 MaxPartyOffset = new(340, 45);

    /// <summary>The ground that a figure needs, as a share of its box. It may hide a little of the one behind it.</summary>
    private static readonly Vector2 RoomPerBox = new(1.3f, 0.75f);

    /// <summary>Heroes need more, for their weapons and to stay in sight.</summary>
    private static readonly Vector2 HeroRoomPerBox = new(2.4f, 0.9f);

    /// <summary>
    /// A monster whom the crowd keeps farther off its target leaps so near in the last moment before its blow, and back at that rate. Each
    /// comes straight on, so that those who strike together don't land on one spot.
    /// </summary>
    private const float LungeSeconds = 0.2f;
    private const float LungeSpeed = 750;
    private const float LungeReturnRate = 9;
    private static readonly Vector2 BlowReach = new(110, 70);

    /// <summary>How far behind the player's hero a monster's head shows above his, and how far before him it hides him.</summary>
    private const float HeroDepthBehind = 200;
    private const float HeroDepthBefore = 60;

    /// <summary>They give way to him rather than to each other.</summary>
    private const float HeroPush = 3;

    /// <summary>What is left between a hero and a boss.</summary>
    private const float BossGap = 40;

    /// <summary>
    /// How far behind a boss his figure hides a hero, and how far before him a hero stands in his way, as shares of his height.
    /// </summary>
    private const float BossDepthBehind = 0.9f;
    private const float BossDepthBefore = 0.4f;

    /// <summary>A hero who has gone so far to the other side of a boss is drawn there.</summary>
    private const float ChangeOfSides = 60;

    private const float HeroRate = 12;

    /// <summary>Nearer to the eye than a boss, or his breath would hide the hero.</summary>
    private const float InFront = 0.001f;

    private readonly List<Figure> _figures = [];
    private readonly List<BattleObjectHero> _bosses = [];
    private BattleData _battleData = null!;

    public void Init(BattleData battleData) => _battleData = battleData;

    protected override void OnLateUpdate()
    {
        if (Time.Delta <= 0)
        {
            // Nobody moves in a frame that lasts no time, and its speeds would be no numbers.
            return;
        }

        _figures.Clear();
        _bosses.Clear();
        Collect(_battleData._userList);
        Collect(_battleData.GetEnemyList());
        var playerOffset = _battleData.User?.LookOffset.AsVector2() ?? default;
        foreach (var pet in _battleData.Pets)
        {
            Add(pet, playerOffset);
        }

        var seconds = Math.Min(Time.Delta, MaxStepSeconds);
        var figures = CollectionsMarshal.AsSpan(_figures);
        for (var i = 0; i < figures.Length; i++)
        {
            for (var j = i + 1; j < figures.Length; j++)
            {
                if (figures[i].Unit.IsPlayer && !figures[j].Unit._isUser)
                {
                    PushAside(figures[i], ref figures[j], j);
                }
                else
                {
                    PushApart(ref figures[i], ref figures[j], j);
                }
            }

            if (figures[i].Unit.IsPlayer)
            {
                KeepBesideBosses(figures[i].Unit, seconds);
            }
            else
            {
                if (figures[i].Unit._isShadowUser)
                {
                    PushOutOfBosses(ref figures[i]);
                }

                Move(figures[i], seconds);
            }
        }
    }

    private void Collect(ImmutableArray<BattleObjectBase> units)
    {
        foreach (var unit in units)
        {
            if (unit is BattleObjectHero { _isBoss: true } boss)
            {
                _bosses.Add(boss);
            }
            else if (unit is BattleObjectHero { PathWalk: null } hero)
            {
                // Those who march keep to their road.
                Add(hero, home: default);
            }
        }
    }

    private void Add(BattleObjectHero unit, Vector2 home)
    {
        var room = new Vector2(unit._designActor._boxSizeX, unit._designActor._boxSizeY);
        room *= unit._isUser && !unit.IsCompanion ? HeroRoomPerBox : RoomPerBox;
        _figures.Add(new Figure(unit, unit.LookPosition.AsVector2() - unit.Lunge, room, home));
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

    /// <summary>The hero strikes to his sides, so that is where he meets them.</summary>
    private static void PushAside(in Figure hero, ref Figure monster, int number)
    {
        var apart = monster.Place - hero.Place;
        var depth = apart.Y / (apart.Y > 0 ? HeroDepthBehind : HeroDepthBefore);
        if (MathF.Abs(depth) < 1)
        {
            var room = (hero.Room.X + monster.Room.X) / 2 * MathF.Sqrt(1 - (depth * depth));
            var side = MathF.Abs(apart.X) > 1 ? MathF.Sign(apart.X) : number % 2 == 0 ? 1 : -1;
            monster.Overlap += new Vector2(side * HeroPush * Math.Max(0, room - MathF.Abs(apart.X)), 0);
        }
    }

    private void PushOutOfBosses(ref Figure ally)
    {
        foreach (var boss in _bosses)
        {
            var apart = ally.Place - boss.LookPosition.AsVector2();
            var missing = RoomBeside(boss, apart.Y) - MathF.Abs(apart.X);
            ally.Overlap += new Vector2(MathF.CopySign(HeroPush * Math.Max(0, missing), apart.X), 0);
        }
    }

    private static void Move(in Figure figure, float seconds)
    {
        var (maxSpeed, maxOffset) = figure.Unit._isShadowUser ? (PartySpeed, MaxPartyOffset) : (MaxSpeed, MaxOffset);
        var offset = figure.Unit.LookOffset.AsVector2() - figure.Unit.Lunge - figure.Home;
        var velocity = Vector2.Clamp((figure.Overlap * PushRate) - (offset * ReturnRate), new(-maxSpeed), new(maxSpeed));
        offset = figure.Home + Vector2.Clamp(offset + (velocity * seconds), -maxOffset, maxOffset);
        figure.Unit.Lunge = figure.Unit._isUser ? default : Lunge(figure, seconds);
        figure.Unit.LookOffset = FieldSpace.Ground(new Vector3(offset + figure.Unit.Lunge, 0));
    }

    private static Vector2 Lunge(in Figure figure, float seconds)
    {
        var lunge = figure.Unit.Lunge;
        if (figure.Unit.Schedule.PendingBlow is not { Seconds: < LungeSeconds } blow)
        {
            return lunge * (1 - (LungeReturnRate * seconds));
        }

        var apart = figure.Place - blow.Target.LookPosition.AsVector2();
        var goal = apart * (Math.Min(1, 1 / (apart / BlowReach).Length()) - 1);
        var step = (goal - lunge) * (seconds / Math.Max(seconds, blow.Seconds));
        return lunge + (step * Math.Min(1, LungeSpeed * seconds / step.Length()));
    }

    /// <summary>The player's hero gives way to nobody else.</summary>
    private void KeepBesideBosses(BattleObjectHero hero, float seconds)
    {
        var (goal, front) = (0f, hero.Position.Z);
        foreach (var boss in _bosses)
        {
            var step = StepAside(hero, boss);
            goal = MathF.Abs(step) > MathF.Abs(goal) ? step : goal;
            front = Math.Min(front, boss.Position.Z - InFront);
        }

        var x = hero.LookOffset.X;
        hero.LookOffset = new Vector3(x + ((goal - x) * Math.Min(1, HeroRate * seconds)), 0, front - hero.Position.Z);
    }

    private static float StepAside(BattleObjectHero hero, BattleObjectHero boss)
    {
        var apart = hero.Position - boss.LookPosition;
        var room = RoomBeside(boss, apart.Y);
        if (room == 0)
        {
            return 0;
        }

        var side = MathF.Abs(apart.X) > ChangeOfSides ? apart.X : apart.X + hero.LookOffset.X;
        return side > 0 ? Math.Max(0, room - apart.X) : Math.Min(0, -room - apart.X);
    }

    /// <summary>How far from a boss's middle a hero has to stand who is so far behind him; 0 where neither hides the other.</summary>
    private static float RoomBeside(BattleObjectHero boss, float behind)
    {
        var depth = behind / (boss._designActor._boxSizeY * (behind > 0 ? BossDepthBehind : BossDepthBefore));
        return MathF.Abs(depth) < 1 ? ((boss._designActor._boxSizeX / 2) + BossGap) * MathF.Sqrt(1 - (depth * depth)) : 0;
    }

    /// <param name="Home">The offset to which it returns.</param>
    private record struct Figure(BattleObjectHero Unit, Vector2 Place, Vector2 Room, Vector2 Home)
    {
        public Vector2 Overlap { get; set; }
    }
}
