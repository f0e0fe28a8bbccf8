/*
 * Presents a trial's outcome and, once the server has taken the result, books the gains and shows
 * the rewards. Subclasses call PresentTrial from their InitPopup and decide in Next where the
 * player goes.
 */
namespace Brimoth;

/// <summary>Base of the results of trials, whose first clear may bring an artifact.</summary>
public abstract class PopupTrialResultBase : PopupOutcomeBase
{
    protected void PresentTrial(WWWData call, TrialAckParam ack, BattleData battle)
    {
        Present(battle, OutcomeOf(call, battle._result));
        // A loss passes here too; if it pays, ShowSections brings back the body that Present has
        // hidden.
        if (call.IsApplied)
        {
            WWWData.Gain(ack._items, ack._itemMoneys);
            ShowRewards(ack._rewards);
        }
    }

    private void ShowRewards(List<ItemReward> rewards)
    {
        // Only the first artifact id counts, and an empty list gives null, which keeps the section
        // hidden.
        var artifact = _isWin && StageManager.Instance._isFirstClear && _designStage._getArtifact is [var artifactId, ..]
            ? TableManager.Require<DesignArtifact>().Require(artifactId)
            : null;
        if (artifact is not null)
        {
            var section = Body.Require("Sections/Artifact");
            ArtifactCard.Add(section.Require("CardPosition"), artifact._id);
            section.SetText("Name", artifact._name);
            section.SetText("Value", artifact._contentsFunctionData is [var bonus, ..] ? TableManager.GetContentsFunctionDesc(bonus) : "");
        }

        RewardsOf("Reward").Show(rewards);
        RewardsOf("Reward").Reveal(REWARD_SHOW_TIME, REWARD_SHOW_TIME);
        ShowSections(("Artifact", artifact is not null), ("Reward", rewards.Count > 0));
    }
}
