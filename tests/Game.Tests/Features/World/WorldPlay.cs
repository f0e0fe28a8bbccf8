namespace Brimoth.Game.Tests;

/// <summary>The steps that the tests of the world's screens share.</summary>
internal static class WorldPlay
{
    public const int FrostStage = 20201;

    private const int Attack = 1;
    private const int Health = 2;
    private const int TrainedLevel = 300;
    private const int LongestFightSeconds = 200;

    /// <summary>An advanced account that wins the first stages of every world.</summary>
    public static HeadlessGame Start(Action<Call>? prepare = null) => new(prepare: call =>
    {
        call.AddUpgrades((Attack, TrainedLevel), (Health, TrainedLevel));
        prepare?.Invoke(call);
    });

    /// <summary>From the choice of presets through the fight and its result to the screen that opens again.</summary>
    public static void FightAndReturn<TResult, TScreen>(this HeadlessGame game) where TResult : PopupBase where TScreen : PopupBase
    {
        game.Press("BattleStart");
        game.Fights = true;
        game.Popup<TResult>(LongestFightSeconds);
        game.Popup<TScreen>(seconds: 30);
        game.Fights = false;
        game.Settle();
    }

    /// <summary>Lets the battle run until its result shows, and closes that.</summary>
    public static void FightUntil<TResult>(this HeadlessGame game) where TResult : PopupBase
    {
        game.Fights = true;
        game.Popup<TResult>(LongestFightSeconds);
        var battle = game.Battle;
        game.Wait(3);
        game.Fights = false;
        game.Tap("AniRoot/Close");
        game.Until(() => game.Battle != battle, "the battle is left");
    }

    public static void StrengthenFor(int worldId, int stage) =>
        SampleBattle.Strengthen(4 * WorldEntry.RequireStage(worldId, stage)._minBattlePoint);

    public static int TicketOf(int worldId) => TableManager.Require<DesignWorld>().Require(worldId)._needItemType;
}
