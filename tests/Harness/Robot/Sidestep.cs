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
        var ring = game.Battle is { IsPlaying: true, User: { } hero } battle ? FindRing(battle, hero) : null;
        _secondsSeen = ring is null ? 0 : _secondsSeen + seconds;
        Hold(_secondsSeen < ReactionSeconds ? null : game.Battle!.User!.Position.X < ring!.Position.X ? Key.Left : Key.Right);
    }

    /// <summary>An enemy whose next blow would reach the hero.</summary>
    private static BattleObjectBase? FindRing(BattleData battle, BattleObjectBase hero) => battle.GetEnemyList().FirstOrDefault(
        enemy => enemy._reflectBuffList.Exists(aura => WillStrike(aura) && Reach.CanAttack(enemy, null, hero, aura._distance + Margin)));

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
