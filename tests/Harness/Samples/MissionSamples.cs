/*
 * Lists states of the missions, achievements, special missions, the guide and the small notices.
 * Play feeds progress into MissionProgressManager before a screen opens, so that there is
 * something to claim, and Claim then takes it. The guide samples either prepare a mission in the
 * account's records or lead the popup through chosen steps and follow its pointer. Several helpers
 * are public, among them FinishSevenDays, MeetGoals and OpenMission, and they change only the call
 * or game they are given.
 */
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth.Harness;

public sealed class MissionSamples : IScreenSamples
{
    private const int Today = 1;
    private const int LevelRoad = 1;

    public IEnumerable<Sample> All =>
    [
        Sample.Reach<PopupAchievement>("Daily", OpenAchievements) with { Then = game => Claim(game, "101/GetBtn") },
        Sample.Reach<PopupAchievement>("Repeating", OpenAchievements) with { Then = game => game.Press("CHARACTER/Button") },
        Sample.Reach<PopupAchievement>("Milestones", OpenAchievements) with { Then = game => game.Press("BATTLE/Button") },
        Sample.Reach<Popup7dMission>("FirstDay", OpenSevenDays) with { Then = game => Claim(game, "4011/GetBtn") },
        Sample.Reach<Popup7dMission>("AllDone", OpenSevenDays) with { Prepare = FinishSevenDays },
        Sample.Reach<PopupMission_Personal>("", OpenPersonal) with { Then = game => Claim(game, "701/GetBtn") },
        Sample.Open<PopupMission_Personal>("None", popup => popup.Init()) with { Account = SampleAccount.New },
        new("MissionList", game => OpenMission(Play(game), Today)) { Then = game => Claim(game, "100/GetBtn") },
        new("SpecialMission", OpenSpecialMissions)
        {
            Account = SampleAccount.New, Prepare = call => call.SetLevel(12), Then = game => Claim(game, "5/Normal/GetBtn"),
        },
        new("SpecialMission-Premium", OpenSpecialMissions) { Prepare = call => BuyKey(call, LevelRoad) },
        new("SpecialMission-Hunt", game => OpenSpecialMissions(Play(game)))
        {
            Then = game => game.Press("Prefab_SpecialMission/Filter/2/Button"),
        },
        Sample.Reach<PopupGuideTutorial>("", game => game.Press("MissionDetail")) with { Account = SampleAccount.New },
        Sample.Reach<PopupGuideTutorial>("Training", FollowPointerOnce) with { Account = SampleAccount.New },
        Sample.Reach<PopupGuideTutorial>("WayOut", TrainToTheGoal) with
        {
            Account = SampleAccount.New, Prepare = static call => call.Purse.Gain(Gold, 1_000_000),
        },
        Sample.Reach<PopupGuideTutorial>("UseSkill", game => game.Press("MissionDetail")) with
        {
            Account = SampleAccount.New, Prepare = static call => call.Missions.Records._guideMission._missionId = 2,
        },
        Sample.Reach<PopupGuideTutorial>("Reward", game => game.Press("MissionDetail")) with
        {
            Account = SampleAccount.New, Prepare = static call => call.Purse.Set(Gold, 0),
        },
        Sample.Reach<PopupGuideTutorial>("Tab", game => FollowPointerInto(game, "Filter/Armor")),
        Sample.Reach<PopupGuideTutorial>("Forge", game => FollowPointerInto(game, "EquipmentUpgradeAll")),
        Sample.Reach<PopupGuideTutorial>("Skill", game => FollowPointerInto(game, "Skill_ActiveDetailInfo")),
        Sample.Reach<PopupGuideTutorial>("Outfit", game => FollowPointerInto(game, "LegendDetailInfo")),
        Sample.Reach<PopupGuideTutorial>("Entry", game => FollowPointerInto(game, "AdventureStageInfo")),
        Sample.Reach<PopupGuideTutorial>("Summon", FollowPointerToSummon),
        Sample.Reach<PopupGuideTutorial>("Gems", game => FollowPointerInto(game, "GachaRoot")) with
        {
            Prepare = static call => call.Purse.Set(WeaponTicket, 0), Then = static game => game.Press("TouchPosition"),
        },
        Sample.Reach<PopupGuideReward>("", game => game.Press("MissionDetail")) with
        {
            Account = SampleAccount.New, Prepare = MeetGoals, Then = game => game.Wait(0.5f),
        },
        new("Toasts", ShowToasts),
        new("Missing", TellWhatIsMissing)
        {
            Account = SampleAccount.New, Prepare = SpendTickets,
        },
    ];

