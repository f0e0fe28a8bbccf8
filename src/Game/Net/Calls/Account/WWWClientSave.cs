/*
 * Sends client save values and deals with the answer. A prohibited name undoes the values listed
 * in Before, which has to be filled for the rollback to have any effect; other results take the
 * base path. Ack hands the remaining items to Gain and then shows the rewards, if there are any.
 */
namespace Brimoth;

public sealed class WWWClientSave : WWWData<ClientSaveReq, ClientSaveAck>
{
    private const int FirstGuideSave = GuideContentsManager.FirstSave;
    private const int LastGuideSave = (int)ClientSave.eType.GuideContents_Max;

    public override bool IsGuarded => false;

    public override bool MaySpend => false;

    /// <summary>The values sent, with their previous ones for a rollback.</summary>
    internal List<(ClientSave Sent, ClientSave? Before)> Before { get; set; } = [];

    protected override bool GetAckState(AckParam ack)
    {
        if (ack._result != STATE.STATE_SKILLPRESETNAME_PROHIBITION)
        {
            return base.GetAckState(ack);
        }

        // The name was shown optimistically: roll it back.
        Before.ForEach(static save => Global.Instance._gameData.RollBack(save.Sent, save.Before));
        return HandledWithBox(ack, Texts.ProhibitedName);
    }

    protected override void Ack(ClientSaveReq req, ClientSaveAck ack)
    {
        Gain(ack.remainingItems, ack.remainingItemMonies);
        if (ack._rewardList.Count == 0)
        {
            return;
        }

        // Matches only a request with exactly one save, whose type lies above FirstGuideSave and
        // up to LastGuideSave inclusive. The last number passed on is the distance from
        // FirstGuideSave, so the type right after it gives 1.
        if (req._clientSaves is [{ _type: > FirstGuideSave and <= LastGuideSave and var save }])
        {
            GuideRewards.Instance.Receive(
                ack._rewardList, DesignShopProductPopup.Data.OpenType.GuideContents, save - FirstGuideSave, hasOpened: false);
        }
        else
        {
            PopupManager.Open<PopupMailGet>().InitPopup(ack._rewardList);
        }
    }
}

public sealed class ClientSaveReq : ReqParam
{
    public List<ClientSave> _clientSaves = [];
}

public sealed class ClientSaveAck : AckParam
{
    public List<ItemReward> _rewardList = [];
    public List<Item> remainingItems = [];
    public List<ItemMoney> remainingItemMonies = [];
}
