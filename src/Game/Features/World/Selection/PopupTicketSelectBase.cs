/*
 * Runs the choice and entry of a stage that costs an item, an advertisement or nothing. InitPopup
 * loads the world and wires the buttons, and must come before FocusStage, which redraws them
 * through UpdateSelectInfo. The choice to go on to the next stage is kept in StageManager, so it
 * is shared beyond this popup.
 */
namespace Brimoth;

/// <summary>Base of the screens of towers and bosses, whose fights cost a ticket or the day's advertisement ("World/TicketSelection").</summary>
/// <param name="adsTag">Stands before the world's id where analytics log an advertisement.</param>
public abstract class PopupTicketSelectBase(string adsTag) : PopupStageSelectBase
{
    protected virtual bool CanSweep => _designWorld._clearLimit < 1 && LastCleared > 0;

    public virtual void InitPopup(int worldId)
    {
        Stages.ClearAutoNextStage();
        ShowWorld(worldId);
        Node.SetActive("Buttons/SweepBtn", CanSweep);
        Node.SetActive("RankingBtn", _designWorld._isRanking > 0);
        Node.OnClick("Buttons/SweepBtn", OpenSweep);
        Node.OnClick("RankingBtn", () => MainScene.ShowWorldRanking(worldId));
        Node.OnClick("Buttons/StartBtn", StartBattle);
        Node.OnClick("Buttons/StartBtn/Ads", StartForAds);
        Node.OnClick("Buttons/StartBtn_NoNeedItem", StartBattle);
        Node.OnClick("Buttons/AutoNextStage", ToggleAutoNextStage);
    }

    protected override void UpdateSelectInfo()
    {
        var isOpen = Stages.IsOpen(SelectedStage);
        var hasCost = _designWorld._needItemType > 0;
        Node.SetActive("Buttons/StartBtn", hasCost);
        Node.SetActive("Buttons/StartBtn_NoNeedItem", !hasCost);
        Node.SetOn("Buttons/StartBtn_NoNeedItem", isOpen);
        if (hasCost)
        {
            Node.Require<EntryButton>("Buttons/StartBtn").Show(_designWorld, isOpen);
        }

        UpdateAutoNextStage();
    }

    private void ToggleAutoNextStage()
    {
        Stages._checkAutoNextStage = !Stages._checkAutoNextStage;
        UpdateAutoNextStage();
    }

    private void UpdateAutoNextStage()
    {
        // SetActive returns the state it has set. Where the toggle is hidden, its choice is
        // dropped as well, or StartBattle would pass on one the player cannot see.
        if (!Node.SetActive("Buttons/AutoNextStage", _designWorld._autoNextStage && !Stages.IsClear(SelectedStage)))
        {
            Stages.ClearAutoNextStage();
        }

        Node.SetOn("Buttons/AutoNextStage", Stages._checkAutoNextStage);
    }

    private void StartBattle()
    {
        // The checks stop at the first that fails, so a closed world is reported before any cost
        // is looked at.
        if (CheckActive() && WorldEntry.CheckStage(SelectedStage) && WorldEntry.CheckCost(_designWorld))
        {
            Stages._isAutoNextStage = Stages._checkAutoNextStage;
            WorldEntry.Enter(SelectedStage);
        }
    }

    private void StartForAds()
    {
        // Taken before the ad, so that the stage entered afterwards is the one checked here, even
        // if the selection has changed meanwhile.
        var stage = SelectedStage;
        if (CheckActive() && WorldEntry.CheckStage(stage))
        {
            WorldEntry.PayByAd(_designWorld, $"{adsTag}{_designWorld._id}", () => WorldEntry.Enter(stage, isAds: true));
        }
    }
}
