/*
 * Lists two kinds of world through the schedule base and sets their red dots by different rules:
 * the damage ranking for scarecrows, the right to enter for bosses.
 */
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>The bosses, and after them the scarecrows.</summary>
public sealed class WorldViewBoss() : WorldViewSchedule(WorldMapType.Boss, WorldMapType.BossScarecrow)
{
    protected override bool IsNew(StageManager.ScheduleData schedule) => schedule._designWorld.IsScarecrow()
        ? Global.Instance._dealRankingData.IsNew(schedule._designWorld._id)
        : WorldEntry.CanEnter(schedule);

    protected override void ShowSelect(StageManager.ScheduleData schedule) =>
        PopupManager.Open<PopupWorldBossSelect>().InitPopup(schedule._designWorld._id);
}
