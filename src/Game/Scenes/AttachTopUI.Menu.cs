/*
 * Turns presses on the bar and its menu list into actions. Message picks the action by the name of
 * the pressed node, so the node names in the prefab and the cases must match; an unknown name does
 * nothing. The list is shown and hidden through ShowMenuList, whose animation ends by setting the
 * active state that CheckEscapeMenu and the Menu button read. InitMenuList decides which entries
 * exist and sizes the panel to them.
 */
namespace Brimoth;

/// <summary>The buttons of the bar, and its menu list.</summary>
public sealed partial class AttachTopUI
{
    private const int PanelEdge = 28;

    private void InitMenuList()
    {
        var grid = _menuList.Require<UIGrid>("Grid");
        var language = Option.GetLanguage();
        grid.Node.SetActive("GameWith", _gameWithLink.Length > 0 && language == SupportLanguage.Language.Japanese);
        grid.Node.SetActive("Community", PopupOptionFanComunity.Links.Count > 0);
        // Runs after the entries are switched, so that the grid is laid out for the set that is
        // now active.
        grid.Reposition();
        // Only active entries count towards the height: five of them at a cell height of 60 give 5
        // * 60 + 28 = 328.
        _menuList.Require<UIWidget>("Panel").Height = (int)(grid.Node.Children.Count(entry => entry.ActiveSelf) * grid.CellHeight) + PanelEdge;
    }

    /// <summary>The back key closes an open menu list first.</summary>
    public bool CheckEscapeMenu()
    {
        // False tells the caller that the key was not used up here.
        if (!_menuList.ActiveSelf)
        {
            return false;
        }

        ShowMenuList(false);
        return true;
    }

    public void ShowMenuList(bool isShow)
    {
        // The list is activated for closing too, since the animation plays on it. It stays active
        // until the sequence ends, and only then takes the state asked for.
        _menuList.SetActive(true);
        AnimationSequence.Add(_menuList).PlaySequence(
            isShow ? "Ani_TopUIMenu_Open" : "Ani_TopUIMenu_Close", list => list.SetActive(isShow));
    }

    /// <summary>
    /// Drops the list at once, without the closing animation.
    /// </summary>
    public void HideMenuList() => _menuList.SetActive(false);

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
                ShowMenuList(!_menuList.ActiveSelf);
                break;
            case "MenuClose":
                ShowMenuList(false);
                break;
            case "Achievment":
                // The mark is cleared before UpdateNew, which would otherwise draw the old state.
                Global.Instance.SetAchievementNew(false);
                UpdateNew();
                PopupManager.Open<PopupAchievement>().InitPopup();
                break;
            case "Option":
                ShowMenuList(false);
                PopupManager.Open<PopupOption>().InitPopup();
                break;
            case "Community":
                ShowMenuList(false);
                PopupManager.Open<PopupOptionFanComunity>().InitPopup();
                break;
            case "GameWith":
                ShowMenuList(false);
                App.Device.Open(_gameWithLink);
                break;
            case "Cafe":
                OpenNotices();
                break;
            case "Guild":
                OpenGuild();
                break;
            case "Ranking":
                OpenRanking(button);
                break;
            case "BattleInfo":
                PopupManager.Open<PopupCharacterInfo>().InitPopup();
                break;
            case "TransparencyButton":
                PopupManager.Open<PopupChatting>().InitPopup(ChatManager.Instance._lastChatTab);
                break;
            case "PowerSave":
                HideMenuList();
                SleepMode.Instance.SetSleepMode(true);
                break;
            case "OpenButtonOn" or "OpenButtonOff":
                // Toggled first, so that UpdateMoneyExtension works on the new state.
                _moneyExtension.Node.SetActive(!_moneyExtension.Node.ActiveSelf);
                UpdateMoneyExtension();
                break;
        }
    }

    public static void WWWGetStorageResult(WWWData www) => PopupManager.Open<PopupMail>().InitPopup();

    private void OpenGuild()
    {
        // Below the level only a message appears, and the menu list stays as it is.
        if (Global.Instance.GetUserLevel() < GuildRules.OpenLevel)
        {
            InstanceMsg.AddMsg(Texts.Format(GuildTexts.OpensAtLevel, GuildRules.OpenLevel));
            return;
        }

        ShowMenuList(false);
        // Members ask for their own guild, others for the guilds they can join.
        WWWData www = Global.Instance._isJoinedGuild ? WebConnector.Add<WWWGetMyGuildInfo>() : WebConnector.Add<WWWGetJoinableGuildInfos>();
        www.Req();
    }

    private void OpenNotices()
    {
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
    }
}
