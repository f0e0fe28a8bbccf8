namespace Brimoth;

/// <summary>Base of the results on the template "Result/Outcome": the hero in triumph or beaten, the stage, and a countdown.</summary>
public abstract class PopupOutcomeBase : PopupResultBase
{
    protected const int ClosesInText = 22005;
    protected const float REWARD_SHOW_TIME = 0.1f;

    protected enum Outcome
    {
        Win,
        Lose,

        /// <summary>The server has not taken the result.</summary>
        Refused,
    }

    protected bool _isWin { get; private set; }

    /// <summary>The parent of what a screen shows of its own.</summary>
    protected Node Body => Node.Require("AniRoot/Body");

    protected static Outcome OutcomeOf(WWWData call, bool isWin) => (call.IsApplied, isWin) switch
    {
        (false, _) => Outcome.Refused,
        (true, true) => Outcome.Win,
        (true, false) => Outcome.Lose,
    };

    protected void Present(BattleData battle, Outcome outcome, int countdownTextId = ClosesInText)
    {
        (_battleData, _isWin) = (battle, outcome == Outcome.Win);
        var look = Node.ShowOnly($"AniRoot/Look/{outcome}");
        ResultHero.Add(look.Require("Crest"), outcome switch
        {
            Outcome.Win => UnitAnimation.Victory,
            Outcome.Lose => UnitAnimation.Death,
            _ => UnitAnimation.Idle,
        });
        Node.SetText("AniRoot/StageLabel", StageNames.Of(_designStage));
        Node.SetActive("AniRoot/Advice", outcome == Outcome.Lose);
        Node.SetActive("AniRoot/RefusedNote", outcome == Outcome.Refused);
        Body.SetActive(_isWin);
        Node.Require<ClipPlayer>().Play(_isWin ? "Ani_Result_Win" : "Ani_Result_Lose");
        SoundManager.Instance.PlaySE(_isWin ? Sound.SE_BGOff___Battle_Win : Sound.SE_BGOff___Battle_Lose);
        StartCountdown("AniRoot/TimeLabel", countdownTextId);
    }

    /// <summary>Shows those sections of the body's grid that hold something. A loss that pays shows them in place of the advice.</summary>
    protected void ShowSections(params ReadOnlySpan<(string Name, bool IsFilled)> sections)
    {
        var isAnyFilled = false;
        foreach (var (name, isFilled) in sections)
        {
            isAnyFilled |= Body.SetActive($"Sections/{name}", isFilled);
        }

        Body.Require<UIGrid>("Sections").Reposition();
        Body.SetActive("Nothing", !isAnyFilled);
        if (isAnyFilled)
        {
            Body.SetActive(true);
            Node.SetActive("AniRoot/Advice", false);
        }
    }

    protected RewardRow RewardsOf(string section) => Body.Require<RewardRow>($"Sections/{section}/Cards");
}
