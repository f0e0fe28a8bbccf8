/*
 * Builds the tab pages once, keeps them by name in _viewList and shows one at a time through
 * _view. InitPopup adds the pages before it sets up the upgrade controls and the tab bar, since
 * both reach into _viewList. Choosing a tab leads to SelectFilter, which swaps the page and then
 * refreshes controls, currencies, contents and marks in turn. Later changes arrive through
 * UpdateItem and UpdateNew, which must cope with no page being chosen yet.
 */
using Kind = Brimoth.DesignUpgrade.Data.Type;

namespace Brimoth;

/// <summary>The hero screen: two tabs of upgrades, the characteristic tree, promotions and the altar.</summary>
public sealed partial class PopupCharacter : PopupBase
{
    private const string CharacteristicTab = "Characteristic";
    private const string PromotionTab = "Promotion";
    private const string AltarTab = "Altar";

    /// <summary>
    /// The key is also the tab's name in the tab bar and the start of its node's name: "Altar"
    /// belongs to the node "AltarRoot".
    /// </summary>
    private readonly Dictionary<string, CharacterTab> _viewList = [];

    /// <summary>Null until the first tab is chosen, a frame after the set-up.</summary>
    private CharacterTab? _view;

    private TabBar Tabs => Node.Require<TabBar>("Filter");

    /// <param name="returnStageId">The promotion that was just played; 0 for none.</param>
    public void InitPopup(int returnStageId)
    {
        AddView<CharacterViewStat>(nameof(Kind.Stat));
        AddView<CharacterViewUpgrade>(nameof(Kind.Upgrade));
        AddView<CharacterViewCharacteristic>(CharacteristicTab).Init();
        AddView<CharacterViewAltar>(AltarTab).Init();
        var promotion = AddView<CharacterViewPromotion>(PromotionTab);
        promotion.Init();
        // Comes after Init, which selects a rank of its own that this one replaces.
        if (returnStageId > 0)
        {
            promotion.FocusStage(TableManager.Require<DesignStage>().Require(returnStageId)._stage);
        }

        InitUpgradeControls();
        Tabs.Init(SelectFilter, returnStageId > 0 ? PromotionTab : nameof(Kind.Stat));
        // No page is chosen yet at this point, so this sets the locks and marks of the tabs and
        // skips the page's own update.
        UpdateNew();
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "Info":
                PopupManager.Open<PopupCharacterInfo>().InitPopup();
                return true;
            case "Heroes":
                PopupManager.Open<PopupHeroes>().InitPopup();
                return true;
            case "Reset":
                AskReset(btn);
                return true;
            default:
                return false;
        }
    }

    public override void UpdateItem() => UpdateView();

    /// <summary>The battle goes on behind the screen, and may unlock a tab.</summary>
    public override void UpdateNew()
    {
        // Locks and marks are computed afresh on each call, so it can be repeated at any time.
        var (tabs, stages, config) = (Tabs, StageManager.Instance, TableManager.Require<DesignGameConfig>());
        tabs.SetLock(CharacteristicTab, stages.IsOpenCharacteristic(), config._openMenuCharacteristic);
        tabs.SetLock(AltarTab, stages.IsOpenAltar(), config._openMenuAltar);
        // A party without a battle hero gives null, which isn't true, so only NewHeroes can then
        // light the mark.
        Banner.Node.SetActive("Heroes/New",
            NewHeroes.HasNews || PartyManager.Instance.GetCurrentPartyBattleCharacter()?.IsEnchantAlarm() == true);
        (_view as CharacterViewBase)?.UpdateNew();
        tabs.SetNew(PromotionTab, stages.IsPromotionNew());
        tabs.SetNew(nameof(Kind.Stat), UpgradeManager.Instance.HasNews(Kind.Stat));
        tabs.SetNew(nameof(Kind.Upgrade), UpgradeManager.Instance.HasNews(Kind.Upgrade));
    }

    public override void PopupCloseCall() => Global.Instance.ApplyBattleStat(isPopup: true);

    public void UpdateView()
    {
        _view?.UpdateView();
        if (_view is CharacterViewBase)
        {
            Banner.Show();
        }
    }

    private T AddView<T>(string tab) where T : CharacterTab, new()
    {
        var view = Node.Require($"{tab}Root").Add<T>();
        _viewList[tab] = view;
        return view;
    }

    private void SelectFilter(string select)
    {
        // Null on the first choice, when there is no page to hide.
        _view?.Node.SetActive(false);
        _view = _viewList[select];
        _view.Node.SetActive(true);
        // Needs the new _view, because its type decides whether the upgrade controls are shown.
        ShowUpgradeControls();
        InitAutoCurrency(_view.Currencies);
        UpdateView();
        UpdateNew();
        if (select == CharacteristicTab)
        {
            GuideContentsManager.Instance.CompleteState(DesignGuideContents.Data.Type.Open_Characteristic);
        }
    }

    private void InitAutoCurrency(IEnumerable<int> itemIds)
    {
        var bar = Node.Require<CurrencyBar>("MoneyPosition");
        bar.Show(itemIds);
        // Runs after Show, so that it reaches the pills of the page just chosen.
        foreach (var pill in bar.Node.AllBelow<AutoCurrency>())
        {
            pill.SetUpgradeCurrency();
            pill.UpdateCurrency();
        }
    }
}
