namespace Brimoth;

/// <summary>
/// One summon offer on a copy of "Summon/Prefab_GachaCard": its banner, level, rates, level reward and summon buttons. It binds
/// its own buttons, and its prices follow the inventory.
/// </summary>
public abstract class GachaCardBase : Component, ICurrencyWidget
{
    private const int LevelNeededText = 54691;
    private const int StageNeededText = 54692;

    private string _bannerAddress = "";

    public int _gachaIdx { get; private set; }

    /// <summary>Looked up for every use, since a new list replaces the offers. Null when the offer is gone.</summary>
    public GachaGroup? Offer => GachaManager.Instance.GetGachaGroup(_gachaIdx);

    /// <summary>Call it again to show another offer, such as the next step.</summary>
    public void Init(int gachaIdx)
    {
        _gachaIdx = gachaIdx;
        if (Offer is { } offer)
        {
            InitBG(offer._buttonUrl.FirstOrDefault(""));
            Node.Require<GachaLevelBar>("LV").Show(offer);
            Node.SetActive("LvUpRewardButton", offer._stepGroup > 0);
            Node.Require<CurrencyBar>("Tickets").Show(offer._itemId > 0 ? [offer._itemId] : []);
        }

        CheckOpen();
        UpdateCurrency();
        UpdateUI();
    }

    /// <summary>The player may summon here; else the card says why not, in place of its buttons.</summary>
    public bool CheckOpen()
    {
        var isOpen = CheckOpenLevel() && CheckOpenStage();
        Node.SetActive("ButtonGrid", isOpen);
        if (Node.SetActive("NotOpen", !isOpen))
        {
            Node.SetText("NotOpen", string.Join('\n', GetLockReasons()));
        }

        return isOpen;
    }

    public bool CheckOpenLevel() => Offer is { } offer && Global.Instance.GetUserLevel() >= offer._openLevel;

    public bool CheckOpenStage() => Offer is { _openStage: <= 0 } || (GetOpenStage() is { } stage && StageManager.Instance.IsClear(stage));

    /// <summary>Shows whether a level reward waits.</summary>
    public void UpdateUI()
    {
        if (Offer is { } offer)
        {
            Node.SetOn("LvUpRewardButton", GachaManager.Instance.IsRewardWaiting(offer));
        }
    }

    public void UpdateCurrency()
    {
        if (Offer is { } offer)
        {
            InitSummonBtn(offer);
            Node.Require<UIGrid>("ButtonGrid").Reposition();
        }
    }

    public void ShowInfo()
    {
        if (Offer is { } offer)
        {
            PopupManager.Open<PopupShopGatchaProbability>().InitPopup(offer);
        }
    }

    protected abstract void InitSummonBtn(GachaGroup offer);

    protected override void OnCreate()
    {
        Node.OnClick("ButtonImg", ShowInfo);
        Node.OnClick("LvUpRewardButton/Off", ShowInfo);
        Node.OnClick("LvUpRewardButton/On", ClaimReward);
    }

    protected bool Send(WWWGachaCharacter call)
    {
        LockGachaBtnList(call);
        return call.Req();
    }

    /// <summary>No summon button of the screen can be pressed until the answer is there.</summary>
    private void LockGachaBtnList(WWWGachaCharacter call)
    {
        var screen = Node.GetAbove<PopupBase>()?.Node ?? Node;
        foreach (var card in screen.AllBelow<GachaCardBase>())
        {
            card.Node.Require("ButtonGrid").AllBelow<UIButton>().ForEach(call.BtnLock);
        }
    }

    private void ClaimReward(UIButton button)
    {
        if (Offer is { } offer)
        {
            WebConnector.Add<WWWRecvGachaRecordReward>().Send(req => req._stepGroup = offer._stepGroup, button);
        }
    }

    private void InitBG(string address)
    {
        if (address != _bannerAddress)
        {
            _bannerAddress = address;
            DownLoadTexture.Instance.Show(address, Node.Require<UITexture>("BG"));
        }
    }

    private DesignStage.Data? GetOpenStage() => TableManager.Require<DesignStage>().GetData(Offer?._openStage ?? 0);

    private IEnumerable<string> GetLockReasons()
    {
        if (!CheckOpenLevel() && Offer is { } offer)
        {
            yield return Texts.Format(LevelNeededText, offer._openLevel);
        }

        if (!CheckOpenStage() && GetOpenStage() is { } stage)
        {
            yield return Texts.Format(StageNeededText, stage._worldId, stage._stage, stage.GetWorldName());
        }
    }
}
