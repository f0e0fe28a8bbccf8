/*
 * Shows the achievements of seven days, one tab per day, and the reward for completing them all.
 * Init adds the tabs and picks the current day. After that, each tab press and each UpdateNew
 * leads to the SelectGroupSlot without parameters, which redraws day locks, rows and completion
 * panel from the store. Only _daySlot is kept between redraws. Claims first pass CloseIfOver,
 * which ends the screen when the period has run out.
 */
using System.Globalization;

namespace Brimoth;

/// <summary>The missions of a new player's first seven days, a tab for each day, and the reward for finishing them all.</summary>
public sealed class Popup7dMission : PopupBase
{
    private const int Days = 7;
    private const int DayText = 823020;
    private const int OpensTomorrowText = 823021;
    private const int OpensInDaysText = 823022;

    /// <summary>
    /// Counts from 1 to Days and matches the name of the selected tab.
    /// </summary>
    private int _daySlot = 1;

    private static MissionListManager Store => MissionListManager.Instance;

    private static IEnumerable<int> AllDays => Enumerable.Range(1, Days);

    private TabBar Tabs => Node.Require<TabBar>("Filter");

    /// <summary>The screen may have been open while the last day ended.</summary>
    public static bool CloseIfOver()
    {
        // Callers must drop their claim when this method returns true. The notice appears even if
        // the popup is not found.
        if (Store.Is7dMissionOver())
        {
            MsgBox.Notice(Texts.EventOver);
            PopupManager.Find<Popup7dMission>()?.Close();
        }

        return Store.Is7dMissionOver();
    }

    public void Init()
    {
        Node.ShowCurrencies();
        foreach (var day in AllDays)
        {
            Tabs.Add($"{day}", Texts.Format(DayText, day));
        }

        // Keeps the selection on a tab that exists: day 9 becomes 7, and day 0 becomes 1.
        _daySlot = Math.Clamp(Store.Get7DMissionDay(), 1, Days);
        Tabs.Init(SelectGroupSlot, $"{_daySlot}");
        Node.Require<MissionBanner>("Banner").ShowEnd(Store.Get7DMissionEndTime());
        SelectGroupSlot();
    }

    public override void UpdateNew() => SelectGroupSlot();

    /// <summary>Shows the missions of the selected day.</summary>
    public void SelectGroupSlot()
    {
        UpdateDays();
        Node.Require<RowList>("List").Recycle([.. GetRecords(_daySlot).OrderBy(static record => AchievementItem.GetState(record).Rank())],
            static (row, record) => row.Require<AchievementItem>().Init(record));
        UpdateCompleteReward();
    }

    /// <summary>
    /// A day without a group in the table gives an empty list, so callers need no null check.
    /// </summary>
    private static List<AchievementData> GetRecords(int day) => TableManager.Require<DesignAchievement>().GetDayAchievementGroup(day)?
        .ConvertAll(static row => Store.GetAchievementWithStepGroup(row._stepGroup)) ?? [];

    private static void ClaimCompleteReward(UIButton button)
    {
        // Checked at the press, since the period can end after the button was drawn.
        if (!CloseIfOver())
        {
            WebConnector.Add<WWWAchievementDayReward>().Send(button: button);
        }
    }

    private void SelectGroupSlot(string name)
    {
        _daySlot = int.Parse(name, CultureInfo.InvariantCulture);
        SelectGroupSlot();
    }

    private void UpdateDays()
    {
        foreach (var day in AllDays)
        {
            // Below 1 the day is open. On day 3, tab 2 gives -1 and is open, tab 4 gives 1 and
            // opens tomorrow, and tab 6 gives 3 and names the number of days.
            var daysLeft = day - Store.Get7DMissionDay();
            Tabs.SetLock($"{day}", daysLeft < 1 ? null : Texts.Format(daysLeft == 1 ? OpensTomorrowText : OpensInDaysText, daysLeft));
            // A closed day gets no mark, even if one of its records already has a reward.
            Tabs.SetNew($"{day}", daysLeft < 1 && GetRecords(day).Exists(static record => record.IsReward()));
            Node.SetOn($"Banner/Lanterns/{day}", daysLeft < 1);
        }
    }

    private void UpdateCompleteReward()
    {
        var row = TableManager.Require<DesignAchievement>().GetDayCompleteReward();
        // The branch uses SetActive's result as the flag passed in, and the row! below depends on
        // that.
        if (Node.SetActive("CompleteReward", row is not null))
        {
            // The total covers all seven days, including those still locked. A record counts as
            // done by IsComplete, the same test that makes its row show as Taken.
            var records = AllDays.SelectMany(GetRecords).ToList();
            Node.Require<CompletionPanel>("CompleteReward").Show(new ItemReward(row!._completeRewardItemType, row._completeRewardItemValue),
                records.Count(static record => record.IsComplete()), records.Count, Store.Is7dMissionComplete(), ClaimCompleteReward);
        }
    }
}
