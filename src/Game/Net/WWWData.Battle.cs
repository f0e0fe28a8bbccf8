using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>What the answers at the end of battles and sweeps do to the player's progress.</summary>
public abstract partial class WWWData
{
    /// <summary>Analytics number a stage as world id times this, plus the stage.</summary>
    private const int StagesInReports = 100000;

    protected static DesignStage.Data? FindStage(int worldId, int stage) =>
        TableManager.Get<DesignStage>()?.GetStage(worldId, stage);

    /// <summary>Stores the record, if there is one, and notes whether it is the first of its stage.</summary>
    protected static bool StoreStage([NotNullWhen(true)] Stage? record, bool contentsFunctionDataUpdate)
    {
        var stages = StageManager.Instance;
        stages._isFirstClear = record is not null && !stages.IsClear(record._worldId, record._stage);
        var menus = Menus();
        stages.SetStage(record, contentsFunctionDataUpdate);
        if (menus != Menus())
        {
            EquipmentManager.Instance.UpdateContentsFunction();
        }

        if (stages._isFirstClear && stages.IsClear(record!._worldId, record._stage) && FindStage(record._worldId, record._stage) is { } stage)
        {
            OpeningGreeter.Instance.Add(stage._id);
        }

        return record is not null;

        // Equipment counts from the opening of its menu on, and some of it waits for the altar.
        (bool, bool, bool) Menus() => (stages.IsOpenAccessory(), stages.IsOpenCharm(), stages.IsOpenAltar());
    }

    /// <param name="times">A played battle is one clear, as is a single sweep.</param>
    protected static void AddClears(DesignStage.Data? stage, int times)
    {
        if (stage is not null)
        {
            AddMission(TYPE.StageClear_Target, Math.Max(1, times), stage._id);
            AddMission(TYPE.StageClear_Target2, Math.Max(1, times), stage._id);
            AddMission(TYPE.WorldClear_Target, Math.Max(1, times), stage._worldId);
            if (stage.GetDesignWorld()?.IsNormalWorld() == true)
            {
                MissionProgressManager.Instance.AddFixMissionProgress(TYPE.StageClear_Target3, StageNames.Place(stage));
            }
        }
    }

    /// <summary>The main scene opens the stage's screen when it is entered again.</summary>
    protected static void ReturnTo(DesignStage.Data? stage) => Global.Instance._returnStageId = stage?._id ?? 0;

    protected static void LogStage(bool isWin, DesignStage.Data? stage)
    {
        if (stage is not null)
        {
            AnalyticsIntegration.Instance.LogBattleStage(isWin, Text(stage._id), Text(stage._worldId), Text(stage._stage),
                Text(((long)stage._worldId * StagesInReports) + stage._stage));
        }

        static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
    }

    /// <param name="onlyBest">Only the furthest stage counts as new.</param>
    protected static void EndTrial(int worldId, int stageNumber, bool isWin, Stage? record, bool onlyBest)
    {
        var stages = StageManager.Instance;
        var stage = FindStage(worldId, stageNumber);
        ReturnTo(stage);
        if (StoreStage(record, contentsFunctionDataUpdate: true))
        {
            stages._isFirstClear &= !onlyBest || record._stage >= stages.GetLastStage(record._worldId);
            AddClears(stage, 1);
        }

        AnalyticsIntegration.Instance.Battle(isWin, worldId, stageNumber);
        LogStage(isWin, stage);
    }

    /// <summary>Modes whose stages are one series: reports name only the world, and a new stage as its first.</summary>
    protected static void EndSeries(int worldId, bool isWin, DesignStage.Data? stage, Stage? record, int times,
        bool contentsFunctionDataUpdate)
    {
        if (StoreStage(record, contentsFunctionDataUpdate))
        {
            AddClears(stage, times);
        }

        AnalyticsIntegration.Instance.Battle(isWin, worldId, 0);
        if (StageManager.Instance._isFirstClear)
        {
            LogStage(isWin, FindStage(worldId, 1));
        }
    }
}
