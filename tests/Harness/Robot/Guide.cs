namespace Brimoth.Harness;

/// <summary>Does what the guide bar says: takes its rewards, and presses wherever its pointer points.</summary>
internal sealed class Guide(Hands hands, Advance advance)
{
    private const string Bar = "GuideMission/MissionDetail";
    private const float PointerSeconds = 0.3f;

    private static readonly TimeSpan Retry = TimeSpan.FromSeconds(90);

    private (string Goal, string Progress, DateTime Time) _lastTry;

    /// <summary>What the bar asks for; empty when the guide is through.</summary>
    public static string Goal => GuideContentsManager.Instance.GetGuideContents() is { } content ? Texts.Get(content.name)
        : GuideMissionManager.Instance.GetGuideMission() is { _isReward: false } record && record.GetDesignGuideMission() is { } mission
            ? TableManager.GetCriteriaDesc(mission._criteriaData)
        : "";

    private HeadlessGame Game => hands.Game;

    public void Follow()
    {
        Hands.Repeat(() => Game.Shows($"{Bar}/Complete") && hands.Use(Bar));
        if (!Game.Shows($"{Bar}/Go"))
        {
            return;
        }

        var progress = Game.Text($"{Bar}/ProgressCount");
        if ((_lastTry.Goal, _lastTry.Progress) != (Goal, progress) || Game.Now - _lastTry.Time > Retry)
        {
            _lastTry = (Goal, progress, Game.Now);
            hands.Press(Bar);
            Hands.Repeat(PressPointer);
            ChoosePet();
            advance.ConfirmStart();
            advance.FinishSideBattle();
        }
    }

    /// <summary>The one choice that the pointer leaves to the player.</summary>
    private void ChoosePet()
    {
        if (Hands.All<PetViewEquip>().Exists(team => team.IsEquipMode())
            && TableManager.Require<DesignPet>()._data.Find(row => PetManager.Instance.IsHave(row.id)) is { } pet)
        {
            hands.Press($"Grid/{pet.id}/Card/Prefab_PetCard");
        }
    }

    private bool PressPointer()
    {
        Game.Wait(PointerSeconds);
        return Game.IsOpen<PopupGuideTutorial>() && hands.Press("TouchPosition");
    }
}
