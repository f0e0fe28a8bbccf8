namespace Brimoth;

/// <summary>The soul stone tab: the board, the summon, and the auto mode that merges and summons.</summary>
public sealed class CollectionViewSoulStone : CollectionViewBase
{
    private const int CountText = 22801;
    private const float AutoPauseSeconds = 0.22f;

    /// <summary>No screen opens over the button, so the second half of a double press would buy again.</summary>
    private const float DoublePressSeconds = 0.5f;

    private bool _isAuto;

    /// <summary>True from an automatic request until a moment after its answer.</summary>
    private bool _isAutoWait;

    /// <summary>The player has agreed that auto spends more than his tickets.</summary>
    private bool _maySpendGems;

    private Node? _question;

    private double _nextPress;

    private static SoulStoneManager Stones => SoulStoneManager.Instance;

    private static bool IsRequesting => WebConnector.IsReq<WWWMergeSoulStone>() || WebConnector.IsReq<WWWGachaCharacter>();

    private SoulStoneBoard Board => Node.Require<SoulStoneBoard>("Area");

    private ManualGachaCard GachaCard => Node.Require("GachaRoot").GetOrAdd<ManualGachaCard>();

    public override void Init()
    {
        base.Init();
        Node.OnClick("GachaRoot/ButtonGrid/Buy1Button", BuyGacha);
        Board.Init(ReqMerge);
    }

    public override void EnterView()
    {
        InitGachaList();
        Currencies.Show(GachaCard.Offer is { } offer ? GachaPurchase.GetCurrencies(offer) : []);
    }

    public override void ExitView() => SetAuto(false);

    public override void UpdateView()
    {
        var count = Stones.GetList().Count;
        Node.SetText("CountLabel", CountText, count, Stones.GetMaxCount()).Color = Stones.CheckGacha() ? Color.White : NodeSetters.Lacking;
        Node.SetActive("NotHave", count == 0);
        Node.SetText("StatInfo", TableManager.GetContentsFunctionDesc(Stones.GetTotalBonuses()));
    }

    public override void Ack(AckState ackState, long value)
    {
        if (ackState is AckState.Gacha or AckState.GachaRecordReward)
        {
            InitGachaList();
        }
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "StatInfoBtn":
                PopupManager.Open<PopupCollection_SoulStoneInfo>().InitPopup();
                return true;
            case "Auto":
                SetAuto(!_isAuto);
                return true;
            default:
                return false;
        }
    }

    // ---- Answers

    /// <summary>The tab of the open hub, whether it is shown or not.</summary>
    public static CollectionViewSoulStone? Find() =>
        PopupManager.Find<PopupCollection>()?.GetView(PopupCollection.Filter.SoulStone) as CollectionViewSoulStone;

    public void MakeSoulStone(List<SoulStone> stones)
    {
        Board.Throw(stones, Node.Require("GachaRoot/ButtonGrid").WorldPosition);
        UpdateView();
        ResetAutoWait();
        _nextPress = _isAuto ? 0 : Time.Now + DoublePressSeconds;
    }

    public void MergeSoulStone(List<SoulStone> stones)
    {
        DeleteSoulStone(stones);
        ResetAutoWait();
    }

    public void DeleteSoulStone(List<SoulStone> stones)
    {
        Board.Replace(stones);
        UpdateView();
        InitGachaList();
    }

    // ---- Requests

    private void InitGachaList()
    {
        var offer = GachaManager.Instance.GetActiveGachaList(isArtifact: false, isSoulStone: true).FirstOrDefault();
        Node.SetActive("GachaRoot", offer is not null);
        if (offer is null)
        {
            return;
        }

        var material = GachaConsumeState.UpdateState(offer, 0)?.GetData(0) ?? default;
        var affordable = Global.Instance._inventory.GetCount(material.ItemId) / Math.Max(1, material.Price);
        GachaCard.Init(offer._idx);
        var freePlaces = Stones.GetMaxCount() - Stones.GetList().Count;
        GachaCard.SelectGachaCount((int)Math.Min(freePlaces, affordable) - 1);
    }

    private void BuyGacha()
    {
        if (_isAuto || Time.Now < _nextPress)
        {
            return;
        }

        if (Stones.CheckGacha())
        {
            Summon();
        }
        else
        {
            InstanceMsg.AddMsg(Texts.SoulStonesFull);
        }
    }

    private bool Summon()
    {
        var (x, y) = Board.GetRandomPositions(GachaCard.GetSelectGachaCount());
        return GachaCard.Buy(x, y, _isAuto);
    }

    /// <param name="pairs">The first of each pair takes the next grade, at the position that the server has stored.</param>
    private static void ReqMerge(List<SoulStone> pairs)
    {
        // Other stones may be merged before the answer comes.
        if (!WebConnector.IsReq<WWWMergeSoulStone>(call => call.GetReq()._soulStones.Intersect(pairs).Any()))
        {
            Stones.ReqSoulStonePosition();
            WebConnector.Add<WWWMergeSoulStone>().Send(req => req._soulStones = pairs);
        }
    }

    // ---- Auto mode

    protected override void OnUpdate()
    {
        if (!_isAuto || IsRequesting || IsInvoking(ContinueAuto) || _question.Alive()
            || PopupManager.IsOpen<PopupCollection_SoulStone_DeleteConfirm>())
        {
            return;
        }

        // Still waiting with no request pending: it was refused, and would be again.
        if (_isAutoWait || !AutoProcess())
        {
            SetAuto(false);
        }
    }

    private bool AutoProcess()
    {
        _isAutoWait = true;
        if (Stones.GetMergePairs() is { Count: > 0 } pairs)
        {
            ReqMerge(pairs);
            return true;
        }

        if (!Stones.CheckGacha())
        {
            return false;
        }

        if (!_maySpendGems && GachaCard.CostsGems)
        {
            AskForGems();
            return true;
        }

        return Summon();
    }

    /// <summary>A "No" leaves auto waiting for nothing, which ends it.</summary>
    private void AskForGems() => _question = GachaCard.AskForGems(() => (_maySpendGems, _isAutoWait) = (true, false));

    private void SetAuto(bool isAuto)
    {
        (_isAuto, _isAutoWait, _maySpendGems) = (isAuto, false, false);
        Node.SetOn("GachaRoot/Auto", isAuto);
        if (isAuto)
        {
            MissionProgressManager.Instance.AddMissionProgress(DesignCriteria.Data.TYPE.AutoSoulStone, 1);
        }
    }

    private void ResetAutoWait()
    {
        if (_isAuto)
        {
            Invoke(ContinueAuto, AutoPauseSeconds);
        }
    }

    private void ContinueAuto() => _isAutoWait = false;
}
