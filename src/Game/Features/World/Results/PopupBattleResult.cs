using System.Numerics;

namespace Brimoth;

/// <summary>The result of a battle in a world that has no result screen of its own.</summary>
public sealed class PopupBattleResult : PopupOutcomeBase
{
    private const int ExpText = 22057;
    private const float AutoNextDelay = 2;
    private const int GlowDrawOffset = 20;

    /// <summary>A single row of at most so many cards is enlarged to fill the panel.</summary>
    private const int FewCards = 3;
    private const float FewCardsScale = 1.45f;

    public void InitPopup(WWWData wwwData, BattleData battleData)
    {
        var spoils = wwwData.IsApplied ? BattleSpoils.Book(wwwData) : BattleSpoils.Empty(isWin: false);
        Present(battleData, OutcomeOf(wwwData, spoils.IsWin));
        ShowSpoils(spoils);
        Invoke(nameof(AutoNextStage), AutoNextDelay);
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

    private void ShowSpoils(BattleSpoils spoils)
    {
        var hasExp = spoils.Exp.AsSpan().ContainsAnyInRange('1', '9');
        Node.SetText("AniRoot/ExpLabel", hasExp ? Texts.Format(ExpText, UnitNumberLabel.ConvertUnitText(spoils.Exp)) : "");

        var (rewards, firstClear) = (RewardsOf("Reward"), RewardsOf("FirstClearReward"));
        rewards.ShowWithRandom(spoils.Rewards, spoils.RandomRewards);
        firstClear.Show(spoils.FirstClear);
        firstClear.Cards.ForEach(AddGlow);
        ShowSections(("Reward", rewards.Node.ChildCount > 0), ("FirstClearReward", firstClear.Node.ChildCount > 0));
        if ((rewards.Node.ChildCount, firstClear.Node.ChildCount) is ( <= FewCards, 0) or (0, <= FewCards))
        {
            Body.Require("Sections").Scale = new Vector3(FewCardsScale);
        }

        rewards.Reveal(REWARD_SHOW_TIME, REWARD_SHOW_TIME);
        firstClear.Reveal(REWARD_SHOW_TIME, REWARD_SHOW_TIME * (rewards.Node.ChildCount + 1));
    }

    private static void AddGlow(ItemCard card) => TargetRenderQChanger.BuildTargetRenderQ(
        card.Node.AddTemplate("FxData/UIFX/", "Prefab_Fx_Gatcha_01"), card.GetRenderTarget(), GlowDrawOffset);
}
