/*
 * Sends a summon and applies its reply. Ack books characters, goods and soul stones, stores the
 * new records, refreshes the open shop and collection, then shows the outcome: soul stones in the
 * collection view, other draws in a result popup. Missions, pets and analytics follow. Notices are
 * locked at the start and released at the end if no result popup is open. Two failure states open
 * a box instead, whose button reloads the offers through WWWGetGachaList.
 */
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed class WWWGachaCharacter : WWWData<GachaCharacterReq, GachaCharacterAck>
{
    public override bool IsGuarded => false;

    private static GachaManager Manager => GachaManager.Instance;

    /// <summary>Tells that the offer is gone; the box's button leaves its screens and asks for the new offers.</summary>
    public static void ShowOfferChanged() => MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_One, Texts.Get(Texts.OutOfDate), OnUpdate);

    /// <summary>
    /// The two states about time and sync get a box with OnUpdate behind its button, because the
    /// list on screen is no longer good; other results take the usual path.
    /// </summary>
    protected override bool GetAckState(AckParam ack) => ack._result switch
    {
        STATE.STATE_INVALID_TIME_NOT_YET => HandledWithBox(ack, Texts.NotYet, OnUpdate),
        STATE.STATE_NOT_SYNC => HandledWithBox(ack, Texts.OutOfDate, OnUpdate),
        _ => base.GetAckState(ack),
    };

    protected override void Ack(GachaCharacterReq req, GachaCharacterAck ack)
    {
        // Reached goals wait until the results are closed, so that they give nothing away.
        QuickNotice.Instance?.Lock();
        NewHeroes.Add(ack._chars);
        Gain(ack._items, ack._itemMoneys, ack._chars);
        Gain(ack._existRewardItems, ack._existRewardItemMoneys);
        // The returned stone ID is kept until the stones have been shown, since the count-up
        // notice opens after them.
        var roomyStoneId = SoulStoneManager.Instance.Gain(ack._soulStones, ack._soulStoneAcquireds);
        // Must run before OnTab and AckState below, which redraw the offers from the stored
        // records.
        var result = StoreRecords(req, ack);

        PopupManager.Find<PopupShop>()?.OnTab();
        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.Gacha);
        if (Manager.IsSoulStoneGacha(req._gachaIdx))
        {
            CollectionViewSoulStone.Find()?.MakeSoulStone(ack._soulStones);
            PopupCollection_SoulStone_CountUpNotice.OpenIfAny(roomyStoneId);
        }
        else if (result is not null)
        {
            ShowResult(result);
        }

        ReportMissions(req, ack);

        // Each draw counts once: new pets are among them, and copies of full-grown ones, which are sold already.
        PetManager.Instance.Gain(ack._pets);
        GainPets([], ack._existPieceItems);
        // With a result popup open the lock outlasts this method; without one nothing would be
        // left on screen to wait for, so it ends here.
        if (!PopupManager.IsOpen<PopupCharacter10GatchaResult>() && !PopupManager.IsOpen<PopupExploreResult>())
        {
            QuickNotice.Instance?.UnLock();
        }

        AnalyticsIntegration.Instance.Gacha(Manager.GetGachaGroup(req._gachaIdx), req._isFree);
    }

    /// <summary>Null when a new list has taken the offer away meanwhile.</summary>
    private static GachaResult? StoreRecords(GachaCharacterReq req, GachaCharacterAck ack)
    {
        // The group and the step count are read before SetGachaRecordList brings in the new count,
        // or there would be no old value to compare with. A missing record counts as 0.
        var summoned = Manager.GetGachaGroup(req._gachaIdx);
        var countBefore = Manager.GetGachaRecord(req._gachaIdx)?._stepCount ?? 0;
        Manager.SetGachaRecordList(ack._gachaRecords);
        if (ack._gachaRecordRewardRepeat is { } repeat)
        {
            Manager.SetGachaRecordRewardRepeat(repeat);
        }

        // The records above are stored even then; just the result screen is left out.
        if (summoned is null)
        {
            return null;
        }

        // Looked up after the records are stored, so it can be a later step than the group
        // summoned from, which the two flags below test.
        var offer = Manager.GetOfferOnSale(summoned);
        // Works on the reply's own list, so the result screen shows the shuffled order.
        ShuffleData.Shuffle(ack._chars);
        // For example, a request for step 2 that leaves step 3 on sale sets IsStepLevelUp; if the
        // same offer stays on sale, IsRepeatCountUp is checked instead. A request with step 0 sets
        // neither.
        return new(offer, ack._chars, ack._existPieceItems, ack._eventRewardItemList, req.gachaCountListIndex)
        {
            IsStepLevelUp = req._reqStep > 0 && req._reqStep != offer._step,
            IsRepeatCountUp = req._reqStep > 0 && offer == summoned && IsRepeatCountUp(offer, countBefore),
        };
    }

    /// <summary>
    /// True when the last step's repeat bonus has completed another round, found by comparing whole
    /// divisions. With a round of 10, going from 8 to 11 gives 0 and 1, so true; from 11 to 19
    /// gives 1 and 1, so false. The pattern demands a round above 0, which also keeps the division
    /// from failing.
    /// </summary>
    private static bool IsRepeatCountUp(GachaGroup offer, int countBefore) => offer.GetNextStep() is null
        && offer.GetBonus(DesignGachaLevelBonus.Data.eRewardType.repeat) is { rewardCondition: > 0 and var round }
        && Manager.GetGachaRecord(offer._idx) is { } record && countBefore / round != record._stepCount / round;

    private static void ShowResult(GachaResult result)
    {
        // Artifacts have a result popup of their own. In both branches an open popup is filled
        // again rather than opened twice, as when summoning again from the results.
        if (!Manager.IsArtifactGacha(result.Offer._idx))
        {
            (PopupManager.Find<PopupCharacter10GatchaResult>() ?? PopupManager.Open<PopupCharacter10GatchaResult>()).InitPopup(result);
        }
        else if (PopupManager.Find<PopupExploreResult>() is { } open)
        {
            open.InitPopup(result);
        }
        else
        {
            PopupManager.Open<PopupExploreResult>().InitPopupOpen(result);
        }
    }

    private static void ReportMissions(GachaCharacterReq req, GachaCharacterAck ack)
    {
        // The piece list has one entry a summon, so its length is the number of draws.
        var draws = ack._existPieceItems.Count;
        // The kind of draw is judged by the first reward money entry; an empty list, or an ID with
        // no equipment row, means no artifact.
        var isArtifact = ack._existRewardItemMoneys is [var first, ..]
            && TableManager.Require<DesignEquipment>().FindDataFromItemId(first._designId)?._slot == DesignEquipment.Data.Slot.Artifact;
        // Step offers report under their step group, and this comes on top of the general count
        // below, so ten hero draws on a step offer add 10 to both missions.
        if (req._reqStep > 0 && Manager.GetGachaGroup(req._gachaIdx) is { } offer)
        {
            AddMission(isArtifact ? TYPE.Artifact_Search : TYPE.GatchaStepUp_Buy_Target, draws, offer._stepGroup);
        }

        if (ack._soulStones.Count > 0)
        {
            AddMission(TYPE.GetSoulStone, ack._soulStones.Count);
        }

        if (!isArtifact && !Manager.IsSoulStoneGacha(req._gachaIdx))
        {
            AddMission(TYPE.Gatcha_Buy, draws);
        }
    }

    /// <summary>
    /// Closes the screens that show the old offer, then asks for the new list. The flag makes the
    /// reply redraw the shop and the collection if they are open.
    /// </summary>
    private static void OnUpdate(Node box, UIButton button)
    {
        PopupManager.Find<PopupCharacterGatchaResult>()?.Close();
        PopupManager.Find<PopupCharacter10GatchaResult>()?.Close();
        PopupManager.Find<PopupExploreResult>()?.Close();
        PopupManager.Find<PopupItemInfoNormal>()?.Close();
        WebConnector.Add<WWWGetGachaList>().Send(req => req._isPoupOpen = true);
        MsgBox.Instance.Close(box);
    }
}

