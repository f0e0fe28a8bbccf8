namespace Brimoth;

/// <summary>The way on from a normal stage that is won.</summary>
public static class NextStage
{
    /// <summary>Gives the switch of the auto advance back as soon as the power suffices. True when it has come back.</summary>
    public static bool Check(DesignStage.Data here)
    {
        var mayArm = !StageManager.Instance._isNormalAutoNextStage && FindUnwon(here) is { } next && !WorldEntry.IsTooWeakFor(next);
        if (mayArm)
        {
            StageManager.Instance.SetAutoNextStage(here.GetDesignWorld()!, isArmed: true, isChecked: false);
        }

        return mayArm;
    }

    /// <summary>
    /// The stage after this one, when nothing is left to win here and nothing but power can bar the way. After a loss the hero may have
    /// fallen back behind the last stage of a world: then it is the one after that.
    /// </summary>
    public static DesignStage.Data? FindUnwon(DesignStage.Data here)
    {
        if (!IsOnRoad(here) || CanBeWon(here))
        {
            return null;
        }

        var next = StageManager.FindNextStage(here._id);
        if (next is { _stage: StageManager.LastNormalStage } && !CanBeWon(next))
        {
            next = StageManager.FindNextStage(next._id);
        }

        return next is not null && CanBeWon(next) && IsOpen(next) ? next : null;
    }

    /// <summary>The first stage from this one on that is not won.</summary>
    public static DesignStage.Data? FindFrontier(DesignStage.Data here)
    {
        var stage = IsOnRoad(here) ? here : null;
        while (stage is not null && !CanBeWon(stage))
        {
            stage = StageManager.FindNextStage(stage._id);
        }

        return stage is not null && IsOpen(stage) ? stage : null;
    }

    private static bool IsOnRoad(DesignStage.Data stage) =>
        stage.GetDesignWorld() is { _autoNextStage: true } world && world.IsNormalWorld();

    private static bool CanBeWon(DesignStage.Data stage) => new NormalStageState(stage, IsHere: false).CanBeWon;

    private static bool IsOpen(DesignStage.Data stage) =>
        StageManager.Instance.IsOpenNormal(stage) && !WorldEntry.WaitsForOpeningWorld(stage.GetDesignWorld()!);
}
