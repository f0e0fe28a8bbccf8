using System.Numerics;

namespace Brimoth.Harness;

/// <summary>Leaves the red rings with the arrow keys, as a player does: a moment after they appear, and no further than he must.</summary>
public sealed class Sidestep(HeadlessGame game)
{
    private const float ReactionSeconds = 0.4f;

    /// <summary>What a player keeps between the hero and a ring.</summary>
    private const float Margin = 25;

    private float _secondsSeen;
    private Key? _held;

    /// <summary>Call it after each frame.</summary>
    public void Look(float seconds)
    {
        var rings = game.Battle is { IsPlaying: true, User: not null } battle
            ? battle.GetEnemyList().SelectMany(enemy => enemy._reflectBuffList.Where(WillStrike), (enemy, aura) => (Enemy: enemy, aura._distance)).ToList()
            : [];
        _secondsSeen = rings.Count == 0 ? 0 : _secondsSeen + seconds;
        var hero = game.Battle?.User;
        var near = rings.Find(ring => Reach.CanAttack(ring.Enemy, null, hero, ring._distance + Margin)).Enemy;
        Hold(near is null || _secondsSeen < ReactionSeconds ? null : hero!.Position.X < near.Position.X ? Key.Left : Key.Right);
    }

    private static bool WillStrike(ReflectBuffData aura)
    {
        var seconds = aura._designSkillFunction._value[2];
        return MathF.Floor((seconds - aura._time) / aura._tick) < MathF.Floor(seconds / aura._tick);
    }

    private void Hold(Key? key)
    {
        if (key == _held)
        {
            return;
        }

        if (_held is { } released)
        {
            game.App.Input.Push(new InputEvent(InputKind.KeyUp, Key: released));
        }

        if (key is { } pressed)
        {
            game.App.Input.Push(new InputEvent(InputKind.KeyDown, Key: pressed));
        }

        _held = key;
    }
}