public sealed class GachaCharacterReq : ReqParam
{
    public int _gachaIdx;
    public int _gachaBonusGroupId;
    public bool _isFree;
    public int _isItemCount;
    public int _gachaChangeId;
    public int _reqStep;
    public int _buyCount;

    /// <summary>Which button of the offer.</summary>
    public int gachaCountListIndex;

    /// <summary>Summons paid with the offer's own tickets.</summary>
    public int countOfGachaGroupItemIDToConsume;
    public List<int> soulStonePosX = [];
    public List<int> soulStonePosY = [];
}

public sealed class GachaCharacterAck : GoodsAck
{
    /// <summary>
    /// Null leaves the stored repeat record as it is.
    /// </summary>
    public GachaRecordRewardRepeat? _gachaRecordRewardRepeat;
    public List<GachaRecord> _gachaRecords = [];
    public List<Character> _chars = [];

    /// <summary>One entry a summon.</summary>
    public List<Item> _existPieceItems = [];
    public List<Item> _existRewardItems = [];
    public List<ItemMoney> _existRewardItemMoneys = [];
    public List<ItemReward> _eventRewardItemList = [];
    public List<SoulStone> _soulStones = [];
    public List<SoulStoneAcquired> _soulStoneAcquireds = [];
    public List<Pet> _pets = [];
}
