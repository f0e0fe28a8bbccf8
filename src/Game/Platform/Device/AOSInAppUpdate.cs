using System.Collections;

namespace Brimoth;

/// <summary>Looks for a newer version, and gets it.</summary>
public sealed class AOSInAppUpdate : KeptService<AOSInAppUpdate>
{
    internal const int NotAvailable = 1;
    private const int Available = 2;
    private const int InProgress = 3;

    /// <summary>Called once for each check.</summary>
    /// <param name="updateAvailability">0 unknown, 1 none, 2 a newer version, 3 one has begun.</param>
    /// <param name="appUpdateStatus">Of the installation; 0 when there is none.</param>
    public delegate void CheckForUpdateDelegate(
        UpdateState updateState, bool infoIsSuccessful, int updateAvailability, bool updateIsSuccessful, int appUpdateStatus);

    public enum UpdateState
    {
        None = 0,

        /// <summary>The player waits for it.</summary>
        Immediate = 1,

        /// <summary>It comes while he plays.</summary>
        Flexible = 2,
    }

    public void StartCheckForUpdateImmediate(CheckForUpdateDelegate del) =>
        StartRoutine(CheckForUpdate(UpdateState.Immediate, del));

    public void StartCheckForUpdateFlexible(CheckForUpdateDelegate del) =>
        StartRoutine(CheckForUpdate(UpdateState.Flexible, del));

    public IEnumerator CheckForUpdate(UpdateState mode, CheckForUpdateDelegate del)
    {
        var store = DeviceServices.Current.Store;
        var check = store.CheckUpdate();
        yield return check.WaitForCompletion();
        if (!check.IsCompletedSuccessfully)
        {
            del(mode, false, 0, false, 0);
            yield break;
        }

        var available = check.Result;
        var isNewUpdate = available == Available && mode != UpdateState.None;
        var isResumed = available == InProgress && mode == UpdateState.Immediate;
        if (!isNewUpdate && !isResumed)
        {
            del(mode, true, available, false, 0);
            yield break;
        }

        // A forced update has no timeout: the player sees its progress in the store.
        var update = store.StartUpdate(mode);
        yield return update.WaitForCompletion(mode == UpdateState.Flexible ? ServiceWait.Timeout : float.PositiveInfinity);
        var completion = store.CompleteUpdate();
        yield return completion.WaitForCompletion();
        var isComplete = completion is { IsCompletedSuccessfully: true, Result: true };
        var status = isNewUpdate && update.IsCompletedSuccessfully ? update.Result : 0;
        del(mode, true, available, isComplete && (isResumed || mode == UpdateState.Flexible), status);
    }
}
