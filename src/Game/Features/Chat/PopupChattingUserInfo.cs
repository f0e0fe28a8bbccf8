/*
 * Shows one player's profile and offers to block or unblock him. InitPopup stores the profile, and
 * UpdateInfo draws it in one of two views, the detailed one or the short one with name and server.
 * UpdateInfo also runs again after a change of the block list, to swap the two buttons. Message
 * sends the requests but leaves the buttons alone until that redraw.
 */
namespace Brimoth;

/// <summary>The profile of a line's sender, with the block and unblock buttons.</summary>
public sealed class PopupChattingUserInfo : PopupBase
{
    private const int ServerText = 20107;
    private const int ListFullText = 21718;
    private const int NoGuildText = 827001;

    /// <summary>
    /// Unset until InitPopup, which must therefore run before UpdateInfo or any button press.
    /// </summary>
    private UserInformation _userInfo = null!;

    /// <summary>Null when the line named no server that a request could carry.</summary>
    private int? ServerId => ChatBlockList.ServerIdOf(_userInfo.selectedGameServer);

    public void InitPopup(UserInformation userInfo)
    {
        _userInfo = userInfo;
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        // A negative level marks a profile without details, for which only the name and the server
        // are shown.
        var view = Node.ShowOnly(_userInfo.Level < 0 ? "View/OtherSever" : "View/Up");
        view.SetText("NickName", _userInfo.UserName);
        if (_userInfo.Level < 0)
        {
            view.SetText("ServerLabel", ServerText, _userInfo.selectedGameServer);
        }
        else
        {
            ShowDetails(view);
        }

        // Without a server id no request can be made, so both buttons are hidden; inside this
        // branch ServerId has a value.
        if (Node.SetActive("ButtonGroup", ServerId is not null))
        {
            var isBlocked = ChatManager.Instance.Blocks.IsBlockUser(_userInfo.UserCode, ServerId!.Value);
            Node.ShowOnly(isBlocked ? "ButtonGroup/BlockCancelBtn" : "ButtonGroup/BlockBtn");
        }
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            // Stands before the sending case, so that a full list gives a message and no request.
            case "BlockBtn" when ChatManager.Instance.Blocks.IsMaxBlock():
                InstanceMsg.AddMsg(ListFullText);
                return true;
            case "BlockBtn" when ServerId is { } server:
                WebConnector.Add<WWWAddChatBlock>().Send(
                    req => (req._blockUserCode, req._otherGameServerId, req._blockUserName) = (_userInfo.UserCode, server, _userInfo.UserName),
                    btn);
                return true;
            // Sends at once, whereas the list in PopupBlock asks first.
            case "BlockCancelBtn" when ServerId is { } server:
                WWWRemoveChatBlock.Unblock(_userInfo.UserCode, server, btn);
                return true;
            default:
                return false;
        }
    }

    private void ShowDetails(Node view)
    {
        // When no actor is found, the icon keeps its present picture.
        if (PlayerTexts.GetDesignActor(_userInfo.DesignCharacterID, _userInfo.LegendID) is { } actor)
        {
            view.SetIcon("CharacterIcon", actor._miniSprite);
        }

        view.SetText("MemberLvLabel", $"Lv. {_userInfo.Level}");
        view.SetText("MemberLoginTime", PlayerTexts.GetRecentlyLoggedInAtToString(_userInfo.RecentlyLoggedInAt));
        view.SetText("MemberBattleStatLabel", PlayerTexts.GetBattleStatString(_userInfo.BattlePoint));
        view.SetText("MemberRankingLabel", Texts.PlayerRank, _userInfo.Rank);
        view.SetText("GuildInfo", _userInfo.GuildName.Length > 0 ? _userInfo.GuildName : Texts.Get(NoGuildText));
        view.SetText("StageInfo", PlayerTexts.GetStageString(_userInfo.DesignStageId));
    }
}
