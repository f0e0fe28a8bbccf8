/*
 * Runs a headless game and takes pictures until a named event happens, then goes on until the film
 * is long enough. Each event is a test on the current battle and on the enemies that were there
 * one picture earlier. While waiting, only the latest pictures are kept and older ones are
 * disposed of; those returned belong to the caller. The cut-out follows the hero through a middle
 * and a size that last from one picture to the next.
 */
using System.Numerics;
using SkiaSharp;

namespace Brimoth.Shot;

/// <summary>Pictures of a fight in quick succession, cut out around the hero: what a player sees of one event.</summary>
internal sealed class FightFilm(Camera camera, HeadlessGame game)
{
    public const int FramesPerSecond = 15;

    /// <summary>
    /// A whole number of game steps, so film and game keep the same time only if the usual rate is
    /// a multiple of 15.
    /// </summary>
    private const int StepsPerFrame = TestGame.UsualFramesPerSecond / FramesPerSecond;
    /// <summary>
    /// The film is trimmed before a picture is added, so up to four are in it when the event is
    /// noticed.
    /// </summary>
    private const int FramesBefore = 3;
    private const float MaxWait = 120;
    private const int HeightOverFeet = 60;

    private static readonly SKSizeI Size = new(480, 420);
    private static readonly SKSizeI SizeWithBoss = new(640, 560);

    /// <summary>What a film can wait for, by name.</summary>
    private static readonly Dictionary<string, Func<BattleData, HashSet<object>, bool>> Events = new()
    {
        ["now"] = (_, _) => true,
        ["blow"] = (battle, _) => battle.GetEnemyList().Any(static enemy => enemy._hitTime == 0),
        ["kill"] = (battle, seen) => seen.Any(unit => unit is BattleObjectHero { _isUser: false, _isDeath: true }),
        ["arrival"] = (battle, seen) => battle.GetEnemyList().Any(enemy => !seen.Contains(enemy) && IsNearHero(battle, enemy)),
        ["trick"] = (battle, _) => battle.GetEnemyList().Any(static enemy => enemy._isBoss && Motion(enemy) == UnitAnimation.Attack3),
        ["ring"] = HasRing,
        ["dodge"] = HasRing,
        ["cast"] = (battle, _) => battle.User is { } hero && Motion(hero) is UnitAnimation.Attack2 or UnitAnimation.Attack3 or UnitAnimation.Victory,
        ["pet"] = (battle, _) => battle.Pets.Any(static pet => pet._characterResBase.Node.Require<ClipPlayer>().Playing?.Name == "Trick"),
        ["win"] = (battle, _) => battle._result || battle._fieldBossKill,
        ["defeat"] = (battle, _) => battle.User is null,
    };

    /// <summary>
    /// Used as it is until a hero has been seen.
    /// </summary>
    private Vector2 _middle = new(Projection.Width / 2, Projection.Height / 2);
    private SKSizeI _size = Size;

    /// <summary>From a few frames before the event on.</summary>
    public List<SKImage> Take(string name, int frames)
    {
        if (!Events.TryGetValue(name, out var hasHappened))
        {
            throw new ArgumentException($"\"{name}\" is no event of a fight. There are: {string.Join(' ', Events.Keys)}");
        }

        var film = new List<SKImage>();
        // The enemies as of the check before. "arrival" looks for one that is not among them, and
        // "kill" finds a dead one here even if the battle no longer lists it.
        var seen = new HashSet<object>();

        // Between two fights there is none.
        for (var waited = 0f; film.Count == 0 || game.Battle is not { } battle || !hasHappened(battle, seen); waited += 1f / FramesPerSecond)
        {
            // Counts game time, 1/15 of a second for each picture, so the wait ends after about
            // 1,800 pictures.
            if (waited > MaxWait)
            {
                throw new ArgumentException($"No {name} within {MaxWait} seconds.");
            }

            // Filled only after the check and before the next step; otherwise the next check would
            // have no earlier state to compare with.
            seen.Clear();
            seen.UnionWith(game.Battle?.GetEnemyList() ?? []);
            if (film.Count > FramesBefore)
            {
                film[0].Dispose();
                film.RemoveAt(0);
            }

            film.Add(TakeNext());
        }

        // The pictures from before the event count too: with four of them and 10 wanted, six
        // follow. A film that is already longer is not cut.
        while (film.Count < frames)
        {
            film.Add(TakeNext());
        }

        return film;
    }

    /// <summary>
    /// The reach is half the width of the picture without a boss, 240, even when a boss has widened
    /// it. Without a hero nothing is near.
    /// </summary>
    private static bool IsNearHero(BattleData battle, BattleObjectBase unit) =>
        battle.User is { } hero && Vector3.Distance(hero.Position, unit.Position) < Size.Width / 2f;

    /// <summary>That of a trick: stamps come all the time.</summary>
    private static bool HasRing(BattleData battle, HashSet<object> seen) =>
        battle.GetEnemyList().Any(static enemy => enemy._reflectBuffList.Exists(aura => Duel.IsTrick(aura._designSkill!)));

    /// <summary>
    /// The unit must be a BattleObjectHero, or the cast throws; bosses pass through here too.
    /// </summary>
    private static string Motion(BattleObjectBase unit) => ((BattleObjectHero)unit).GetCurrentAnimation();

    /// <summary>The picture around the hero, or around him and the boss. After the fall of either it stays where it was.</summary>
    public SKImage TakeAround()
    {
        var boss = game.Battle?.GetEnemyList().FirstOrDefault(static enemy => enemy._isBoss);
        // Once a boss has widened the picture it stays wide for the life of this object, and moves
        // only while both a hero and a boss are there.
        if (game.Battle?.User is { } hero && (boss is not null || _size == Size))
        {
            _middle = boss is null ? PlaceOf(hero) : (PlaceOf(hero) + PlaceOf(boss)) / 2;
            _size = boss is null ? Size : SizeWithBoss;
        }

        using var whole = camera.Take(game.App.DrawList);
        // Keeps the cut-out inside the picture: a middle at x = 100 would begin at 100 - 240 =
        // -140 and is moved to 0. Both sizes must fit into the whole picture, or Clamp throws.
        var left = Math.Clamp((int)_middle.X - (_size.Width / 2), 0, whole.Width - _size.Width);
        var top = Math.Clamp((int)_middle.Y - (_size.Height / 2), 0, whole.Height - _size.Height);
        return whole.Subset(SKRectI.Create(left, top, _size.Width, _size.Height));
    }

    /// <summary>
    /// The position is taken as that of the feet. As y grows downwards in the picture, subtracting
    /// moves the middle up towards the body.
    /// </summary>
    private static Vector2 PlaceOf(BattleObjectBase unit) => Projection.UI.ToFrame(unit.Look.WorldPosition) - new Vector2(0, HeightOverFeet);

    /// <summary>
    /// The picture comes before the step, so the state in which an event is noticed is the next one
    /// to be filmed.
    /// </summary>
    private SKImage TakeNext()
    {
        var picture = TakeAround();
        game.Step(StepsPerFrame);
        return picture;
    }
}