    /// <summary>Every mission of the seven days is claimed, on the last of them.</summary>
    public static void FinishSevenDays(Call call)
    {
        // Six days back makes today the seventh, as the day of creation counts as the first.
        call.User._createTime = call.Now.AddDays(-6);
        foreach (var row in Call.Table<DesignAchievement>()._data.Where(row => row.IsSevenDay))
        {
            // Raises the group to the value the row asks for, then marks that row's step as
            // rewarded. Rows of one group are handled in table order, so the last one sets the
            // step that stays.
            call.Achievements.Raise(row._stepGroup, row._criteriaData._value)!._rewardStep = row._step;
        }
    }

    /// <summary>The guide asks for what the player did long ago: a team level, power-ups and a stage.</summary>
    public static void MeetGoals(Call call)
    {
        // The upgrade's id and the level asked for. A change of teamLevel must match a guide
        // mission, because it is looked up below.
        const int skillDamage = 14, teamLevel = 22;
        call.OpenWayTo(9, isWon: true);
        call.SetLevel(teamLevel);
        call.AddUpgrades((skillDamage, 32));
        // Single needs exactly one level mission with this value and throws on none or several.
        var goal = Call.Table<DesignGuideMission>().GetDataFromCriteria((int)TYPE.Lv).Single(row => row._criteriaData._value == teamLevel);
        // Current value and goal are equal, so the guide opens with its mission already met.
        call.Missions.Records._guideMission.Update(new() { _missionId = goal._id, _curValue = teamLevel });
        TakeDetours(call);
    }

    /// <summary>The guide's side contents, which would come first.</summary>
    public static void TakeDetours(Call call) => Call.Table<DesignGuideContents>()._data
        .ForEach(row => call.Account.Set(GuideContentsManager.FirstSave + row.id, "1", call.Now));

    /// <summary>
    /// Marks the account's group for this special mission as premium without any purchase. The id
    /// must exist in the table.
    /// </summary>
    public static void BuyKey(Call call, int specialMissionId) =>
        GetSpecialMission.Group(call, Call.Table<DesignSpecialMission>().Require(specialMissionId))!._isPremium = true;

    /// <summary>
    /// The mission's number is part of the button name: 1 presses SpecialEvent and then Mission1.
    /// </summary>
    public static void OpenMission(HeadlessGame game, int missionId) => game.Press("SpecialEvent", $"Mission{missionId}");

    public static void OpenSpecialMissions(HeadlessGame game) => game.Press("SubMenu/SpecialMission");

    /// <summary>
    /// Adds amounts rather than setting them, so calling it twice doubles the progress. It returns
    /// the game to let the opening press follow in the same expression.
    /// </summary>
    private static HeadlessGame Play(HeadlessGame game)
    {
        var progress = MissionProgressManager.Instance;
        progress.AddMissionProgress(TYPE.Equip_LevelUp, 24);
        progress.AddMissionProgress(TYPE.Skill_Use, 38);
        progress.AddMissionProgress(TYPE.Monster_Kill, 1620);
        progress.AddFixMissionProgress(TYPE.Stat_LevelUp_Target, 6, 1);
        // Gives the screen half a second to take up the new progress before anything is pressed.
        game.Wait(0.5f);
        return game;
    }

    private static void OpenAchievements(HeadlessGame game) => Play(game).Press("Achievment");

    private static void OpenSevenDays(HeadlessGame game) => Play(game).Press("7dMission");

    private static void OpenPersonal(HeadlessGame game) => Play(game).Press("Mission_Personal");

