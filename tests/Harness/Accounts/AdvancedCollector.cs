namespace Brimoth.Harness;

/// <summary>The advanced account has seen the story that opens the treasure room.</summary>
public sealed class AdvancedCollector : IAdvancedAccountPart
{
    public void Fill(Call call)
    {
        var stageId = Call.Table<DesignStage>().GetScenarioStageId(Call.Table<DesignGameConfig>()._openMenuTreasure![0]);
        call.Account.Set((int)ClientSave.eType.StageScenario + stageId, "1", call.Now);
    }
}
