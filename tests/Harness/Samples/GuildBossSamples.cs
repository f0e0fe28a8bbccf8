/*
 * Shows the guild boss from his area to the result of a fight. Member and Grown both open the
 * guild's dungeon and go on through the buttons given, as a guild member with three tickets and a
 * score at level 3. Grown strengthens the player first.
 */
namespace Brimoth.Harness;

public sealed class GuildBossSamples : IScreenSamples
{
    private const float FightSeconds = 90;

    public IEnumerable<Sample> All =>
    [
        Member<PopupGuildBoss>("Fought"),
        Grown<PopupGuildBoss>(),
        Member<PopupGuildBoss>("New") with { Prepare = JoinWithoutPasses },
        Member<PopupGuildBoss>("Reward", "SweepButton", "SweepBtn") with { Then = static game => game.Back() },
        Member<PopupGuildBossSweep>("", "SweepButton"),
        Grown<PopupGuildBossSweep>("SweepButton"),
        Member<PopupGuildBossRewardList>("", "RewardButton/Off"),
        Member<PopupGuideGuildBoss>("", "GuildBoss/Info"),
        Member<PopupBattleResultGuildBoss>("", "StageSelect/Left", "StageSelect/Left") with { Then = Fight },
    ];

    /// <summary>From the screen of the boss or of an area to the result.</summary>
    public static void Fight(HeadlessGame game)
    {
        game.Press("StartButton/On", "BattleStart");
        // Fighting is switched on only between the start and the result, so that nothing fights on
        // while the result is watched.
        game.Fights = true;
        game.Popup<PopupBattleResultGuildBoss>(FightSeconds);
        game.Fights = false;
        game.Watch(1.5f);
    }

    private static Sample Member<T>(string state, params string[] presses) where T : PopupBase =>
        Sample.Reach<T>(state, game => GuildSamples.Open(game, ["DungeonBtn", .. presses])) with { Prepare = JoinAndFight };

    /// <summary>His defence has opened higher levels than the one that he fought last.</summary>
    private static Sample Grown<T>(params string[] presses) where T : PopupBase => Sample.Reach<T>("HigherLevel", game =>
    {
        // Strength has to be raised before the popup opens, as the levels on offer depend on it.
        SampleBattle.Strengthen(1e4);
        GuildSamples.Open(game, ["DungeonBtn", .. presses]);
    }) with
    { Prepare = JoinAndFight };

    private static void JoinAndFight(Call call)
    {
        call.JoinGuild();
        call.Purse.Set(GuildBossTicket, 3);
        call.ScoreAtGuildBoss(level: 3, score: 412_000);
    }

    /// <summary>
    /// Sets no score, so this member has tickets at zero and no fight behind him.
    /// </summary>
    private static void JoinWithoutPasses(Call call)
    {
        call.JoinGuild();
        call.Purse.Set(GuildBossTicket, 0);
    }
}
