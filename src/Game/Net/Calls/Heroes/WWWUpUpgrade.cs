/*
 * Books the goods of an upgrade answer and turns the difference between the old and the new record
 * into mission progress.
 */
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed class WWWUpUpgrade : WWWData<UpUpgradeReq, UpUpgradeAck>
{
    public override bool IsGuarded => false;

    protected override bool ReportsSteps => true;

    protected override void OnEnd() => UpgradeManager.Instance.SetLevelUpUpgrade(0);

    /// <summary>The client has applied the levels already.</summary>
    protected override void Ack(UpUpgradeReq req, UpUpgradeAck ack)
    {
        Gain(ack);
        // Without a record there is nothing to compare, but the goods are booked all the same.
        if (ack._data is not { } upgrade)
        {
            return;
        }

        UpgradeManager.Instance.CheckUpgradeNew(upgrade._designId);
        // A missing earlier record counts as level 0: none to 3 gives 3 levels, 5 to 8 also gives
        // 3, and 5 to 5 reports nothing.
        if (upgrade._level - (ack._before?._level ?? 0) is > 0 and var levels && upgrade.GetDesignUpgrade() is { } row)
        {
            AddMission(TYPE.Stat_LevelUp_Type, levels, (int)row._type);
            // These two take the level reached, 8 in that example, not the 3 gained.
            MissionProgressManager.Instance.AddFixMissionProgress(TYPE.Stat_LevelUp_Target, upgrade._level, row._id);
            MissionProgressManager.Instance.AddFixMissionProgress(TYPE.Stat_Level_Target, upgrade._level, row._id);
        }
    }
}

public sealed class UpUpgradeReq : ReqParam
{
    public UpgradeData _data = new();
}

public sealed class UpUpgradeAck : GoodsAck
{
    public UpgradeData? _before;
    public UpgradeData? _data;
}
