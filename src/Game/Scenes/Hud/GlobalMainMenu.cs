using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>The bar at the bottom. Each button has the name of the screen that it opens, and a second press closes that again.</summary>
public sealed class GlobalMainMenu : Component
{
    /// <summary>The advertisement that pays a world's entry.</summary>
    private const int AdsTicket = 2;

    public void Init()
    {
        Node.OnClick("", Message);
        UpdateSelect();
    }

    public void SetWorldUI(DesignWorld.Data world)
    {
        var hasMenus = GlobalMenu.HasMenus(world);
        Node.SetActive("World", hasMenus);
        Node.SetActive("Shop", hasMenus);
        Node.Require<UIGrid>().Reposition();
    }

    // ---- Presses

    public void Message(UIButton button)
    {
        var menu = button.Node.Name;
        var wasOpen = PopupManager.Instance.IsOpenPopup(menu);
        PopupManager.Instance.CloseAllPopup();
        ChangedMenu();
        if (!wasOpen)
        {
            Global.Instance.SaveBeforeBattleStat();
            Open(menu);
        }

        UpdateSelect();
    }

    public static void ChangedMenu()
    {
        if (WWWGetShopMonthly.IsReq())
        {
            WebConnector.Add<WWWGetShopMonthly>().Req();
        }
    }

    private static void Open(string menu)
    {
        switch (menu)
        {
            case "Character":
                PopupManager.Open<PopupCharacter>().InitPopup(returnStageId: 0);
                break;
            case "Equipment":
                PopupManager.Open<PopupEquipment>().InitPopup(isPattern: false);
                break;
            case "Skill":
                PopupManager.Open<PopupSkill>().InitPopup();
                break;
            case "Collection":
                PopupManager.Open<PopupCollection>().InitPopup();
                break;
            case "World":
                // TODO(PopupWorld): open it without a return stage
                break;
            case "Shop":
                PopupManager.Open<PopupShop>().InitPopup();
                break;
        }
    }

    // ---- Marks

    public void UpdateSelect()
    {
        foreach (var button in Node.Children)
        {
            button.SetActive("Select", PopupManager.Instance.IsOpenPopup(button.Name));
        }
    }

    public void IsNewMenu()
    {
        foreach (var button in Node.Children)
        {
            button.SetActive("New", IsNew(button.Name));
        }
    }

    private static bool IsNew(string menu) => menu switch
    {
        "Character" => UpgradeManager.Instance.IsNewUpgrade(),
        "Equipment" => EquipmentManager.Instance.IsNew(DesignEquipment.Data.Slot.Max) || PatternManager.Instance.IsNew(),
        "Skill" => SkillManager.Instance.IsNew(),
        "Collection" => IsCollectionNew(),
        "World" => IsNewWorld(),
        "Shop" => ShopManager.Instance.IsAvailableBuyNewMark(0, isDailyShop: false),
        _ => false,
    };

    private static bool IsCollectionNew() =>
        RelicManager.Instance.IsNew()
        || PowerStoneManager.Instance.IsNew()
        || KeepMarkManager.Instance.IsNew()
        || LegendManager.Instance.IsNew()
        || (StageManager.Instance.IsOpenPet() && PetManager.Instance.IsNew());

    /// <summary>A tower or a boss is open, and its entry can be paid.</summary>
    private static bool IsNewWorld() => StageManager.Instance.GetActiveWorldList(WorldMapType.Tower)
        .Concat(StageManager.Instance.GetActiveWorldList(WorldMapType.Boss))
        .Any(window => window._isActive && window._designWorld._openLevel <= Global.Instance.GetUserLevel() && HasEntry(window._designWorld));

    private static bool HasEntry(DesignWorld.Data world) =>
        world._needItemType > 0 && (Global.Instance._inventory.GetCount(world._needItemType) >= world._needItemValue || HasAdsEntry(world._id));

    private static bool HasAdsEntry(int worldId) =>
        TableManager.Require<DesignGameConfig>().adsPlayWorld.Contains(worldId)
        && Global.Instance._adsManager.GetAdsData(AdsTicket, worldId)?.GetCount() is null or < 1;
}
