/*
 * Uses the node names of the buttons as keys to the screens. A press runs through Message into
 * MenuToggle, which closes the popups if that screen is open, or else hands Open to
 * GlobalMenu.ChangeScreen, and then the selection is renewed. The same names pick the news test in
 * IsNew and are looked up in PopupManager for the selection. A new button therefore needs one name
 * shared by its node, its popup and the cases in Open and IsNew.
 */
using UpgradeKind = Brimoth.DesignUpgrade.Data.Type;
using WorldMapType = Brimoth.DesignWorld.Data.WorldMapType;

namespace Brimoth;

/// <summary>The bar at the bottom. Each button has the name of the screen that it opens, and a second press closes that again.</summary>
public sealed class GlobalMainMenu : Component
{
    public void Init()
    {
        Node.OnClick("", Message);
        foreach (var menu in Node.Children)
        {
            PopupManager.ReadOnPress(menu, menu.Name);
        }

        UpdateSelect();
    }

    /// <summary>
    /// The grid is laid out again last, so that its places match the buttons that are now visible.
    /// </summary>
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
        // A double click is meant once.
        button.Node.Require<Collider>().Renew();
        // Comes before UpdateSelect, which reads from PopupManager what is open.
        MenuToggle(button.Node.Name);
        UpdateSelect();
    }

    private static void MenuToggle(string menu)
    {
        // Runs on a press that closes a screen as well as on one that opens it.
        ChangedMenu();
        if (PopupManager.Instance.IsOpenPopup(menu))
        {
            // Closes the other open popups too, not just the one that the button names.
            PopupManager.Instance.CloseAllPopup();
        }
        else
        {
            // Passed as a callback, so ChangeScreen controls when the screen opens.
            GlobalMenu.ChangeScreen(() => Open(menu));
        }
    }

    /// <summary>
    /// Sends the monthly shop request only when IsReq asks for it, so calling this often is fine.
    /// </summary>
    public static void ChangedMenu()
    {
        if (WWWGetShopMonthly.IsReq())
        {
            WebConnector.Add<WWWGetShopMonthly>().Req();
        }
    }

    /// <summary>
    /// A name without a case opens nothing and raises no error.
    /// </summary>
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
                PopupManager.Open<PopupWorld>().InitPopup(returnStageId: 0);
                break;
            case "Shop":
                PopupManager.Open<PopupShop>().InitPopup();
                break;
        }
    }

    // ---- Marks

    public void UpdateSelect()
    {
        // Goes through the whole bar, so that the mark of the screen left behind goes off as the
        // new one comes on.
        foreach (var button in Node.Children)
        {
            button.SetActive("Select", PopupManager.Instance.IsOpenPopup(button.Name));
        }
    }

    /// <summary>
    /// Sets the marks and returns nothing. Init doesn't call it, so the marks stay as they are
    /// until a caller does.
    /// </summary>
    public void IsNewMenu()
    {
        foreach (var button in Node.Children)
        {
            button.SetActive("New", IsNew(button.Name));
        }
    }

    /// <summary>
    /// One source of news is enough to light a button, and the tests after it are then skipped. A
    /// name without a case gets no mark.
    /// </summary>
    private static bool IsNew(string menu) => menu switch
    {
        "Character" => UpgradeManager.Instance.HasNews(UpgradeKind.Stat) || UpgradeManager.Instance.HasNews(UpgradeKind.Upgrade)
            || NewHeroes.HasNews,
        "Equipment" => EquipmentManager.Instance.IsNew(DesignEquipment.Data.Slot.Max) || PatternManager.Instance.HasNews(),
        "Skill" => SkillManager.Instance.IsNew(),
        "Collection" => IsCollectionNew(),
        "World" => IsNewWorld(),
        "Shop" => IsNewShop(),
        _ => false,
    };

    private static bool IsNewShop() => ShopManager.Instance.IsAvailableBuyNewMark(0, isDailyShop: false);

    /// <summary>
    /// News about power stones counts only once the stage that opens them is reached; the other
    /// sources count at once.
    /// </summary>
    private static bool IsCollectionNew() =>
        RelicManager.Instance.IsNew()
        || (StageManager.Instance.IsOpenPowerStone() && PowerStoneManager.Instance.IsNew())
        || KeepMarkManager.Instance.IsNew()
        || LegendManager.Instance.IsNew()
        || PetManager.Instance.HasNews();

    /// <summary>A tower or a boss is open, and its entry can be paid; or a scarecrow owes a reward; or something else waits on the map.</summary>
    private static bool IsNewWorld()
    {
        // Towers and bosses with no entry item (_needItemType of 0) are left out before CanEnter
        // is asked, so a free entry alone doesn't light the mark.
        var stages = StageManager.Instance;
        return stages.GetActiveWorldList(WorldMapType.Tower).Concat(stages.GetActiveWorldList(WorldMapType.Boss))
                .Any(static schedule => schedule._designWorld._needItemType > 0 && WorldEntry.CanEnter(schedule))
            || stages.GetActiveWorldList(WorldMapType.BossScarecrow)
                .Exists(static schedule => Global.Instance._dealRankingData.IsNew(schedule._designWorld._id))
            || PopupWorld.HasEntryNews;
    }
}
