using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth.Game.Tests;

/// <summary>The ids of the tables' rows that the mission tests use, and their verbs.</summary>
internal static class MissionDriver
{
    public const int Today = 1;
    public const int TodayEquipment = 100;
    public const int DailyLogin = 101;
    public const int DailyEquipment = 103;
    public const int StagesOnTheRoad = 32;
    public const int RepeatingKills = 201;
    public const int RepeatingPlayTime = 205;
    public const int LevelRoad = 1;
    public const int Hunt = 4;

    public static MissionProgressManager Counter => MissionProgressManager.Instance;

    public static MissionListManager Store => MissionListManager.Instance;

    public static long Achieved(int stepGroup) => Store.GetAchievement(stepGroup)?._curValue ?? 0;

    public static long Counted(int rowId) => Store.GetProgress(TableManager.Require<DesignMissionList>().Require(rowId)).Value;

    public static void Report(this HeadlessGame game, TYPE type, long amount, int condition = 0)
    {
        Counter.AddMissionProgress(type, amount, condition);
        game.Wait(0.1f);
        game.Settle();
    }

    /// <summary>Presses, and closes the screen of the reward.</summary>
    public static void Claim(this HeadlessGame game, string path)
    {
        game.Press(path);
        Assert.True(game.IsOpen<PopupMailGet>() || game.IsOpen<PopupMailGetAll>() || game.IsOpen<PopupGuideReward>(), $"{path} paid nothing.");
        game.Back();
    }

    /// <summary>The names of a list's rows in sight, from the top.</summary>
    public static List<string> Rows(this HeadlessGame game, string list) =>
    [
        .. game.Find(list).Require<RowList>().Rows.Where(row => row.ActiveSelf)
            .OrderByDescending(row => row.Position.Y).Select(row => row.Name),
    ];

    /// <summary>What waits in the mailbox of that item.</summary>
    public static long Mailed(this HeadlessGame game, int itemId) =>
        game.Succeed(WebConnector.Add<WWWGetStorage>(), req => req._type = Storage.eType.NormalStorage)
            ._listData.Where(mail => mail._itemId == itemId).Sum(mail => mail._count);
}