    /// <summary>
    /// Opens the guide and follows its pointer one step. The wait lets the next step settle before
    /// the caller goes on.
    /// </summary>
    private static void FollowPointerOnce(HeadlessGame game)
    {
        game.Press("MissionDetail", "TouchPosition");
        game.Wait(0.5f);
    }

    /// <summary>
    /// The held press trains repeatedly for four seconds, which is why its sample is given a
    /// million gold.
    /// </summary>
    private static void TrainToTheGoal(HeadlessGame game)
    {
        FollowPointerOnce(game);
        game.Hold("TouchPosition", seconds: 4);
    }

    /// <summary>Up to the first press in that screen.</summary>
    private static void FollowPointerInto(HeadlessGame game, string screen)
    {
        // Takes the first mission, in table order, with a step in that screen. First throws if no
        // mission leads there.
        var steps = TableManager.Require<DesignGuideMission>()._data.Select(row => row._step).First(row => row.Exists(IsThere));
        game.Open<PopupGuideTutorial>(popup => popup.Lead(steps));
        // Presses once for each step before the matching one: a match at index 3 means three
        // presses, and at index 0 none. The matching step itself is left waiting.
        for (var i = steps.FindIndex(IsThere); i > 0; i--)
        {
            game.Press("TouchPosition");
            game.Wait(0.5f);
        }

        // A case-sensitive search anywhere in the step's text, so a short screen name could match
        // an earlier step than intended.
        bool IsThere(string step) => step.Contains(screen, StringComparison.Ordinal);
    }

    /// <summary>Up to the way out of its results.</summary>
    private static void FollowPointerToSummon(HeadlessGame game)
    {
        const float revealSeconds = 6;
        // Leads through the first mission of this kind in the table, whatever mission the account
        // is on.
        game.Open<PopupGuideTutorial>(popup => popup.Lead(
            TableManager.Require<DesignGuideMission>().GetDataFromCriteria((int)TYPE.GatchaStepUp_Buy_Target)[0]._step));
        game.Press("TouchPosition");
        game.Wait(0.5f);
        game.Press("TouchPosition");
        // The second press starts the summon; its results need far longer than the half second
        // between ordinary steps.
        game.Wait(revealSeconds);
    }

    /// <summary>The longest of these texts. The mail, where some might be, is read.</summary>
    private static void TellWhatIsMissing(HeadlessGame game)
    {
        // Strengthening comes before the guide opens, so the advice is given for the strong
        // player.
        SampleBattle.Strengthen(1_000_000);
        game.Press("TopMenu/Mail", "AllGet/AllGet");
        // The mail popups are closed so that the mission button underneath can be pressed.
        game.CloseAll();
        game.Press("MissionDetail");
        game.Wait(0.5f);
    }

    private static void SpendTickets(Call call)
    {
        const int secondAdventure = 21102;
        // Finds the guide mission that clearing this stage would meet. As with the level goal,
        // Single demands exactly one.
        call.Missions.Records._guideMission._missionId = Call.Table<DesignGuideMission>().GetDataFromCriteria((int)TYPE.StageClear_Target)
            .Single(static row => row.CheckCondition(secondAdventure, 0))._id;
        call.Purse.Set(AdventureTicket, 0);
        // With the side contents marked as taken, the guide stays on the mission chosen above.
        TakeDetours(call);
    }

    /// <summary>
    /// Goes back once after the press, leaving whatever the claim has opened and returning to the
    /// list.
    /// </summary>
    private static void Claim(HeadlessGame game, string path)
    {
        game.Press(path);
        game.Back();
    }

    private static void ShowToasts(HeadlessGame game)
    {
        var area = QuickNotice.Instance!;
        // Old notices are removed first, so that only the two added below are shown.
        area.Node.Require("Grid").RemoveChildren();
        area.Node.SetActive(true);
        area.Add(QuickNoticeInfo.NoticeType.Achievement, 340);
        area.Add(QuickNoticeInfo.NoticeType.Mission, 100);
        game.Wait(0.5f);
    }
}
