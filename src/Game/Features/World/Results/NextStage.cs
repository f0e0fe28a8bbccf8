namespace Brimoth;

/// <summary>
/// The way on from a normal stage that is won. Whoever was too weak for it gets the switch of the auto advance back as soon as the power
/// suffices, and is told once.
/// </summary>
public static class NextStage
{
    private const int StrongEnoughText = 822631;
    private const float Seconds = 5;

    /// <summary>The stage that the player was last seen to be too weak for.</summary>
    private static int? _awaitedStageId;

    /// <summary>The next account waits for a stage of its own.</summary>
    public static void Clear() => _awaitedStageId = null;

    /// <summary>Looks whether the power suffices by now. True when the switch has come back.</summary>
    public static bool Check(DesignStage.Data here)
    {
        if (FindUnwon(here) is not { } next)
        {
            return false;
        }

        if (WorldEntry.IsTooWeakFor(next))
        {
            _awaitedStageId = next._id;
            return false;
        }

        TellIfAwaited(next, here.GetDesignWorld()!);
        var mayArm = !StageManager.Instance._isNormalAutoNextStage;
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

        return next is not null && CanBeWon(next) && StageManager.Instance.IsOpenNormal(next)
            && !WorldEntry.WaitsForOpeningWorld(next.GetDesignWorld()!)
            ? next
            : null;
    }

    /// <summary>The first stage that is not won, from this one on, and what power it takes; null while that suffices.</summary>
    public static (DesignStage.Data Stage, double Power)? FindBarrier(DesignStage.Data here)
    {
        var stage = IsOnRoad(here) ? here : null;
        while (stage is not null && !CanBeWon(stage))
        {
            stage = StageManager.FindNextStage(stage._id);
        }

        return stage is not null && StageManager.Instance.GetPowerFor(stage) is var power
            && PartyManager.Instance.GetCurrentPartyBattleStat() < power
            ? (stage, power)
            : null;
    }

    private static bool IsOnRoad(DesignStage.Data stage) =>
        stage.GetDesignWorld() is { _autoNextStage: true } world && world.IsNormalWorld();

    private static bool CanBeWon(DesignStage.Data stage) => new NormalStageState(stage, IsHere: false).CanBeWon;

    /// <summary>Whoever has switched it on already needs no word, and nobody is disturbed in a screen.</summary>
    private static void TellIfAwaited(DesignStage.Data next, DesignWorld.Data world)
    {
        var isOn = StageManager.Instance.IsAutoNextStageOn(world);
        if (_awaitedStageId != next._id || (!isOn && !AutoStageMove.IsFieldFree))
        {
            return;
        }

        _awaitedStageId = null;
        if (!isOn)
        {
            InstanceMsg.AddMsg(Texts.Get(StrongEnoughText), duration: Seconds);
        }
    }
}
