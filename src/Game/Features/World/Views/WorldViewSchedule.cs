using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>Base of the lists of worlds that have opening times.</summary>
public abstract class WorldViewSchedule(params WorldMapType[] kinds) : WorldViewBase
{
    private List<StageManager.ScheduleData> _dataList = [];

    private IEnumerable<(StageManager.ScheduleData Schedule, Node Row)> Listed =>
        _dataList.Where(schedule => schedule._object is not null).Select(schedule => (schedule, schedule._object!));

    public override void MakeList()
    {
        _dataList = [.. kinds.SelectMany(StageManager.Instance.GetActiveWorldList)];
        List.Fill([.. _dataList.Where(IsListed).Select(RowOf), .. FurtherRows()], (Node row, Action<Node> fill) => fill(row));
        UpdateLocks();
    }

    public override void InitSelect(int worldId, int stage)
    {
        if (_dataList.Find(schedule => schedule._designWorld._id == worldId) is { } found)
        {
            SelectFocus(found);
        }
    }

    public override bool UpdateNew()
    {
        var isAnyNew = false;
        foreach (var (schedule, row) in Listed)
        {
            isAnyNew |= row.SetActive("New", IsNew(schedule));
        }

        return isAnyNew;
    }

    public override void UpdateLevelUp() => UpdateLocks();

    public override void UpdateStageClear() => MakeList();

    protected virtual bool IsListed(StageManager.ScheduleData schedule) => true;

    protected virtual bool IsNew(StageManager.ScheduleData schedule) => false;

    /// <summary>Fills what the row has beyond picture, name and rewards.</summary>
    protected virtual void FillRow(Node row, StageManager.ScheduleData schedule) { }

    /// <param name="reason">What the player must do first; null for an open world.</param>
    protected virtual void ShowLock(Node row, string? reason) => WorldBanner.ShowLock(row, reason);

    /// <summary>Rows to list after those of the worlds, each as the action that fills it.</summary>
    protected virtual IEnumerable<Action<Node>> FurtherRows() => [];

    /// <summary>Opens the screen of the world. For a scarecrow, the player's damage has been fetched by then.</summary>
    protected abstract void ShowSelect(StageManager.ScheduleData schedule);

    private static string? FindLock(DesignWorld.Data world) =>
        WorldEntry.IsLevelReached(world) ? WorldEntry.DescribeOpeningWorld(world) : Texts.Format(Texts.OpensAtLevel, world._openLevel);

    private Action<Node> RowOf(StageManager.ScheduleData schedule) => row =>
    {
        schedule._object = row;
        WorldBanner.Show(row, schedule._designWorld, () => SelectFocus(schedule));
        FillRow(row, schedule);
    };

    private void UpdateLocks()
    {
        foreach (var (schedule, row) in Listed)
        {
            ShowLock(row, FindLock(schedule._designWorld));
        }
    }

    private void SelectFocus(StageManager.ScheduleData schedule)
    {
        var world = schedule._designWorld;
        if (FindLock(world) is { } reason)
        {
            InstanceMsg.AddMsg(reason);
            return;
        }

        if (!schedule._isActive)
        {
            InstanceMsg.AddMsg(Texts.Closed);
            return;
        }

        if (world.IsScarecrow() && !Global.Instance._dealRankingData.IsFresh(world._id))
        {
            ShowBossScarecrow(schedule);
        }
        else
        {
            ShowSelect(schedule);
        }
    }

    /// <summary>Fetches the player's damage, once a press: the screen opens whatever the answer holds.</summary>
    private void ShowBossScarecrow(StageManager.ScheduleData schedule)
    {
        var call = WebConnector.Add<WWWGetBossDealRanking>();
        call._callBack = _ =>
        {
            if (call.IsApplied && this.Alive())
            {
                ShowSelect(schedule);
            }
        };
        if (call.Send(req => req._worldId = schedule._designWorld._id))
        {
            PopupWait.Show(hideMark: false, call);
        }
    }
}
