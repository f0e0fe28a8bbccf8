using System.Numerics;

namespace Brimoth;

/// <summary>The result of a battle in a world that has no result screen of its own.</summary>
public sealed class PopupBattleResult : PopupOutcomeBase
{
    private const float AutoNextDelay = 2;
    private const int GlowDrawOffset = 20;

    /// <summary>A single row of at most so many cards is enlarged to fill the panel.</summary>
    private const int FewCards = 3;
    private const float FewCardsScale = 1.45f;

    public void InitPopup(WWWData wwwData, BattleData battleData)
    {
        var best = Global.Instance._dealRankingData.Get(battleData._designWorld._id)?._maxDamage ?? 0;
        var spoils = wwwData.IsApplied ? BattleSpoils.Book(wwwData) : BattleSpoils.Empty(isWin: false);
        Present(battleData, OutcomeOf(wwwData, spoils.IsWin));
        ShowSpoils(spoils, ShowScore(wwwData, best));
        Invoke(() => AfterAd(() => AutoNextStage()), AutoNextDelay);
    }

    /// <summary>For waves, each of which has been reported and paid already.</summary>
    public void InitPopupWinEffect(BattleData battleData)
    {
        Present(battleData, Outcome.Win);
        ShowSpoils(BattleSpoils.Empty(isWin: true));
    }

    /// <summary>True when the next stage has been started.</summary>
    public bool AutoNextStage()
    {
        if (_isWin)
        {
            return StageManager.Instance.AutoNextStage(_designStage._id);
        }

        StageManager.Instance.ClearAutoNextStage();
        return false;
    }

    protected override void Next()
    {
        if (!AutoNextStage())
        {
            BattleReturn.GotoMain();
        }
    }

    /// <summary>What a fight for the most damage has come to; false after any other.</summary>
    private bool ShowScore(WWWData call, double best)
    {
        if (call is not WWWFinishBossDealBattle { IsApplied: true } fight)
        {
            return false;
        }

        Node.ShowOnly("AniRoot/Look/Win/Crest/Title/ScoreLabel");
        var damage = fight.GetReq()._damage;
        var score = Body.Require("Sections/Score");
        score.SetText("PointLabel", UnitNumberLabel.ConvertUnitText(damage));
        score.SetText("BestLabel", Texts.BestScore, UnitNumberLabel.ConvertUnitText(best)).Node.SetActive(damage <= best);
        score.SetActive("RecordLabel", damage > best);
        return true;
    }

    private void ShowSpoils(BattleSpoils spoils, bool hasScore = false)
    {
        var hasExp = spoils.Exp.AsSpan().ContainsAnyInRange('1', '9');
        Node.SetText("AniRoot/ExpLabel", hasExp ? Texts.Format(Texts.ExperienceGain, UnitNumberLabel.ConvertUnitText(spoils.Exp)) : "");

        var (rewards, firstClear) = (RewardsOf("Reward"), RewardsOf("FirstClearReward"));
        if (hasScore)
        {
            // The score takes the place of the second row.
            rewards.ShowWithFirstClear(spoils.FirstClear, [.. spoils.Rewards, .. spoils.RandomRewards]);
        }
        else
        {
            rewards.ShowWithRandom(spoils.Rewards, spoils.RandomRewards);
            firstClear.Show(spoils.FirstClear);
        }

        firstClear.Cards.ForEach(AddGlow);
        ShowSections(("Score", hasScore), ("Reward", rewards.Node.ChildCount > 0), ("FirstClearReward", firstClear.Node.ChildCount > 0));
        if (!hasScore && (rewards.Node.ChildCount, firstClear.Node.ChildCount) is ( <= FewCards, 0) or (0, <= FewCards))
        {
            Body.Require("Sections").Scale = new Vector3(FewCardsScale);
        }

        rewards.Reveal(REWARD_SHOW_TIME, REWARD_SHOW_TIME);
        firstClear.Reveal(REWARD_SHOW_TIME, REWARD_SHOW_TIME * (rewards.Node.ChildCount + 1));
    }

    private static void AddGlow(ItemCard card) => TargetRenderQChanger.BuildTargetRenderQ(
        card.Node.AddTemplate("FxData/UIFX/", "Prefab_Fx_Gatcha_01"), card.GetRenderTarget(), GlowDrawOffset);
}
