namespace Brimoth;

/// <summary>What the red dots of a guild member need: the check-in and the guild boss's daily reward.</summary>
public sealed class GuildNotification
{
    private const int NoRank = -1;

    public DateTime MyReceivedDailyRewardDate;
    public int MyHighStage;
    public int MyRankInMemberBossRankingInfos = NoRank;
    public DateTime AttendedDate;

    /// <summary><see cref="AttendedDate"/> has arrived: until then its minimum does not mean "never".</summary>
    public bool isInitAttendDate;

    private static bool IsJoined => Global.Instance._isJoinedGuild;

    public void Init(bool isUpdateServer)
    {
        if (isUpdateServer)
        {
            Clear();
        }
    }

    public void Clear()
    {
        MyReceivedDailyRewardDate = AttendedDate = DateTime.MinValue;
        (MyHighStage, MyRankInMemberBossRankingInfos, isInitAttendDate) = (0, NoRank, false);
    }

    /// <summary>Asks for the day of the last check-in and the guild's name, and opens no screen.</summary>
    public void RequestServer()
    {
        if (IsJoined)
        {
            var www = WebConnector.Add<WWWGetMyGuildInfo>();
            www._isNotification = true;
            www.Req();
        }
    }

    public void UpdateDailyRewardDate(DateTime date) => MyReceivedDailyRewardDate = date;

    public void UpdateDailyRewardDate(DateTime date, GetMyGuildBossRankingAck ack) =>
        (MyReceivedDailyRewardDate, MyRankInMemberBossRankingInfos, MyHighStage) = (date, ack.MyRankInMemberBossRankingInfos, ack.MyHighStage);

    public void UpdateAttendedDate(DateTime date) => (AttendedDate, isInitAttendDate) = (date, true);

    /// <summary>Once a day, after a fight on that day. A reward that is already taken is reported to the missions.</summary>
    public bool IsDailyReward()
    {
        if (!IsJoined || MyRankInMemberBossRankingInfos < 0
            || Global.Instance._gameData.GetClientSaveData(ClientSave.eType.LastBattleGuildBossTime) is not { } lastFight)
        {
            return false;
        }

        var today = Util.GetCurrentDay();
        if (MyReceivedDailyRewardDate.Date == today && TableManager.Require<DesignWorld>().GetGuildBossWorld() is { } world)
        {
            MissionProgressManager.Instance.AddFixMissionProgress(DesignCriteria.Data.TYPE.WorldClear_Target, 1, world._id);
        }

        return MyReceivedDailyRewardDate.Date < today && lastFight._updateTime.Date == today;
    }

    public bool IsAttendReward() => isInitAttendDate && IsJoined && AttendedDate.Date < Util.GetCurrentDay();

    public bool IsNewMark() => IsAttendReward();

    public string GetGuildName() => Global.Instance.GetMyGuildName();
}
