/*
 * Prepares a hero with four times the battle points a stage asks for, and plays a started battle
 * through to its result and out again.
 */
namespace Brimoth.Game.Tests;

internal static class MapWalks
{
    private const float LongestFight = 200;

    public static void StrengthenFor(int worldId, int stage) =>
        SampleBattle.Strengthen(4 * WorldEntry.RequireStage(worldId, stage)._minBattlePoint);

    /// <summary>Lets the battle run until its result shows, and leaves that.</summary>
    public static void FightUntil<TResult>(this HeadlessGame game) where TResult : PopupBase
    {
        game.Fights = true;
        game.Popup<TResult>(LongestFight);
        // Kept before the result is closed, because leaving shows only in game.Battle becoming a
        // different object.
        var battle = game.Battle;
        game.Wait(3);
        game.Fights = false;
        game.Tap("AniRoot/Close");
        game.Until(() => game.Battle != battle, "the battle is left");
    }
}
