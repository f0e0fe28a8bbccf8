/*
 * Turns a pressed button into an action by its node name and reports whether one was found.
 * Message tries the entries of the menu list first, closing the list before the entry runs, and
 * then the buttons of the bar, which decide for themselves what happens to the list. Both lookups
 * only return a delegate, so nothing runs until Message invokes it. The active state of _menuList
 * serves as the open state throughout, including for the back key and IsListOpen.
 */
namespace Brimoth;

/// <summary>The buttons of the bar, and its menu list.</summary>
public sealed partial class AttachTopUI
{
    private const int PanelPadding = 28;

    /// <summary>The further currencies lie above the gauges of the fight, so they are shown for a look only.</summary>
    private const float MoneyExtensionSeconds = 6;

    /// <summary>The player is looking at the menu list.</summary>
    public static bool IsListOpen => SceneDirector.GetCurScene()?._attachTopUI is AttachTopUI { IsMenuListOpen: true };

    /// <summary>
    /// Stays true while the closing animation plays, since the node is switched off only at its
    /// end.
    /// </summary>
    private bool IsMenuListOpen => _menuList.ActiveSelf;

    private void InitMenuList()
    {
        var grid = _menuList.Require<UIGrid>("Grid");
        var language = Option.GetLanguage();
        grid.Node.SetActive("GameWith", _gameWithLink.Length > 0 && language == SupportLanguage.Language.Japanese);
        grid.Node.SetActive("Community", PopupOptionFanComunity.Links.Count > 0);
        // Needs the entries already switched, so that the grid is laid out for those that remain.
        grid.Reposition();
        var entries = grid.Node.Children.Count(entry => entry.ActiveSelf);
        // Four active entries at a cell height of 60 give 4 * 60 + 28 = 268.
        _menuList.Require<UIWidget>("Panel").Height = Num.ToInt(entries * grid.CellHeight) + PanelPadding;
    }

    /// <summary>The back key closes an open menu list first.</summary>
    public bool CheckEscapeMenu()
    {
        if (!IsMenuListOpen)
        {
            return false;
        }

        ShowMenuList(false);
        return true;
    }

    public void ShowMenuList(bool isShow)
    {
        // Closing needs an active node as well, because the animation plays on it; the callback
        // then sets the final state.
        _menuList.SetActive(true);
        AnimationSequence.Add(_menuList).PlaySequence(
            isShow ? "Ani_TopUIMenu_Open" : "Ani_TopUIMenu_Close", list => list.SetActive(isShow));
    }

    public void HideMenuList() => _menuList.SetActive(false);

    /// <summary>
    /// False means that the name belongs to no button handled here, so the caller can tell it was
    /// not used up.
    /// </summary>
    public bool Message(UIButton button)
    {
        if (MenuEntryAction(button) is { } openEntry)
        {
            // The list closes before the entry opens its screen.
            ShowMenuList(false);
            openEntry();
            return true;
        }

        var action = BarAction(button);
        action?.Invoke();
        return action is not null;
    }

    /// <summary>
    /// Names missing from both switches give null. Guild stands here and not among the menu entries
    /// because it may refuse, and then the list stays open.
    /// </summary>
    private Action? BarAction(UIButton button) => button.Node.Name switch
    {
        "CreateName" => static () => PopupManager.Open<PopupNameInput>().InitPopup(true),
        "BattleInfo" => static () => PopupManager.Open<PopupCharacterInfo>().InitPopup(),
        "TransparencyButton" => static () => PopupManager.Open<PopupChatting>().InitPopup(ChatManager.Instance._lastChatTab),
        "Mail" => () => RequestMail(button),
        "Achievment" => OpenAchievements,
        "Menu" => () => ShowMenuList(!IsMenuListOpen),
        "MenuClose" => () => ShowMenuList(false),
        "Guild" => OpenGuild,
        "PowerSave" => StartSleepMode,
        "OpenButtonOn" or "OpenButtonOff" => ToggleMoneyExtension,
        _ => null,
    };

    /// <summary>The entries of the menu list that always close it.</summary>
    private Action? MenuEntryAction(UIButton button) => button.Node.Name switch
    {
        "Bag" => static () => PopupManager.Open<PopupItemBag>().InitPopup(),
        "Option" => static () => PopupManager.Open<PopupOption>().InitPopup(),
        "Community" => static () => PopupManager.Open<PopupOptionFanComunity>().InitPopup(),
        "GameWith" => () => ExternalLink.Open(_gameWithLink),
        "Cafe" => OpenNotices,
        "Ranking" => () => OpenRanking(button),
        _ => null,
    };

    private static void RequestMail(UIButton button)
    {
        var www = WebConnector.Add<WWWGetStorage>();
        // Remembered before sending, to be compared with the top window when the answer arrives.
        var screen = PopupManager.Instance.GetTopWindow();
        www._callBack = _ =>
        {
            // A late answer must not cover what the player has opened meanwhile.
            if (www.IsApplied && PopupManager.Instance.GetTopWindow() == screen)
            {
                PopupManager.Open<PopupMail>().InitPopup();
            }
        };
        www.Send(static req => req._type = Storage.eType.NormalStorage, button);
    }

    private void OpenAchievements()
    {
        // Cleared before UpdateNew, so that the refresh already sees the mark gone.
        Global.Instance.SetAchievementNew(false);
        UpdateNew();
        PopupManager.Open<PopupAchievement>().InitPopup();
    }

    private void StartSleepMode()
    {
        // Hidden at once, without the animation, before sleep mode starts.
        HideMenuList();
        SleepMode.Instance.SetSleepMode(true);
    }

    private void ToggleMoneyExtension()
    {
        // Drops the timer of an earlier opening. Opened at second 0, closed at 2 and opened again
        // at 3, the currencies would otherwise vanish at 6 instead of 9.
        CancelInvoke(ToggleMoneyExtension);
        _moneyExtension.Node.SetActive(!_moneyExtension.Node.ActiveSelf);
        if (_moneyExtension.Node.ActiveSelf)
        {
            // The same toggle closes them later; after closing, no timer is left running.
            InvokeReal(ToggleMoneyExtension, MoneyExtensionSeconds);
        }

        // Comes last, so that it works on the new active state.
        UpdateMoneyExtension();
    }

    private void OpenGuild()
    {
        // Too low a level gives only the message: no request is sent and the list is left alone.
        if (Global.Instance.GetUserLevel() < GuildRules.OpenLevel)
        {
            InstanceMsg.AddMsg(Texts.Format(GuildTexts.OpensAtLevel, GuildRules.OpenLevel));
            return;
        }

        ShowMenuList(false);

        // The hall shows what the server knows.
        PlayTimeMission.Instance.UpdateBattleStat(Util.GetCurrentTime(), isForce: true);
        // Membership decides the request: the player's own guild, or those open to join.
        WWWData www = Global.Instance._isJoinedGuild ? WebConnector.Add<WWWGetMyGuildInfo>() : WebConnector.Add<WWWGetJoinableGuildInfos>();
        www.Req();
    }

    private static void OpenNotices()
    {
        if (BRNotice.IsKorean)
        {
            NaverGameManager.Instance.GoHome();
        }
        else
        {
            BRNotice.Show();
        }

        // Counted on both ways, whichever notice page was opened.
        MissionProgressManager.Instance.AddFixMissionProgress(DesignCriteria.Data.TYPE.OpenLounge, 1);
    }
}
