namespace Brimoth.Harness;

/// <summary>Does what the guide bar says: takes its rewards, and presses wherever its pointer points.</summary>
internal sealed class Guide(Hands hands, Advance advance)
{
    private const string Bar = "GuideMission/MissionDetail";
    private const float PointerSeconds = 0.3f;
    private const int MostGoalsAtOnce = 8;

    private static readonly TimeSpan Retry = TimeSpan.FromSeconds(90);

    private (string Goal, string? Progress) _lastAttempt;
    private DateTime _retryTime;

    /// <summary>What the bar asks for; empty when the guide is through.</summary>
    public static string Goal => GuideGoal.Current?.Text ?? "";

    private HeadlessGame Game => hands.Game;

    public void Follow() => Hands.Repeat(TryGoal, MostGoalsAtOnce);

    /// <summary>False when there is nothing to try now.</summary>
    private bool TryGoal()
    {
        Hands.Repeat(() => Game.Shows($"{Bar}/Complete") && hands.Use(Bar));
        var attempt = (Goal, Progress: Game.Shows($"{Bar}/Go") ? Game.Text($"{Bar}/ProgressCount") : null);
        if (attempt.Progress is null || (attempt == _lastAttempt && Game.Now < _retryTime))
        {
            return false;
        }

        (_lastAttempt, _retryTime) = (attempt, Game.Now + Retry);
        hands.Press(Bar);
        Hands.Repeat(PressPointer);
        Game.Until(() => !Game.IsOpen<PopupStageInfo_Party>(), "the party is complete");
        advance.FinishSideBattle();
        return true;
    }

    private bool PressPointer()
    {
        Game.Wait(PointerSeconds);
        return Game.IsOpen<PopupGuideTutorial>() && hands.Press("TouchPosition");
    }
}
