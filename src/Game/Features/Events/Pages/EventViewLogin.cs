/*
 * Shows the days of a login event as tiles whose rewards can be claimed. Build fills the page
 * through UpdateState and then scrolls to the current day. UpdateState refills every tile from the
 * user record, and ShowDay takes the look of each from GetState, so a repeated call is enough to
 * show a claim. Claim itself changes nothing on the page.
 */
using DayReward = Brimoth.EventLogin.Data.LoginEventDataNew;

namespace Brimoth;

/// <summary>The calendar of a login event: a tile for each day, and a wide one for the last.</summary>
public sealed class EventViewLogin : EventViewOfKind<EventLogin, EventLogin.Data, EventLoginUserData>
{
    private const int DayText = 825001;
    private const int AttendedText = 825002;

    private RowList Days => Node.Require<RowList>("ItemList");

    /// <summary>The player's current day of the event; 0 before the first login is counted.</summary>
    public int GetLoginEventToday() => _data._type switch
    {
        EventLogin.Data.EVENT_TYPE.SuccessiveDay => (Util.GetCurrentDay() - _userData._loginEventStartTime.Date).Days + 1,
        EventLogin.Data.EVENT_TYPE.AccrueDay => _userData._listData.Where(day => day._checkDay).Max(day => (int?)day._day) ?? 0,
        _ => 1,
    };

    protected override void Build()
    {
        UpdateState();
        // Day 3 is the tile at index 2. Day 0 would give -1, so it is raised to the first tile.
        Days.Focus(Math.Max(0, GetLoginEventToday() - 1));
    }

    protected override void UpdateState()
    {
        var rewards = _data._rewardData;
        // The last reward is left out here and shown in the grid below, so an event of one day has
        // an empty list and one wide tile.
        Days.Fill(rewards.SkipLast(1), ShowDay);
        Node.FillGrid("LastDay", Node.Require("Prefab_LastDay"), rewards.TakeLast(1), ShowDay);
        Node.SetText("Label_Attended", AttendedText, EventLogin.Data.GetLoginEventSuccessCount(_userData), rewards.Count);
        UpdateTimeLabel.Add(Node.Require("Label_ResetTime"), Util.GetNextDay(1), UpdateTimeLabel.eType.Remain);
    }

    protected override void UpdateRemainTimeLabel() => TimeLabels.ShowRemaining(_data._endTime);

    private void ShowDay(Node tile, DayReward reward)
    {
        var state = GetState(reward._day);
        tile.Name = $"Day{reward._day}";
        tile.Require<RewardStep>().Show(
            Texts.Format(DayText, reward._day), new(reward._rewardType, reward._rewardValue), state, button => Claim(reward._day, button));
        tile.SetOn("Lantern", state == RewardState.Taken);
        tile.SetActive("Label_Today", reward._day == GetLoginEventToday());
    }

    private EventLogin.Data.EventLoginDayInfo? GetDayInfo(int day) => _userData._listData.FindLast(info => info._day == day);

    /// <summary>
    /// Taken is tested first, as a taken day may be checked too. A day checked ahead of today, such
    /// as day 4 on day 3, still waits, and so does a day without a record.
    /// </summary>
    private RewardState GetState(int day) => GetDayInfo(day) switch
    {
        { _checkDayReward: true } => RewardState.Taken,
        { _checkDay: true } when day <= GetLoginEventToday() => RewardState.Ready,
        _ => RewardState.Waiting,
    };

    private void Claim(int day, UIButton button) =>
        WebConnector.Add<WWWEventLoginReward>().Send(req => (req._eventIdx, req._day) = (_eventList._eventIdx, day), button);
}
