namespace Brimoth;

/// <summary>What the sign above the guide's bar says of the next stage that is not won.</summary>
public sealed record RoadSign(DesignStage.Data Stage, RoadState State, string Text)
{
    private const int OpenText = 822631;
    private const int BarredText = 822632;
    private const int LostText = 822633;

    /// <summary>Null while the hero goes on by himself, and where he can win, unless he has fallen beside a boss who waits for him.</summary>
    public static RoadSign? Find(DesignStage.Data here)
    {
        if (NextStage.FindFrontier(here) is not { } stage || (stage == here && here._bossCharacterId < 1))
        {
            return null;
        }

        if (StageManager.Instance.WaitsForAuto(stage))
        {
            return new(stage, RoadState.Idle, GuideGoal.GetGrowthText(stage));
        }

        var missing = StageManager.Instance.GetPowerFor(stage) - PartyManager.Instance.GetCurrentPartyBattleStat();
        if (missing <= 0)
        {
            return stage == here || StageManager.Instance.IsAutoNextStageOn(here.GetDesignWorld()!)
                ? null
                : new(stage, RoadState.Open, Texts.Format(OpenText, StageNames.Number(stage)));
        }

        var (state, text) = WorldEntry.IsTooWeakFor(stage) ? (RoadState.Barred, BarredText) : (RoadState.Lost, LostText);
        return new(stage, state, Texts.Format(text, StageNames.Number(stage), StagePower.DescribeMissing(stage)));
    }
}
