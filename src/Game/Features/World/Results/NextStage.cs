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

        if (_awaitedStageId == next._id)
        {
            _awaitedStageId = null;
            InstanceMsg.AddMsg(Texts.Get(StrongEnoughText), duration: Seconds);
        }

        var mayArm = !StageManager.Instance._isNormalAutoNextStage;
        if (mayArm)
        {
            StageManager.Instance.SetAutoNextStage(here.GetDesignWorld()!, isArmed: true, isChecked: false);
        }

        return mayArm;
    }

    /// <summary>The stage after this one, when nothing is left to win here and nothing but power can bar the way.</summary>
    public static DesignStage.Data? FindUnwon(DesignStage.Data here) =>
        here.GetDesignWorld() is { _autoNextStage: true } world && world.IsNormalWorld()
            && !new NormalStageState(here, IsHere: true).CanBeWon
            && StageManager.FindNextStage(here._id) is { } next
            && new NormalStageState(next, IsHere: false) is { IsOpen: true, CanBeWon: true }
            && !WorldEntry.WaitsForOpeningWorld(next.GetDesignWorld()!)
            ? next
            : null;
}
