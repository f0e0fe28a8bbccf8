/*
 * Offers the sweep of an area and carries it out as a finished battle that was not fought.
 * InitPopup takes the best score once, and that value is both shown and sent. Sweep sends the
 * call, WWWResultBattle closes the popup when the answer comes, and ShowSpoils books the rewards
 * and refreshes the league if the call was applied.
 */
namespace Brimoth;

/// <summary>Repeats the player's best score in an area of the league, without the fight.</summary>
public sealed class PopupGuildBattleSweep : PopupBase
{
    private const int BestScoreCountsText = 51569;

    private DesignStage.Data _designStage = null!;
    private double _highScore;

    public void InitPopup(int designId, DesignStage.Data designStage)
    {
        (_designStage, _highScore) = (designStage, GuildBattleManager.Instance.GetMyAreaHighScore(designId));
        LeaguePictures.ShowArea(Node, GuildBattleManager.Instance.GetArea(designId));
        Node.SetText("Desc", BestScoreCountsText, UnitNumberLabel.ConvertUnitText(_highScore));
        Node.Require<RewardRow>("Reward/ItemCardPosition").Show(StageRewards.OfClears(designStage, 1));

        // The price is that of the stage's world; a stage without a world is not expected here.
        var (world, button) = (designStage.GetDesignWorld()!, Node.Require<PriceButton>("SweepBtn"));
        button.Show(world._needItemType, world._needItemValue);
        button.OnPay(Sweep);
    }

    private static void ShowSpoils(WWWData call)
    {
        // The spoils are booked from the answer before the scores and the battle reward state are
        // requested anew, since the sweep can change both.
        BattleSpoils.Book(call).Announce();
        GuildBattleManager.Instance.RequestGuildLeagueUserScore(timeCheck: false);
        GuildBattleManager.RequestBattleRewardInfo();
        MissionProgressManager.Instance.AddMissionProgress(DesignCriteria.Data.TYPE.GuildBattle_Try, 1);
        GuideContentsManager.Instance.CompleteState(DesignGuideContents.Data.Type.Play_GuildBattle);
    }

    private static void WWWResultBattle(WWWData call)
    {
        // Static and found by type, because the popup may be gone when the answer arrives. It
        // closes even if the call was not applied; the spoils depend on the test below.
        PopupManager.Find<PopupGuildBattleSweep>()?.Close();
        if (call.IsApplied)
        {
            ShowSpoils(call);
        }
    }

    private void Sweep(UIButton button)
    {
        // Tested again on the press, as the league may have closed while the popup was open.
        if (GuildBattleManager.LockGuildLeague())
        {
            return;
        }

        var call = WebConnector.Add<WWWFinishBattle>();
        // Set before Send, so the answer finds its handler.
        call._callBack = WWWResultBattle;
        PopupWait.Show(hideMark: true, call);
        call.Send(req =>
        {
            (req._worldId, req._stageNum) = (_designStage._worldId, _designStage._stage);
            (req._isSweep, req._score) = (true, _highScore);
        }, button);
    }
}
