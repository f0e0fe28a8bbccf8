using static Brimoth.Game.Tests.GuidePointerTests;
using static Brimoth.Harness.MissionSamples;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth.Game.Tests;

/// <summary>Whoever has spent elsewhere what a goal of the guide takes is led to what brings it, as long as that is free.</summary>
public sealed class GuideRewardWayTests
{
    private const string Bar = "GuideMission/MissionDetail";
    private const int Attack = 1;
    private const int GoldFound = 11;
    private const int SkillDamage = 14;
    private const int FirstRelic = 11;
    private const int SecondAdventure = 21102;

    public static TheoryData<string, TYPE, int, Action<Call>> Spent => new()
    {
        // Every fifth team level sends points.
        { "points, while team levels wait", TYPE.Stat_LevelUp_Target, SkillDamage, static call => call.User._exp = 10_000 },
        { "points, while others lie in a mailbox that he has seen", TYPE.Stat_LevelUp_Target, SkillDamage, static call => call.Mail(PowerUpPoints, 20, 2) },
        { "gold, while the shop gives some for an ad", TYPE.Stat_LevelUp_Target, Attack, static _ => { } },
        { "cloth, while a mission pays it", TYPE.Skin_Count, 0, static call => Finish(call, Cloth) },
        { "essence, while a mission pays it", TYPE.Skill_FameUp_Count_Target, 1, static call => Finish(call, SkillEssence) },
        { "tickets, while a mission pays them", TYPE.GatchaStepUp_Buy_Target, 1, static call => Finish(call, WeaponTicket) },
    };

    [Theory]
    [MemberData(nameof(Spent))]
    public void Whoever_has_spent_his(string goods, TYPE type, int condition, Action<Call> prepare)
    {
        using var game = At(type, condition, prepare);
        game.Press("TopMenu/Mail");
        game.CloseAll();
        var gems = game.Count(Gems);

        Follow(game);

        Assert.True(GuideGoal.Current!.Progress > 0, $"{goods}: {GuideGoal.Current}\n{string.Join('\n', game.Toasts)}");
        Assert.Equal((null, true), (game.Box, game.Count(Gems) >= gems));
    }

    /// <summary>Nothing free brings it.</summary>
    [Theory]
    [InlineData(TYPE.Relic_LevelUp_Target, FirstRelic, "Relic dust: 5 missing. Your hero earns it by fighting.")]
    [InlineData(TYPE.Lv, 0, "Experience: 263 missing. Your hero earns it by fighting.")]
    [InlineData(TYPE.Stat_LevelUp_Target, SkillDamage, "Power-up points: 1 missing. Found: team levels")]
    [InlineData(TYPE.StageClear_Target, SecondAdventure, "Adventure ticket: 1 missing. Found: a new one every few hours")]
    public void Where_no_press_helps_the_guide_says_what_is_missing_and_where_it_comes_from(TYPE type, int condition, string toast)
    {
        using var game = At(type, condition, static call => call.Purse.Set(AdventureTicket, 0));
        SampleBattle.Strengthen(1_000_000);
        game.Press("TopMenu/Mail", "AllGet/AllGet");
        game.CloseAll();
        game.Toasts.Clear();

        Follow(game);

        Assert.Equal([toast], game.Toasts);
        Assert.False(game.Shows($"{Bar}/Go"));
    }

    /// <summary>The next one takes hours.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void A_detour_without_its_ticket_lets_the_guide_go_on(int tickets)
    {
        const int lateRelic = 14;
        using var game = At(TYPE.Relic_LevelUp_Target, lateRelic, call =>
        {
            var fight = Call.Table<DesignGuideContents>()._data.Single(static row => row.type == DesignGuideContents.Data.Type.In_World_Passive);
            call.Account.Set(GuideContentsManager.FirstSave + fight.id, "-1", call.Now);
            call.Purse.Set(TrainingTicket, tickets);
            call.Purse.Set(RelicDust, 1_000);
        });
        game.Press("TopMenu/Mail", "AllGet/AllGet");
        game.CloseAll();

        Assert.Equal(tickets > 0 ? "Fight at the Old Training Post" : "Raise relic 1-4 Prize carrot to level 8", GuideGoal.Current!.Text);
    }

    /// <summary>Meanwhile the player is free: the back key closes his screen, and the button takes his own presses.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_pointer_whose_next_level_can_not_be_paid_comes_back_with_the_price(bool isPatient)
    {
        using var game = At(TYPE.Relic_LevelUp_Target, FirstRelic, static call => call.Purse.Set(RelicDust, 12));
        Follow(game);
        var level = GuideGoal.Current!.Progress;
        Assert.True(level > 0 && level < GuideGoal.Current.Target && game.IsOpen<PopupCollection>() && !game.Shows("TouchPosition/Prefab_TutorialCircle"));

        if (!isPatient)
        {
            game.Back();
            game.Back();
            game.Wait(1);
            Assert.False(game.IsOpen<PopupCollection>() || game.IsOpen<PopupGuideTutorial>());
            return;
        }

        game.Succeed(WebConnector.Add<WWWTestAddItem>(), static req => (req._itemId, req._itemCount) = (RelicDust, 1_000));
        game.Wait(1);
        FollowPointer(game);
        Assert.True(GuideGoal.Current!.IsReached);
    }

    private static void Finish(Call call, int reward)
    {
        var mission = Call.Table<DesignAchievement>()._data.Find(row => row._rewardItemType == reward)!;
        call.Achievements.Raise(mission._stepGroup, mission._criteriaData._value);
    }

    private static void Follow(HeadlessGame game)
    {
        game.Press(Bar);
        FollowPointer(game, mostPresses: 100);
    }

    /// <param name="condition">0 for the last goal of that kind, else for the first one with it.</param>
    private static HeadlessGame At(TYPE type, int condition, Action<Call> prepare) => new(new HarnessOptions
    {
        Account = SampleAccount.New,
        IsDev = true,
        Prepare = call =>
        {
            TakeDetours(call);
            call.SetLevel(12);
            call.SetSkill(1001, level: 10);
            call.Purse.Set(Gold, 0);
            call.Purse.Set(PowerUpPoints, 5);
            call.AddUpgrades((GoldFound, 5));
            var goals = Call.Table<DesignGuideMission>().GetDataFromCriteria((int)type);
            call.Missions.Records._guideMission._missionId = (condition == 0 ? goals[^1] : goals.First(row => row.CheckCondition(condition, 0)))._id;
            prepare(call);
        },
    });
}
