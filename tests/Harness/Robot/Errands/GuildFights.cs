/*
 * Gives a guild member two daily chores, first the boss and then the league, each with its own
 * DailyChores. A chore that returns false, because a screen didn't open or no fight succeeded,
 * stays due for the next run. Both fight first, then open their screen again to claim.
 */
namespace Brimoth.Harness;

/// <summary>Once a day fights the guild boss, as high as its defence allows, and in the league; sweeps the boss with the other tickets.</summary>
internal sealed class GuildFights(Hands hands, Advance advance) : Errand(hands)
{
    private const string Boss = "DungeonBtn";
    private const string League = "GuildBattleBtn";
    private const string Start = "StartButton/On";
    private const int MostAreas = 4;

    private readonly DailyChores _boss = new(hands.Game);
    private readonly DailyChores _league = new(hands.Game);

    public override void Run()
    {
        if (Global.Instance._isJoinedGuild)
        {
            _boss.Do(FightBoss);
            _league.Do(FightInLeague);
        }
    }

    /// <summary>
    /// The count serves as a level number, which relies on the asked power rising from level to
    /// level.
    /// </summary>
    private static int CountReachableLevels()
    {
        var defence = PartyManager.Instance.GetCurrentPartyBattleCharacter()!.GetDefence();
        return TableManager.Require<DesignStage>().GetDataFromWorld(GuildFight.BossWorld._id)!.Values
            .Count(stage => stage._minBattlePoint <= defence);
    }

    private bool FightBoss()
    {
        if (!Open(Boss))
        {
            return false;
        }

        var shownLevel = Math.Max(1, Global.Instance._guildNotification?.MyHighStage ?? 0);
        // With 12 levels in reach and level 9 shown, that leaves 3 steps to the right. Without a
        // known high stage, level 1 is taken as shown.
        Hands.Repeat(() => Hands.Press("StageSelect/Right"), CountReachableLevels() - shownLevel);
        if (!advance.Fight(Start) || !Open(Boss))
        {
            return false;
        }

        Hands.Use("SweepButton", "SweepBtn");
        Claim();
        Hands.Use("SweepButton", "Btn/Ads");
        return true;
    }

    /// <summary>In one area after the other, as far as the tickets last.</summary>
    private bool FightInLeague()
    {
        var areas = 0;
        while (areas < MostAreas && OpenArea(areas) && advance.Fight(Start))
        {
            areas++;
        }

        // One fought area is enough for the day to count; the first area is then opened again for
        // the claim.
        if (areas == 0 || !OpenArea(0))
        {
            return false;
        }

        Claim();
        return true;
    }

    private bool Open(string button) => Hands.Open("TopMenu/Menu", "Grid/Guild", button);

    /// <summary>Yesterday's rewards cover the field when it opens.</summary>
    private bool OpenArea(int place)
    {
        if (!Open(League) || PopupManager.Find<PopupGuildBattleField>() is not { } field)
        {
            return false;
        }

        Hands.BackTo(field.Node);
        // The place is an index into the list of areas, while the button is named by the area's
        // id.
        return Hands.Press($"BossPosition/{GuildBattleManager.Instance.Areas[place].id}");
    }

    private void Claim() => Hands.Use("RewardButton/On");
}
