namespace Brimoth;

/// <summary>The buttons of the bar, and its menu list.</summary>
public sealed partial class AttachTopUI
{
    private const int PanelEdge = 28;

    /// <summary>The screens behind buttons. A button without its screen is not shown.</summary>
    private static readonly Dictionary<string, string> _screens = new()
    {
        ["Option"] = "PopupOption",
        ["Community"] = "PopupOptionFanComunity",
        ["Guild"] = "PopupGuild",
        ["Ranking"] = "PopupRanking",
    };

    private static bool HasScreen(string button) =>
        !_screens.TryGetValue(button, out var screen) || ClassRegistry.Find<PopupBase>(screen) is not null;

    private void InitMenuList()
    {
        if (_menuList?.Child("Grid") is not { } grid)
        {
            return;
        }

        var language = Option.GetLanguage();
        foreach (var entry in grid.Children)
        {
            entry.SetActive(HasScreen(entry.Name) && entry.Name switch
            {
                "GameWith" => _gameWithLink.Length > 0 && language == SupportLanguage.Language.Japanese,
                "Community" => TableManager.Get<DesignFanCommunity>()?.IsLanguageData(language.ToString()) == true,
                _ => true,
            });
        }

        // The panel is as long as the list.
        if (grid.Get<UIGrid>() is { } list)
        {
            list.Reposition();
            _menuList.Child("Panel")?.Get<UIWidget>()?.Height = (int)(grid.Children.Count(entry => entry.ActiveSelf) * list.CellHeight) + PanelEdge;
        }

        HideMenuList();
    }

    /// <summary>The back key closes an open menu list first.</summary>
    public bool CheckEscapeMenu()
    {
        if (_menuList is not { ActiveSelf: true })
        {
            return false;
        }

        ShowMenuList(false);
        return true;
    }

    public void ShowMenuList(bool isShow)
    {
        if (_menuList is not null)
        {
            _menuList.SetActive(true);
            AnimationSequence.Add(_menuList).PlaySequence(
                isShow ? "Ani_TopUIMenu_Open" : "Ani_TopUIMenu_Close", isShow ? EndMenuOpen : EndMenuEnd);
        }
    }

    public void HideMenuList() => _menuList?.SetActive(false);

    public void EndMenuOpen(Node obj) { }

    public void EndMenuEnd(Node obj) => HideMenuList();

    public void Message(UIButton button)
    {
        switch (button.Node.Name)
        {
            case "CreateName":
                PopupManager.Open<PopupNameInput>().InitPopup(true);
                break;
            case "Mail":
                var www = WebConnector.Add<WWWGetStorage>();
                www._callBack = WWWGetStorageResult;
                www.Send(static req => req._type = Storage.eType.NormalStorage, button);
                break;
            case "Menu":
                ShowMenuList(_menuList is not { ActiveSelf: true });
                break;
            case "MenuClose":
                ShowMenuList(false);
                break;
            case "Achievment":
                Global.Instance.SetAchievementNew(false);
                UpdateNew();
                PopupManager.Open<PopupAchievement>().InitPopup();
                break;
            case "Option" or "Community":
                ShowMenuList(false);
                Open(button);
                break;
            case "GameWith":
                ShowMenuList(false);
                if (_gameWithLink.Length > 0)
                {
                    App.Device.Open(_gameWithLink);
                }

                break;
            case "Cafe":
                ShowMenuList(false);
                if (BRNotice.IsKorean)
                {
                    NaverGameManager.Instance.GoHome();
                }
                else
                {
                    BRNotice.Show();
                }

                MissionProgressManager.Instance.AddFixMissionProgress(DesignCriteria.Data.TYPE.OpenLounge, 1);
                break;
            case "PowerSave":
                HideMenuList();
                SleepMode.Instance.SetSleepMode(true);
                break;
            case "OpenButtonOn" or "OpenButtonOff":
                _moneyExtension?.Node.SetActive(!_moneyExtension.Node.ActiveSelf);
                UpdateMoneyExtension();
                break;
        }
    }

    public static void WWWGetStorageResult(WWWData www) => PopupManager.Open<PopupMail>().InitPopup();

    private static void Open(UIButton button)
    {
        if (ClassRegistry.Find<PopupBase>(_screens[button.Node.Name]) is { } screen)
        {
            PopupManager.Instance.Show(screen, PopupManager.PopupAnimation.Open)?.Invoke("InitPopup", 0);
        }
    }
}
